/*
 * Prices an open bet for early payout and carries that payout out. The offer and the cash-out
 * itself use the same calculation, so the customer's figure is checked against one made at the
 * moment of the request. Closing goes through the ledger, which sets the settlement that a
 * repeated request is answered from.
 */
import { CashOutReason, CashOutStatus } from '@/api/enums/bets'
import { UiAccountType } from '@/api/enums/payments'
import type { CashOutInput, CashoutOffer, CashOutResult } from '@/api/types/bets/pendingBets'
import { decimal, floorToPlaces } from '@/kernel/values/decimals'
import { requireCustomer } from '@backend/accounts/customers'
import { takeDelay, useDesk } from '@backend/bets/desk'
import { obstacleOf } from '@backend/bets/pricing/entries'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { findSelection } from '@backend/line/selections'
import { type Bet, type BetLeg, findBet } from './betBook'
import { closeBet } from './betLedger'
import { returnOf } from './settlement'

/** The share of a bet's present worth that the bookmaker pays for it. */
const PAID_SHARE = 0.95

const NOT_AVAILABLE = { status: CashOutStatus.ERROR, msg: 'Cash-out is not available for this bet at the moment' }

/**
 * Undefined when the line no longer has the selection or something keeps it from being bet on.
 */
function currentPriceOf(world: World, leg: BetLeg): number | undefined {
  const selection = findSelection(world, leg)
  return selection && !obstacleOf(world, selection) ? selection.runner.price : undefined
}

/** 0 for a bet that is closed, was paid with a bonus, or has an open leg without a price. */
export function cashOutAmountOf(world: World, bet: Bet): number {
  if (bet.settlement || bet.accountType !== UiAccountType.MAIN) return 0
  const setByHand = useDesk(world).cashOutOffers.get(bet.id)
  // Compared with undefined because 0 is a valid setting that withdraws the offer.
  if (setByHand !== undefined) return setByHand
  if (bet.legs.some((leg) => !leg.outcome && !currentPriceOf(world, leg))) return 0
  // An open leg taken at 3.00 and now at 2.00 counts as 1.5. A worth of 1.5 on a stake of 10 gives
  // 15, and the 0.95 share makes it 14.25, rounded down to cents.
  const worth = returnOf(bet, (leg) => leg.odds / (currentPriceOf(world, leg) ?? leg.odds))
  return floorToPlaces(decimal(worth).times(bet.stake).times(PAID_SHARE), 2)
}

export function getCashoutOffer({ betId }: CashOutInput, call: Call): CashoutOffer {
  const bet = findBet(requireCustomer(call), betId)
  const amount = bet && cashOutAmountOf(call, bet)
  return amount ? { status: CashOutStatus.OK, amount } : NOT_AVAILABLE
}

export function doCashOut({ betId, cashoutAmount }: CashOutInput, call: Call): CashOutResult {
  const customer = requireCustomer(call)
  const bet = findBet(customer, betId)
  const done = { status: CashOutStatus.OK, reason: CashOutReason.DONE }
  // A client whose answer was lost asks again. It learns what happened, and nothing is paid a second time.
  if (bet?.settlement?.result === 'cashed-out') return { ...done, amount: bet.settlement.payout }

  const amount = bet && cashOutAmountOf(call, bet)
  if (!bet || !amount) return NOT_AVAILABLE
  // The client must name the exact present amount; otherwise it gets the new one and the bet stays
  // open.
  if (amount !== cashoutAmount) {
    const msg = 'The cash-out amount has changed'
    return { status: CashOutStatus.ERROR, reason: CashOutReason.AMOUNT_CHANGED, newAmount: amount, msg }
  }
  // Asked after the checks, so a refused request uses up no delay. While waiting nothing is paid,
  // and the next request is priced again.
  const remainingDelay = takeDelay(useDesk(call).cashOutDelay)
  if (remainingDelay) return { status: CashOutStatus.OK, reason: CashOutReason.WAITING, remainingDelay }

  closeBet(call, customer, bet, { result: 'cashed-out', payout: amount, tax: 0, winBoost: 0 })
  return { ...done, amount }
}
