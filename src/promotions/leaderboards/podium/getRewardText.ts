/*
 * Words a reward for display: a count with a unit, the reward's own text, or formatted money,
 * tried in that order.
 */
import { LeaderBoardRewardType } from '@/api/enums/promotions'
import type { LeaderBoardReward } from '@/api/types/promotions/leaderboards'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

/** The Cyrillic letter, not the Latin one. */
const MULTIPLIER = ' \u0445 '

export function getRewardText(reward: LeaderBoardReward, formatMoney: MoneyFormatter): string {
  const { type, amount, bonusCount, freespinCount, currency } = reward
  const times = bonusCount ? `${bonusCount}${MULTIPLIER}` : ''
  if (type === LeaderBoardRewardType.FREESPIN && freespinCount) return `${times}${freespinCount} FS`
  if (type === LeaderBoardRewardType.FREEBET && amount) return `${times}${amount} FB`
  if (type === LeaderBoardRewardType.PRIZE) return reward.text ?? ''
  if (type === LeaderBoardRewardType.TEXT) return reward.textValue ?? ''
  // Also reached by free spins without a count and free bets without an amount, which then show as
  // money. An amount of 0 gives way to freespinCount, then to 0.
  const money = formatMoney(amount || freespinCount || 0, { currency: currency ?? undefined })
  return type === LeaderBoardRewardType.BONUS ? times + money : money
}
