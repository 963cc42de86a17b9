import type { MatchStatisticsMatchFields } from '@/api/types/bet-line/matchStatistics'
import type { MatchTeams } from '@/sportline/event-details/statistics/matchTeams'

export interface LastMatchesProps {
  /** The host and the guest. */
  teams: MatchTeams
  /** The host's last matches. */
  hostMatches?: readonly MatchStatisticsMatchFields[]
  /** The guest's last matches. */
  guestMatches?: readonly MatchStatisticsMatchFields[]
}

export function getLastMatchesBySide({ teams, hostMatches = [], guestMatches = [] }: LastMatchesProps) {
  return { host: { team: teams[0], matches: hostMatches }, guest: { team: teams[1], matches: guestMatches } }
}
