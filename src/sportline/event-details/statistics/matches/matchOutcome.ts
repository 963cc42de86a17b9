import { BetlineStatisticWinnerType } from '@/api/enums/statistics'
import type {
  MatchStatisticsMatchFields as Match,
  MatchStatisticsTeamFields as Team,
} from '@/api/types/bet-line/matchStatistics'
import { getShareOfMatches } from '@/sportline/presentation/statistics/parsing/teamPlayStatistic'

export const isWinningSide = ({ winner }: Match, team?: Team) => !!winner && team?.type === winner

/** `team` may come from another record, in which it has another side. */
export function isTeamWinMatch(match: Match, team: Team): boolean {
  return !!team.id && match.teams?.find((side) => isWinningSide(match, side))?.id === team.id
}

/** Whatever is neither drawn nor won counts as lost, also a match without a winner. */
export function getMatchOutcome(match: Match, team: Team): 'win' | 'draw' | 'lose' {
  if (match.winner === BetlineStatisticWinnerType.Draw) return 'draw'
  return isTeamWinMatch(match, team) ? 'win' : 'lose'
}

export function getWinsPercentage(matches: readonly Match[], team: Team): number {
  return getShareOfMatches(matches.filter((match) => isTeamWinMatch(match, team)).length, matches.length)
}
