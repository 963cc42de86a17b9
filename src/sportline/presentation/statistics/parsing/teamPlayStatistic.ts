/*
 * Turns the head-to-head record of two teams into counts and percentages for both sides. The wins
 * and goals are lists read by index, 0 for the host and 1 for the guest, and a figure that is
 * missing counts as 0.
 */
import type { MatchStatisticsHeadToHead } from '@/api/types/bet-line/matchStatistics'
import { getSafePercentage, roundToPrecision } from '@/kernel/values/numbers'
import type { RoleInfo } from '@/sportline/data/model/matchProgress'

export interface TeamPlayStatistic extends RoleInfo<Record<'wins' | 'winsPercentage' | 'goals', number>> {
  totalGames: number
  draws: number
  drawsPercentage: number
}

/** In percent, with one decimal. */
export const getShareOfMatches = (count: number, total: number) => roundToPrecision(getSafePercentage(count, total), 1)

/** Nothing when the two teams have never met. */
export function calculateTeamPlayStatistic(summary?: MatchStatisticsHeadToHead | null): TeamPlayStatistic | null {
  const totalGames = summary?.total
  // A total of 0 ends here too, so the shares below have a real divisor: 3 wins of 8 matches give
  // 37.5.
  if (!totalGames) return null
  const draws = summary.draws ?? 0

  const sideAt = (index: number) => {
    const wins = summary.wins?.[index] ?? 0
    return { wins, winsPercentage: getShareOfMatches(wins, totalGames), goals: summary.goals?.[index] ?? 0 }
  }

  return { totalGames, draws, drawsPercentage: getShareOfMatches(draws, totalGames), host: sideAt(0), guest: sideAt(1) }
}
