/*
 * Turns one past match into what its row shows: the teams, who won, the date and the scores.
 * Everything but the teams is computed straight from `props`, so a row that is given another match
 * follows it. Tennis changes the reading: its result is the count of sets where the server sends
 * one, and it gets a set score, which is null for other sports.
 */
import { computed } from 'vue'
import { BetlineStatisticScoresType } from '@/api/enums/statistics'
import type { MatchStatisticsMatchFields } from '@/api/types/bet-line/matchStatistics'
import { isSportFamiliesIncludes } from '@/sportline/data/model/catalogIdentity'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { useMatchStatisticsTeams } from '@/sportline/event-details/statistics/matchTeams'
import { formatMatchDate, splitScoreValue } from '@/sportline/presentation/statistics/matchTexts'
import { isWinningSide } from './matchOutcome'

export interface PastMatchProps {
  /** A match that has been played. */
  match: MatchStatisticsMatchFields
  /** Tennis has a column for a set. */
  sportFamily?: string | null
}

export function useSportEventMatchStatistic(props: Readonly<PastMatchProps>) {
  const { Sets, Winner } = BetlineStatisticScoresType
  const { teams } = useMatchStatisticsTeams(() => props.match)
  const isTennis = () => isSportFamiliesIncludes([SportFamily.Tennis], props.sportFamily)
  const findScore = (isWanted: (type?: string | null) => boolean) =>
    props.match.resultScores?.find(({ type }) => isWanted(type))?.value

  return {
    teams,
    /** The host's, then the guest's. */
    hasWon: computed(() => [0, 1].map((side) => isWinningSide(props.match, props.match.teams?.[side]))),
    date: computed(() => formatMatchDate(props.match.matchDate)),
    resultScore: computed(() => {
      // Sets '2:1' gives 2 and 1. Tennis without that entry falls back to the match's own result,
      // and '0:0' covers a match with neither.
      const sets = isTennis() ? findScore((type) => type === Sets) : undefined
      return splitScoreValue(sets ?? props.match.resultScore, '0:0')
    }),
    setsScore: computed(() => {
      // Takes the first entry that is neither Sets nor Winner, so further sets are not shown.
      const set = findScore((type) => type !== Sets && type !== Winner)
      return isTennis() ? splitScoreValue(set) : null
    }),
  }
}
