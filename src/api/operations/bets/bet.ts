import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import type {
  CashOutInput,
  CashoutOffer,
  CashOutResult,
  PendingBetsInput,
  PendingBetsResult,
} from '@/api/types/bets/pendingBets'

/** The customer's unsettled bets, with their cash-out amounts. */
export const getPendingBets = defineQuery<PendingBetsInput, PendingBetsResult | null>({
  name: 'getPendingBets',
  path: 'customer.getPendingBets',
  input: 'PendingBetsRequest!',
  select: `
    totalCount
    bets {
      betId betLine combiStatus eventId eventNameParts isEnabledForCashout itemsQuantity odds oddsStr oddsType
      outcomeSr stake acceptDate freeBetId isLive cashoutAmount accountType containsBetBuilder
    }
  `,
})

/** What cashing a bet out would pay now. */
export const getCashoutOffer = defineQuery<CashOutInput, CashoutOffer | null>({
  name: 'getCashoutOffer',
  path: 'bet.getOffer',
  input: 'BetCashOutRequest!',
  select: 'status msg amount',
})

/** Cashes a bet out; the answer may ask to wait and repeat, or offer another amount. */
export const doCashOut = defineMutation<CashOutInput, CashOutResult | null>({
  name: 'doCashOut',
  path: 'bet.doCashOut',
  input: 'BetCashOutRequest!',
  select: 'status amount msg newAmount reason remainingDelay',
  sendOnce: true,
})
