/*
 * Runs a wheel whose spins are counted for each customer. Reading the round and spinning both go
 * through `roundOf`, which starts a new round when the old one is over, so no timer is needed. A
 * spin picks a wedge, by a control's choice or at random, and hands its reward to the bonus life
 * cycle. The controls write to the same customer state that the operations read.
 */
import { randomInt } from 'node:crypto'
import { FortuneWheelRewardType } from '@/api/enums/bonusGames'
import { DAY_MS } from '@/kernel/time/durations'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import type { Reward } from '@backend/bonuses/campaigns'
import { grantBonus, offerBonus } from '@backend/bonuses/lifeCycle'
import { assertAllowed } from '@backend/core/checks'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { defineState, type World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'

const CAMPAIGN_ID = 601
const SPINS_A_ROUND = 3
const { BONUS, FREEBET, FREESPIN, RELOAD } = FortuneWheelRewardType

/** In the order of the wedges. */
const PRIZES: { rewardId: number; type: FortuneWheelRewardType; text: string; reward: Reward }[] = [
  { rewardId: 61, type: FREEBET, text: 'Free bet', reward: { kind: 'free-bets', count: 1, amount: 5 } },
  { rewardId: 62, type: FREESPIN, text: 'Free spins', reward: { kind: 'free-spins', count: 10, amount: 0.2 } },
  { rewardId: 63, type: BONUS, text: 'Bonus', reward: { kind: 'casino-money', amount: 10 } },
  { rewardId: 64, type: RELOAD, text: 'On deposit', reward: { kind: 'sport-money', amount: 50, depositPercent: 50 } },
  { rewardId: 65, type: FREESPIN, text: 'Free spins', reward: { kind: 'free-spins', count: 25, amount: 0.2 } },
  { rewardId: 66, type: BONUS, text: 'Bonus', reward: { kind: 'casino-money', amount: 20 } },
]

/**
 * Kept for the world, not for a customer, so two customers who win the deposit prize get different
 * ids. The first one given out is 600001.
 */
const useOfferIds = defineState(() => ({ last: 600_000 }))
/**
 * With `endsAt` at 0, the first look finds the round over and starts a real one.
 */
const usePlayer = defineCustomerState(() => ({ isExcluded: false, spinCount: 0, endsAt: 0, chosen: [] as number[] }))

/** A round lasts a day from the customer's first look at it. */
function roundOf(world: World, customer: Customer) {
  const player = usePlayer(customer)
  // Changes the stored object itself, so callers may write to what they get back. Spins left over
  // are lost: 2 left at the end become 3, not 5. `isExcluded` and `chosen` outlive the round. The
  // moment `endsAt` itself counts as over, so ending a round with a delay of 0 works at once.
  if (world.now() >= player.endsAt) Object.assign(player, { spinCount: SPINS_A_ROUND, endsAt: world.now() + DAY_MS })
  return player
}

function detailsOf(reward: Reward, currency: string) {
  // Must come first: free spins have an `amount` too, and would otherwise go out as a bonus of 0.2
  // instead of 10 spins.
  if (reward.kind === 'free-spins') return { freespinCount: reward.count }
  if ('depositPercent' in reward) {
    return { bonusAmountPercent: reward.depositPercent, maxBonusAmount: reward.amount, currency }
  }
  return { bonusAmount: reward.amount, currency }
}

/** The fortune wheel of six wedges: three spins a day. */
export const sixWedgeWheel = defineSubject({
  name: 'sixWedgeWheel',

  operations: {
    getRound(_input, call) {
      const customer = requireCustomer(call)
      const { isExcluded, spinCount, endsAt } = roundOf(call, customer)
      if (isExcluded) return { available: false }
      const rewards = PRIZES.map(({ reward, ...prize }) => ({
        ...prize,
        details: detailsOf(reward, customer.wallet.currency),
      }))
      // The same moment under two names: while spins are left it is the deadline for using them,
      // and after the last one it is when the next round can start.
      const times = spinCount > 0 ? { spinDeadline: endsAt } : { nextRoundStartAt: endsAt }
      return {
        available: true,
        round: { campaignId: CAMPAIGN_ID, terms: 'FORTUNE_WHEEL_TERMS', spinCount, rewards, ...times },
      }
    },

    doSpin({ campaignId }, call) {
      const customer = requireCustomer(call)
      const player = roundOf(call, customer)
      if (campaignId !== CAMPAIGN_ID || player.isExcluded) {
        throw new OperationError('CAMPAIGN_NOT_FOUND', 'There is no such campaign.')
      }
      if (player.spinCount === 0) throw new OperationError('NO_SPINS_LEFT', 'You have no spins left.')
      assertAllowed(call, 'offer', { customer })
      // Taken only after the checks above, so a call that they refuse costs no spin.
      player.spinCount -= 1

      // Each chosen wedge serves one spin: after `[0, 3]` come rewards 61 and 64, then random
      // ones. It has to be `??`, since `||` would take wedge 0 for no choice.
      const { rewardId, type, text, reward } = itemAt(PRIZES, player.chosen.shift() ?? randomInt(PRIZES.length))
      const gift = { name: `Wheel of fortune: ${text}`, reward }
      if (type === RELOAD) {
        const offerId = (useOfferIds(call).last += 1)
        offerBonus(call, customer, {
          ...gift,
          campaignId: offerId,
          entry: { by: 'deposit', minDeposit: 10 },
          description: 'Half your deposit on top, up to $\u00A050, for bets at odds of 1.30 or more.',
        })
      } else grantBonus(call, customer, gift)
      return { reward: { rewardId } }
    },
  },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** The wedges, from 0, on which the next spins end. */
    chooseWheelRewards: (world, wedges: number[], username?: string) =>
      void (usePlayer(customerNamed(world, username)).chosen = [...wedges]),
    // Goes through `roundOf` so that a round that is over is renewed first. Otherwise the next
    // look would renew it and put the count back to 3.
    setWheelSpins: (world, count: number, username?: string) =>
      void (roundOf(world, customerNamed(world, username)).spinCount = count),
    /** The next round starts in so many milliseconds. */
    endWheelRound: (world, delay: number = 0, username?: string) =>
      void (roundOf(world, customerNamed(world, username)).endsAt = world.now() + delay),
    setWheelAvailable: (world, isAvailable: boolean, username?: string) =>
      void (usePlayer(customerNamed(world, username)).isExcluded = !isAvailable),
  },

  siteConfig: { bonusGames: { isFortuneWheelEnabled: true } },
})
