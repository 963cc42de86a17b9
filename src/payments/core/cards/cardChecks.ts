import { computed, type Ref } from 'vue'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useI18n } from '@/stores/i18n/useI18n'
import { getCardNumberLength, getCardType, NEW_CARD_TOKEN } from './cardBrands'

/** Latin words with one space between them. No two parts can match the same letters, so it never backtracks far. */
export const CARD_HOLDER_PATTERN = /^[A-Z.-]+(?: [A-Z.-]+)* ?$/i

/** A name as cards bear it: without the accents of "José" and the apostrophe of "O’Connor". */
export const toCardHolder = (name: string) =>
  name
    .normalize('NFD')
    .replace(/\p{Mn}|['’‘ʼ`´]/gu, '')
    .normalize()

export const YEAR = 365 * DAY_MS
const MAX_YEARS_AHEAD = 11

/** Takes "MM/YY". A card counts as expired from the first moment of its month's last day. */
export function isExpiryPlausible(text: string, now = ServerDate.now()): boolean {
  const month = Number(text.slice(0, 2))
  const expiresAt = new Date(2000 + Number(text.slice(-2)), month, 0).getTime()
  return month >= 1 && month <= 12 && expiresAt >= now && expiresAt - now <= MAX_YEARS_AHEAD * YEAR
}

/** The errors hold the number as their `value`: never log or report them. */
export function useCardNumberError(fieldNames: readonly string[], cardNumber: Readonly<Ref<string>>) {
  const { $t } = useI18n()

  function findMessage(number: string): string | undefined {
    if (!number || number === NEW_CARD_TOKEN) return undefined
    const { minLength, maxLength } = getCardNumberLength(getCardType(number))
    if (number.length < minLength) return $t('TOVU_MINIMUM_SYMBOL_LIMIT', { LIMIT: String(minLength) })
    return number.length > maxLength ? $t('TOVU_MAXIMUM_SYMBOL_LIMIT', { LIMIT: String(maxLength) }) : undefined
  }

  const cardNumberErrors = computed<FormCustomErrors>(() => {
    const { value } = cardNumber
    const message = findMessage(value)
    return message ? Object.fromEntries(fieldNames.map((name) => [name, [{ value, message }]])) : {}
  })
  return { cardNumberErrors }
}

/** An unfinished date is left to the form's own rules. */
export function useCardExpirationError(fieldName: string, expiry: Readonly<Ref<string>>) {
  const { $t } = useI18n()
  const cardExpirationErrors = computed<FormCustomErrors>(() => {
    const { value } = expiry
    if (value.length !== 'MM/YY'.length || isExpiryPlausible(value)) return {}
    return { [fieldName]: [{ value, message: $t('TOVU_INCORRECT_DATE') }] }
  })
  return { cardExpirationErrors }
}
