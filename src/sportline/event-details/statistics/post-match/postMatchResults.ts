/*
 * Decides how the result of a finished match is laid out and prepares its numbers. The sport's
 * family picks a timeline, columns by period or columns by set; a family in none of these lists,
 * such as Darts, gets no such layout. The scores all come from the record's `scores` and
 * `resultScore`, split into a host's and a guest's part.
 */
import { computed } from 'vue'
import { BetlineStatisticScoresType } from '@/api/enums/statistics'
import { safeParseInt } from '@/kernel/values/numbers'
import { isSportFamiliesIncludes } from '@/sportline/data/model/catalogIdentity'
import { useMatchStatisticsTeams } from '@/sportline/event-details/statistics/matchTeams'
import type { PostMatchProps } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { splitScoreValue } from '@/sportline/presentation/statistics/matchTexts'

/**
 * Lower case is enough here: a record whose family is 'IceHockey' gets its columns too.
 */
const FAMILIES_WITH_PERIODS = ['icehockey', 'basketball', 'tabletennis', 'volleyball', 'handball', 'baseball']

/** These sum up several periods or sets, so none of them gets a column of its own. */
const specialScoresTypes: readonly string[] = Object.values(BetlineStatisticScoresType)

export function usePostMatchStatisticResults(props: Readonly<PostMatchProps>) {
  const isOneOf = (families: string[]) =>
    computed(() => isSportFamiliesIncludes(families, props.postMatchStatistic.family))
  return {
    isDisplayTimeline: isOneOf(['soccer']),
    isDisplayScoresByTimes: isOneOf(FAMILIES_WITH_PERIODS),
    isDisplayScoresBySets: isOneOf(['tennis']),
  }
}

export function usePostMatchStatisticSimpleResultScore(props: Readonly<PostMatchProps>) {
  const { teams } = useMatchStatisticsTeams(() => props.postMatchStatistic)
  const scores = () => props.postMatchStatistic.scores ?? []

  function readScore(wanted: BetlineStatisticScoresType): [number, number] | null {
    const entry = scores().find(({ type }) => type === wanted)
    if (!entry) return null
    // An entry without a value counts as 0:0, but a side that yields no number voids the whole
    // score.
    const [host = null, guest = null] = splitScoreValue(entry.value, '0:0').map((side) => safeParseInt(side))
    return host === null || guest === null ? null : [host, guest]
  }

  return {
    teams,
    resultScore: computed(() => {
      const { resultScore } = props.postMatchStatistic
      return resultScore ? splitScoreValue(resultScore) : null
    }),
    scoresDetails: computed(() =>
      scores()
        .filter(({ type, value }) => type && value && !specialScoresTypes.includes(type))
        .map(({ value }) => splitScoreValue(value)),
    ),
    /** What each side scored in overtime alone: the server's entry counts the whole match. */
    overtimeScores: computed(() => {
      const total = readScore(BetlineStatisticScoresType.OverTime)
      // FT '95:95' and OT '105:103' give 10 and 8. Without both entries there is nothing to
      // subtract, so the result is null.
      const regular = readScore(BetlineStatisticScoresType.FullTime)
      return total && regular && [String(total[0] - regular[0]), String(total[1] - regular[1])]
    }),
  }
}
