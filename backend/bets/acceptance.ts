/*
 * Decides whether a requested bet can be taken. findChange compares the slip that the customer saw
 * with the present quote, under the policies sent along; findRefusal then concerns the desk, the
 * limits and the money. Both give undefined when nothing stands in the way. Neither moves money,
 * but findRefusal can use up a refusal waiting at the desk, so asking twice may give two answers.
 */
import { BetErrorCode, PriceChangePolicy } from '@/api/enums/bets'
import type { BatchMakeBetRequest, MakeBetItem } from '@/api/types/bets/placeBet'
import { floorDecimal } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import type { World } from '@backend/core/world'
import { fitsBet, isExpired, useSportBonuses } from './bonuses'
import { type Refusal, useDesk } from './desk'
import type { Quote } from './pricing/quote'

const refusal = (errorCode: BetErrorCode, errorMessage: string): Refusal => ({ errorCode, errorMessage })

const NO_FUNDS = refusal(BetErrorCode.INSUFFICIENT_FUNDS, 'There is not enough money in your account')

function allowsPrice(policy: PriceChangePolicy, seen: number, current: number): boolean {
  // An unchanged price passes under every policy. From 1.42, ALLOW_INCREASE lets 1.5 through but
  // not 1.3.
  if (seen === current || policy === PriceChangePolicy.ALLOW_CHANGES) return true
  return policy === PriceChangePolicy.ALLOW_INCREASE && current > seen
}

/** What has changed since the customer saw the slip, as far as their policies do not allow it. */
export function findChange({ entries, layout }: Quote, request: BatchMakeBetRequest): string | undefined {
  const { pcp, totalHandicapPcp, slipType } = request
  if (totalHandicapPcp !== PriceChangePolicy.ALLOW_CHANGES && entries.some(({ isReplaced }) => isReplaced))
    return 'The total or handicap has changed'
  // If the slip was sent without builder odds, the present ones are compared with themselves and
  // pass.
  const arePricesAllowed = entries.every(
    ({ sent, odds, builderOdds = 1 }) =>
      allowsPrice(pcp, sent.odds, odds) && allowsPrice(pcp, sent.betBuilderOdds ?? builderOdds, builderOdds),
  )
  if (!arePricesAllowed) return 'The odds have changed'
  // The slip information fits a type to the entries, but a bet is taken only in the type that was asked for.
  return entries.length > 1 && layout.code !== slipType ? 'The bet type has changed' : undefined
}

function checkRange(stake: number, min: number, max: number): Refusal | undefined {
  // Both limits are inclusive. A stake that floorDecimal would change is refused, and so is NaN,
  // since it fails each comparison.
  if (stake >= min && stake <= max && floorDecimal(stake) === stake) return undefined
  return refusal(BetErrorCode.STAKE_OUT_OF_RANGE, `The stake must be between ${min} and ${max}`)
}

function checkFreeBet(world: World, customer: Customer, quote: Quote, item: MakeBetItem): Refusal | undefined {
  const freeBet = useSportBonuses(customer).freeBets.find(({ freeBetId }) => freeBetId === item.freeBetId)
  // Expiry is tested before the fit, so that an expired free bet gets its own error code.
  if (freeBet && isExpired(world, freeBet)) return refusal(BetErrorCode.FREEBET_EXPIRED, 'This free bet has expired')
  // A free bet is staked whole: one of 10 cannot cover a stake of 5.
  if (freeBet && fitsBet(freeBet, quote) && item.stake === freeBet.amount) return undefined
  return refusal(BetErrorCode.FREEBET_INVALID, 'The free bet cannot be used for this bet')
}

function checkWager(world: World, customer: Customer, quote: Quote, item: MakeBetItem): Refusal | undefined {
  const { wager } = useSportBonuses(customer)
  if (!wager || wager.bonusId !== item.bonusId || isExpired(world, wager) || !fitsBet(wager, quote))
    return refusal(BetErrorCode.WAGER_INVALID, 'The bonus cannot be used for this bet')
  // The stake is measured against the bonus balance, not the customer's wallet.
  if (item.stake > wager.availableBalance) return NO_FUNDS
  // A bonus without limits of its own allows any stake from 0 upwards.
  return checkRange(item.stake, wager.minStake ?? 0, wager.maxStake ?? Infinity)
}

function takeRefusal(world: World, { slipEntries }: MakeBetItem): Refusal | undefined {
  const { refusals } = useDesk(world)
  // The first selection with a waiting refusal decides; if there is none, key 0 is looked up.
  const runner = slipEntries.find((entry) => refusals.has(entry.runner))?.runner ?? 0
  const found = refusals.get(runner)
  // A refusal counts for one attempt, so the same bet can be taken when it is sent again.
  refusals.delete(runner)
  return found
}

/** Why a bet on sound selections is not taken: the desk's word, the limits, or the means of payment. */
export function findRefusal(world: World, customer: Customer, quote: Quote, item: MakeBetItem): Refusal | undefined {
  const { minStake, maxStake, maxSlipSize } = useDesk(world).rules
  // This stands before takeRefusal, so a slip that is too long does not use up a refusal.
  if (quote.entries.length > maxSlipSize)
    return refusal(BetErrorCode.REJECTED, `A bet can hold ${maxSlipSize} selections at most`)
  // The desk's stake limits hold for free bets and bonus bets too, before their own checks.
  const refused = takeRefusal(world, item) ?? checkRange(item.stake, minStake, maxStake)
  if (refused) return refused
  if (item.freeBetId) return checkFreeBet(world, customer, quote, item)
  if (item.bonusId) return checkWager(world, customer, quote, item)
  // A stake equal to the whole balance is still taken.
  return item.stake > customer.wallet.balance ? NO_FUNDS : undefined
}
