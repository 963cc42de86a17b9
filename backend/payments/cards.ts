/*
 * Turns typed card numbers into cards with a random token and a masked number, and finds them
 * again for a payment. Each customer has two lists: tokenized is filled by the route, saved by a
 * payment that went through. requireCard looks in both, so a token works before its card has ever
 * been paid with.
 */
import { randomUUID } from 'node:crypto'
import { isRecord, isString } from '@/kernel/guards/guards'
import { getCardType } from '@/payments/core/cards/cardBrands'
import { type Customer, currentCustomer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import type { Routes } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { readSiteConfig } from '@backend/system/siteConfigPatch'
import { TEST_CARDS } from './testCards'

/** All that is kept of a card. */
export interface Card {
  token: string
  /** Masked. */
  pan: string
  type: string | null
  behaviour: keyof typeof TEST_CARDS
}

export const useCards = defineCustomerState((): { tokenized: Card[]; saved: Card[] } => ({ tokenized: [], saved: [] }))

function passesLuhnCheck(number: string): boolean {
  // Counted from the right, each second digit is doubled, and 9 is taken off a result above 9: 7
  // becomes 14, then 5. The sum must be a multiple of 10.
  const digits = [...number].reverse().map((digit, index) => Number(digit) * (1 + (index % 2)))
  return (
    /^\d{12,19}$/.test(number) && digits.reduce((sum, digit) => sum + (digit > 9 ? digit - 9 : digit), 0) % 10 === 0
  )
}

export function toCard(typed: string): Card | undefined {
  const number = typed.replaceAll(' ', '')
  if (!passesLuhnCheck(number)) return undefined
  // The behaviour is settled here because the full number is not kept. Sixteen digits become the
  // first six, six stars and the last four.
  return {
    token: `card_${randomUUID()}`,
    pan: number.slice(0, 6).padEnd(number.length - 4, '*') + number.slice(-4),
    type: getCardType(number),
    behaviour: (['withBankPage', 'declined'] as const).find((kind) => TEST_CARDS[kind] === number) ?? 'paid',
  }
}

/** The card behind a field's value: a token or, while tokens are off, a number. */
export function requireCard(call: Call, value = ''): Card {
  const { tokenized, saved } = useCards(requireCustomer(call))
  const known = [...saved, ...tokenized].find(({ token }) => token === value)
  // An empty value matches no token and fails the number check, so it ends in the same error.
  const card = known ?? (readSiteConfig(call).payments?.isCcTokensEnabled ? undefined : toCard(value))
  if (!card) throw new OperationError('PAYMENT_ERROR_WRONG_PAN', 'Check the card number')
  return card
}

export function saveCard(customer: Customer, card: Card): void {
  const cards = useCards(customer)
  // The newest comes first. Cards count as the same by masked number, so a card typed again
  // replaces its earlier entry, token included.
  cards.saved = [card, ...cards.saved.filter(({ pan }) => pan !== card.pan)]
}

export function addTokenizationRoute(app: Routes): void {
  app.post('/api-3/v1/cards/tokenize', async (c) => {
    const customer = currentCustomer(c.var.call)
    if (!customer) throw new OperationError('SESSION', 'Please log in')
    // A body that is not JSON becomes undefined and is refused as INVALID_PAN.
    const body: unknown = await c.req.json().catch(() => undefined)
    const card = isRecord(body) && isString(body.pan) && toCard(body.pan)
    if (!card) throw new OperationError('INVALID_PAN', 'This is no card number')
    useCards(customer).tokenized.push(card)
    return c.json({ token: card.token })
  })
}
