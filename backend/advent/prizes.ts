/*
 * Works out the two prizes of a day from its number alone. Nothing is stored or drawn by lot, so
 * the same day gives the same prizes and ids each time, and subject.ts can keep just the ids.
 */
import { BonusCampaignType } from '@/api/enums/bonuses'
import { BonusGameRewardType } from '@/api/enums/bonusGames'
import type { Reward } from '@backend/bonuses/campaigns'
import type { Drawing } from '@backend/promotions/pictures'

export interface Prize {
  /**
   * The day times ten, plus 1 for the bet or 2 for the spins, so ids do not clash between days:
   * day 12 has 121 and 122.
   */
  rewardId: number
  title: string
  type: BonusGameRewardType
  side: BonusCampaignType
  /**
   * Limited to the kinds of reward that have a count, which toReward reads for free spins.
   */
  reward: Extract<Reward, { count: number }>
  picture: [drawing: Drawing, look: number]
  terms: string
}

/** One for the sports line and one for the casino. Every sixth day brings the largest. */
export function prizesOf(day: number): Prize[] {
  // Odd days have size 1, even days 2 and every sixth day 4. Day 12 therefore brings a $ 20 free
  // bet and 40 free spins.
  const size = day % 6 === 0 ? 4 : 2 - (day % 2)
  return [
    {
      rewardId: day * 10 + 1,
      title: `$ ${size * 5} free bet`,
      type: BonusGameRewardType.FREEBET,
      side: BonusCampaignType.SPORT,
      reward: { kind: 'free-bets', count: 1, amount: size * 5 },
      picture: ['ticket', 3],
      terms: 'ADVENT_FREE_BET_TERMS',
    },
    {
      rewardId: day * 10 + 2,
      title: `${size * 10} free spins`,
      type: BonusGameRewardType.FREESPIN,
      side: BonusCampaignType.EGS,
      reward: { kind: 'free-spins', count: size * 10, amount: 0.2 },
      picture: ['gem', 4],
      terms: 'ADVENT_FREE_SPINS_TERMS',
    },
  ]
}
