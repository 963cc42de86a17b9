/*
 * Keeps one fixed prize per reward type and uses it twice: to describe the prize to the client and
 * to give it to the customer. Both paths read the same table and points figure, so what is shown
 * matches what is credited. Loyalty points stay out of the table because they change the points
 * balance and are not a bonus.
 */
import { RewardType } from '@/api/enums/loyalty'
import type { LootboxRewardDetails } from '@/api/types/gamification/lootboxes'
import type { Customer } from '@backend/accounts/customers'
import type { Reward } from '@backend/bonuses/campaigns'
import { grantBonus, offerBonus } from '@backend/bonuses/lifeCycle'
import { changePoints } from '@backend/bonuses/loyalty/points'
import { defineState, type World } from '@backend/core/world'

const { BONUS, FREEBET, FREESPIN, LOYALTY_POINTS, RELOAD } = RewardType

const POINTS = 1500
/**
 * The on-deposit figures appear again as text in the offer's description, so change both together.
 */
const BONUSES = new Map<RewardType, { name: string; reward: Reward }>([
  [FREESPIN, { name: 'Free spins', reward: { kind: 'free-spins', count: 30, amount: 0.2 } }],
  [FREEBET, { name: 'Free bet', reward: { kind: 'free-bets', count: 1, amount: 10 } }],
  [BONUS, { name: 'Bonus', reward: { kind: 'casino-money', amount: 15 } }],
  [RELOAD, { name: 'On deposit', reward: { kind: 'sport-money', amount: 100, depositPercent: 50 } }],
])

/** The shop promises a prize, so a box is empty only by a control. */
export const PRIZE_TYPES = [...BONUSES.keys(), LOYALTY_POINTS]

const useOfferIds = defineState(() => ({ last: 700_000 }))

export function describePrize({ wallet }: Customer, type: RewardType): LootboxRewardDetails {
  if (type === LOYALTY_POINTS) return { pointsNumber: POINTS }
  const reward = BONUSES.get(type)?.reward
  // A type without an entry gives empty details here and no credit below, so an unknown type
  // chosen by a control raises no error.
  if (!reward) return {}
  const { currency } = wallet
  if (reward.kind === 'free-spins') return { freespinCount: reward.count, freespinValue: reward.amount, currency }
  // Must come before the plain amount: this prize has an amount too, and would otherwise be shown
  // as 100 of ready money.
  if ('depositPercent' in reward) return { bonusAmountPercent: reward.depositPercent }
  return { bonusAmount: reward.amount, currency }
}

export function creditPrize(world: World, customer: Customer, type: RewardType): void {
  if (type === LOYALTY_POINTS) return changePoints(world, customer, POINTS)
  const bonus = BONUSES.get(type)
  if (!bonus) return
  const gift = { name: `Mystery box: ${bonus.name}`, reward: bonus.reward }
  // These are granted at once, while the reload prize is only offered, since it hangs on a
  // deposit.
  if (type !== RELOAD) return void grantBonus(world, customer, gift)
  // Raised before use, so the first offer gets 700001.
  const campaignId = (useOfferIds(world).last += 1)
  offerBonus(world, customer, {
    ...gift,
    campaignId,
    entry: { by: 'deposit', minDeposit: 10 },
    description: 'Half your deposit on top, up to $\u00A0100, for bets at odds of 1.30 or more.',
  })
}
