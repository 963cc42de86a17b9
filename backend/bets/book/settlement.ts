import { decimal, floorDecimal, sumAmounts } from '@/kernel/values/decimals'
import { getFreebetMaxPrize, getTaxAmount } from '@/slip/core/money/prizes'
import { useCustomers } from '@backend/accounts/customers'
import { combineOdds } from '@backend/bets/pricing/layouts'
import { boostOdds } from '@backend/bets/pricing/boostOdds'
import { factorOf } from '@backend/bets/pricing/quote'
import type { World } from '@backend/core/world'
import { outcomeOf } from '@backend/line/selections'
import { type Bet, type BetLeg, openBetsOf, type Settlement, useBetBook } from './betBook'
import { closeBet } from './betLedger'

/** What a unit of stake returns, with `valueOfOpen` for the legs that have no outcome yet. */
export function returnOf({ legs, layout }: Bet, valueOfOpen: (leg: BetLeg) => number): number {
  function valueOf(leg: BetLeg): number {
    if (!leg.outcome) return valueOfOpen(leg)
    return { won: factorOf(leg), void: 1, lost: 0 }[leg.outcome]
  }
  return combineOdds(
    legs.map((leg) => ({ value: valueOf(leg), isBanker: leg.isBanker })),
    layout,
  )
}

/** What the bet pays if all its open legs win. */
export function bestSettlementOf(bet: Bet): Omit<Settlement, 'at'> {
  const { stake, boost, freeBet, taxPercent } = bet
  const plainOdds = returnOf(bet, factorOf)
  if (!plainOdds) return { result: 'lost', payout: 0, tax: 0, winBoost: 0 }
  if (bet.legs.every(({ outcome }) => outcome === 'void'))
    return { result: 'void', payout: freeBet ? 0 : stake, tax: 0, winBoost: 0 }

  const odds = boostOdds(plainOdds, boost)
  const prize = floorDecimal(freeBet ? getFreebetMaxPrize(freeBet, odds) : decimal(odds).times(stake).toNumber())
  const winBoost = boost?.isWinBoost ? floorDecimal(decimal(prize).minus(stake).times(boost.value).toNumber()) : 0
  const winValue = sumAmounts([prize, winBoost])
  const payout = floorDecimal(sumAmounts([winValue, -Math.max(getTaxAmount({ stake, winValue, taxPercent }), 0)]))
  return { result: 'won', payout, tax: sumAmounts([winValue, -payout]), winBoost }
}

/** A bet ends when its last leg does, or as soon as it cannot return anything. */
export function settleEvent(world: World, eventId: number): void {
  for (const customer of useCustomers(world)) {
    // The legs of a bet that is already closed still get their outcome, for the history.
    for (const leg of useBetBook(customer).flatMap(({ legs }) => legs)) {
      if (leg.event === eventId) leg.outcome = outcomeOf(world, leg)
    }
    for (const bet of openBetsOf(customer)) {
      const best = bestSettlementOf(bet)
      if (best.result === 'lost' || bet.legs.every(({ outcome }) => outcome)) closeBet(world, customer, bet, best)
    }
  }
}
