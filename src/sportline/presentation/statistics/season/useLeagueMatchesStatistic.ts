/*
 * Derives the figures of a season from two flat maps, the totals and the averages, whose keys join
 * a figure's name with home, overall or away. The functions sum and average read the props anew on
 * each call, so the computeds that use them follow new data. Wins and draws are worked out in one
 * computed, with missing figures as 0, while the other figures go through measure, which leaves
 * them undefined.
 */
import { computed } from 'vue'
import type { Figures, GetLeagueStatisticsResult } from '@/api/types/bet-line/leagueStatistics'
import { MATCH_KEYS } from '@/sportline/presentation/statistics/countKeys'
import { toMinuteLabel } from '@/sportline/presentation/statistics/matchTexts'
import { useCountLabel } from './useCountLabel'

export interface LeagueMatchesStatisticProps {
  /** The season's totals and its averages per match. */
  leagueMatchesStatistic: Pick<GetLeagueStatisticsResult, 'sum' | 'average'>
}

const convertToLabel = String
const convertToAverageLabel = (value: number) => value.toFixed(2)
/**
 * Rounds before the label is made, so 27.6 is passed on as 28.
 */
const convertMinutesToLabel = (minutes: number) => toMinuteLabel(Math.round(minutes))

export function useLeagueMatchesStatistic(props: Readonly<LeagueMatchesStatisticProps>) {
  const getMatchesLabel = useCountLabel(MATCH_KEYS)
  const sum = (): Figures => props.leagueMatchesStatistic.sum ?? {}
  const average = (): Figures => props.leagueMatchesStatistic.average ?? {}

  const matchesCount = computed(() => sum().matchesCount_overall ?? 0)

  // Draws are what is left after the matches with a winner: 100 matches with 74 wins overall give
  // 26. The averages of wins are fractions, hence the factor of 100: 0.74 gives 74 percent won and
  // 26 percent drawn.
  const leagueWinsStatistic = computed(() => ({
    homeValue: sum().win_home ?? 0,
    homePercentage: (average().win_home ?? 0) * 100,
    drawsValue: matchesCount.value - (sum().win_overall ?? 0),
    drawsPercentage: 100 - (average().win_overall ?? 0) * 100,
    awayValue: sum().win_away ?? 0,
    awayPercentage: (average().win_away ?? 0) * 100,
  }))

  const leagueWinsStatisticLabels = computed(() => {
    const { homeValue, drawsValue, awayValue } = leagueWinsStatistic.value
    return { home: getMatchesLabel(homeValue), draw: getMatchesLabel(drawsValue), away: getMatchesLabel(awayValue) }
  })

  /** A figure that the server did not send has an empty label. */
  function measure(figures: () => Figures, name: string, format: (value: number) => string) {
    // The check is on the type and not on truthiness, so a real 0 still gets a label.
    const labelOf = (value?: number) => (typeof value === 'number' ? format(value) : '')
    return computed(() => {
      // The name "goals" reads goals_home, goals_overall and goals_away. The map arrives as a
      // function, because reading it in here is what makes the computed depend on the props.
      const [homeValue, overallValue, awayValue] = ['home', 'overall', 'away'].map((of) => figures()[`${name}_${of}`])
      return {
        homeValue,
        overallValue,
        awayValue,
        homeLabel: labelOf(homeValue),
        overallLabel: labelOf(overallValue),
        awayLabel: labelOf(awayValue),
      }
    })
  }

  return {
    matchesCount,
    leagueWinsStatistic,
    leagueWinsStatisticLabels,
    firstGoalTimeAverage: measure(average, 'firstGoalTime', convertMinutesToLabel),
    goalsTotal: measure(sum, 'goals', convertToLabel),
    goalsAverage: measure(average, 'goals', convertToAverageLabel),
    timeToGoal: measure(sum, 'timeToGoal', convertMinutesToLabel),
  }
}
