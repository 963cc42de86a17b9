import { BonusGameRewardType } from '@/api/enums/bonusGames'
import { PromoActionType, PromotionActionButtonType } from '@/api/enums/promotions'
import { defineCustomerState } from '@backend/accounts/customers'
import type { Reward } from '@backend/bonuses/campaigns'
import type { Drawing } from '@backend/promotions/pictures'
import type { Promo } from '@backend/promotions/promo'

const { BONUS, FREEBET, FREESPIN, MULTIPLIER } = BonusGameRewardType

/** What a multiplier multiplies. */
export const BASE_POINTS = 100

export interface Prize {
  type: BonusGameRewardType
  /** An amount of money, a count of spins or a multiplier. */
  quantity: number
  drawing: Drawing
  /** Absent for a multiplier, which pays points. */
  reward?: Reward
}

const spins = (count: number): Prize => ({
  type: FREESPIN,
  quantity: count,
  drawing: 'cherries',
  reward: { kind: 'free-spins', count, amount: 0.2 },
})
const freeBet = (amount: number): Prize => ({
  type: FREEBET,
  quantity: amount,
  drawing: 'ticket',
  reward: { kind: 'free-bets', count: 1, amount },
})
const bonus = (amount: number): Prize => ({
  type: BONUS,
  quantity: amount,
  drawing: 'coins',
  reward: { kind: 'casino-money', amount },
})
const multiplier = (quantity: number): Prize => ({ type: MULTIPLIER, quantity, drawing: 'gem' })

/** In the order of the sectors. */
export const PRIZES = [spins(5), freeBet(2), multiplier(2), bonus(5), spins(20), freeBet(10), multiplier(5), bonus(25)]

export const usePlayer = defineCustomerState(() => ({
  hasDeposit: true,
  /** The last day whose round has been played, and the sector that it gave. */
  played: undefined as { day: number; sector: number } | undefined,
  additionalRounds: 0,
  playCount: 0,
  /** Prizes that wait for the campaign's deposit. */
  withheld: [] as Prize[],
  chosen: [] as number[],
}))

/** Its days are the campaign's rounds. */
export const WHEEL_PROMO = {
  id: 602,
  actionUrl: 'lucky-fortnight',
  categoryId: 'casino',
  type: PromoActionType.FORTUNE_WHEEL,
  name: 'Lucky fortnight',
  summary: 'A spin of the wheel every day, and every sector wins',
  description:
    '<p>For fourteen days the wheel turns once a day for you, with spins, free bets, bonuses and points.</p>',
  steps: [
    'Press <b>Play</b> and spin the wheel.',
    'Take your prize.',
    'Deposit for another spin, or come back tomorrow.',
  ],
  art: ['wheel', 'star', 7],
  days: [-2, 12],
  fields: { termsOfActions: 'CAMPAIGN_WHEEL_TERMS' },
  rules: {
    standingOf: (_world, customer) => (usePlayer(customer).playCount > 0 ? 'in' : 'out'),
    buttonOf: () => ({ buttonType: PromotionActionButtonType.PLAY, title: 'Play' }),
  },
} satisfies Promo
