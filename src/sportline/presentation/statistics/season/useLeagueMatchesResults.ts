/*
 * Turns two frequency tables of a season, the scores and the numbers of goals, into labelled lists
 * with the most frequent entry first. Both pass through toList and share one expanded flag, so
 * they open and close together. Sorting and cutting sit in separate computeds, so a toggle cuts
 * again without sorting again.
 */
import { orderBy, sumBy } from 'lodash-es'
import { computed } from 'vue'
import type { Figures, GetLeagueStatisticsResult } from '@/api/types/bet-line/leagueStatistics'
import { getSafePercentage, safeParseInt } from '@/kernel/values/numbers'
import { GOAL_KEYS, TIMES_KEYS } from '@/sportline/presentation/statistics/countKeys'
import { useExpandedFlag } from '@/sportline/presentation/statistics/widgets/useExpandedFlag'
import { useCountLabel } from './useCountLabel'

export interface LeagueMatchesResultsProps {
  /** How often each score, and each number of goals, has occurred. */
  leagueMatchesResults: Pick<GetLeagueStatisticsResult, 'overallResults' | 'overallGoals'>
}

const CLOSED_LENGTH = 6

export function useLeagueMatchesResults(props: Readonly<LeagueMatchesResultsProps>) {
  const getTimesLabel = useCountLabel(TIMES_KEYS)
  const getGoalsLabel = useCountLabel(GOAL_KEYS)
  const isExpanded = useExpandedFlag()

  function toList(counts: Figures | null | undefined, getLabel: (key: string) => string) {
    const entries = Object.entries(counts ?? {})
    // The total comes from the table's own counts, so the percentages are shares of its entries:
    // counts of 3 and 1 give 75 and 25.
    const total = sumBy(entries, ([, count]) => count ?? 0)
    const items = entries.map(([key, count]) => {
      const value = count ?? 0
      const percentage = getSafePercentage(value, total)
      const percentageFixed = percentage.toFixed(1)
      return { key, label: getLabel(key), value, valueLabel: getTimesLabel(value), percentage, percentageFixed }
    })
    // The sort is stable: entries with equal counts keep the order of Object.entries, which puts
    // whole-number keys first, in ascending order.
    return orderBy(items, 'value', 'desc')
  }

  // A key that cannot be read as a number is shown as it stands.
  function labelGoals(key: string): string {
    const goals = safeParseInt(key)
    return goals === null ? key : getGoalsLabel(goals)
  }

  const results = computed(() => toList(props.leagueMatchesResults.overallResults, (score) => score))
  const goals = computed(() => toList(props.leagueMatchesResults.overallGoals, labelGoals))
  // An undefined end lets slice run to the end of the list. It is a function so that the computeds
  // calling it track the flag.
  const shownLength = () => (isExpanded.value ? undefined : CLOSED_LENGTH)

  return {
    resultsList: computed(() => results.value.slice(0, shownLength())),
    goalsList: computed(() => goals.value.slice(0, shownLength())),
    isExpanded,
    canExpand: computed(() => Math.max(results.value.length, goals.value.length) > CLOSED_LENGTH),
  }
}
