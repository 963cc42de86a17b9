/*
 * Prepares the headline of a finished match from its statistics record: teams, kickoff, scores and
 * background. The teams are reshaped into competitors, so that the headline can work with the same
 * type as a sport event. Each value is computed from the props and follows them when the record or
 * the sport changes.
 */
import { computed } from 'vue'
import { BetlineStatisticScoresType } from '@/api/enums/statistics'
import type { MatchStatisticsTeamFields } from '@/api/types/bet-line/matchStatistics'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { Sport } from '@/sportline/data/model/catalog'
import type { Competitor } from '@/sportline/data/model/sportEvent'
import { useMatchStatisticsTeams } from '@/sportline/event-details/statistics/matchTeams'
import type { PostMatchProps } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { usePostMatchStatisticHeadlineBackground } from '@/sportline/event-details/statistics/usePostMatchStatisticHeadlineBackground'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { formatMatchDate, parseScoreSides } from '@/sportline/presentation/statistics/matchTexts'

export interface PostMatchHeadlineProps extends PostMatchProps {
  /** Gives the colour; without it the record's family does. */
  sport?: Sport | null
}

export const formatKickoff = (kickoff?: number | null) => formatMatchDate(kickoff, TimeFormats.dayMonthYearHoursMinutes)

/**
 * Fills the gaps of a record's team. A missing name gives an empty list of names and not a list
 * with one empty name, and a null logo becomes undefined.
 */
function toCompetitor({ id, name, logo }: MatchStatisticsTeamFields): Competitor {
  return { id: id ?? '', name: name ?? '', names: name ? [name] : [], logo: logo ?? undefined }
}

export function usePostMatchStatisticHeadline(props: Readonly<PostMatchHeadlineProps>) {
  // A getter and not the record itself, so the composables below keep following the prop.
  const record = () => props.postMatchStatistic
  const { teams } = useMatchStatisticsTeams(record)
  const { backgroundColor: sportColor } = useSportBackgroundColor({ sport: () => props.sport })
  const { postMatchStatisticBackgroundColor } = usePostMatchStatisticHeadlineBackground({ postMatchStatistic: record })
  const family = computed(() => record().family)

  return {
    kickoff: computed(() => record().matchDate),
    family,
    sportIcon: family,
    competitors: computed(
      () => teams.value && { host: toCompetitor(teams.value[0]), guest: toCompetitor(teams.value[1]) },
    ),
    finalScore: computed(() => parseScoreSides(record().resultScore) ?? { host: '-', guest: '-' }),
    penaltyScore: computed(() =>
      parseScoreSides(record().scores?.find(({ type }) => type === BetlineStatisticScoresType.AfterPenalty)?.value),
    ),
    backgroundColor: computed(() => (props.sport ? sportColor.value : postMatchStatisticBackgroundColor.value)),
  }
}
