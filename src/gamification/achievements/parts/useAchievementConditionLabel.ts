/*
 * Words an achievement's condition as an amount with its unit. Money goes to the formatter; other
 * units pick a word from the table, and that word and a plural form make up the key of the text.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** How the texts' keys spell each unit. */
const UNIT_WORDS = new Map([
  ...['BET', 'TOURNAMENT', 'DEPOSIT', 'DAY', 'GAME', 'PROVIDER', 'REFERRAL', 'ACHIEVEMENT'].map(
    (unit) => [unit, unit] as const,
  ),
  ['APPLICATION_TYPE', 'APPLICATIONTYPE'],
  ['COUPON', 'COUPONS'],
  ['MONTH', 'MONTHS'],
])

/** Such as "3 bets" or "$ 250"; empty for an unknown unit. */
export function useAchievementConditionLabel(
  count: MaybeRefOrGetter<number | null | undefined>,
  unitKey: MaybeRefOrGetter<string | null | undefined>,
) {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const formatMoney = useFormatMoney()

  return computed(() => {
    // A missing count reads as 0, so a known unit still gets a text.
    const value = toValue(count) ?? 0
    const unit = toValue(unitKey) ?? ''
    if (unit === 'CURRENCY') return formatMoney(value, { shortNumbers: true })
    const word = UNIT_WORDS.get(unit)
    if (!word) return ''
    // The form depends on the locale as well as on the number. Unit `COUPON` with form `MANY` ends
    // the key in `COUPONS_MANY`.
    const form = LanguageMicroSettings.plural(['ONE', 'TWO', 'MANY'], value, i18n.locale)
    return $t(`TOVU_ACHIEVEMENT_REWARD_CONDITION_${word}_${form}`, { count: String(value) })
  })
}
