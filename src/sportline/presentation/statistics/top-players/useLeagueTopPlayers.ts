/*
 * Gives the lists of leading players, cut to five entries while closed, and leaves out empty ones.
 * The enum's values double as the keys of the server's result, so a further list needs a member
 * whose value is its key. One flag opens the lists together.
 */
import { computed } from 'vue'
import type { GetLeagueTopPlayersResult, Scores24ScorerFields } from '@/api/types/bet-line/leagueStatistics'
import { useExpandedFlag } from '@/sportline/presentation/statistics/widgets/useExpandedFlag'

export enum TopPlayerListType {
  SCORERS = 'scorers',
  ASSISTS = 'assists',
}

export interface TopPlayerList {
  type: TopPlayerListType
  list: readonly Scores24ScorerFields[]
}

export interface LeagueTopPlayersProps {
  /** The leaders in goals and in assists. */
  leagueTopPlayers: GetLeagueTopPlayersResult
}

const CLOSED_LENGTH = 5

export function useLeagueTopPlayers(props: Readonly<LeagueTopPlayersProps>) {
  const isExpanded = useExpandedFlag()
  // The order of the enum members is the order of the lists.
  const types = Object.values(TopPlayerListType)
  const playersOf = (type: TopPlayerListType) => props.leagueTopPlayers[type] ?? []

  const lists = computed<TopPlayerList[]>(() =>
    types
      .map((type) => ({ type, list: playersOf(type).slice(0, isExpanded.value ? undefined : CLOSED_LENGTH) }))
      .filter(({ list }) => list.length > 0),
  )

  return { lists, isExpanded, canExpand: computed(() => types.some((type) => playersOf(type).length > CLOSED_LENGTH)) }
}
