import { computed } from 'vue'
import type { Sport } from '@/sportline/data/model/catalog'
import type { IncidentStatistics, MatchProgress } from '@/sportline/data/model/matchProgress'
import type { Competitor } from '@/sportline/data/model/sportEvent'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import {
  getScoreRepresentationColumns,
  getStatisticsRepresentationColumns,
} from '@/sportline/presentation/scores/representationColumns'
import { useI18n } from '@/stores/i18n/useI18n'
import { canShowLogos, getSpokenScore } from './scoreTable'

export interface CompetitorsMainInfoProps {
  /** Decides which columns there are. */
  sport?: Sport | null
  /** The host, then the guest. */
  competitors?: readonly Competitor[]
  /** The scores of a live match. */
  matchProgress?: MatchProgress | null
  /** Its cards, corners and suspensions. */
  incidentStatistics?: IncidentStatistics | null
}

const ROLES = ['host', 'guest'] as const
/** The room between two facing sides holds totals of so many digits in all. */
const MAX_FACE_OFF_DIGITS = 4

export function useCompetitorsMainInfo(props: CompetitorsMainInfoProps) {
  const { $t } = useI18n()
  const family = computed(() => props.sport?.representation.family ?? null)
  const columns = computed(() => getScoreRepresentationColumns(props.matchProgress, family.value))
  const allStatistics = computed(() => getStatisticsRepresentationColumns(props.incidentStatistics, family.value))
  const totals = computed(() => columns.value.total[0]?.scores.map(({ value }) => value) ?? [])

  const sides = computed(() => {
    const { competitors = [], matchProgress, incidentStatistics: incidents } = props
    const columnCount = Object.values(columns.value).flat().length + allStatistics.value.length
    return ROLES.map((role, index) => ({
      competitor: competitors[index],
      doShowLogo: canShowLogos(competitors, columnCount),
      inning: matchProgress?.innings[role],
      scoreValue: totals.value[index],
      powerPlay: incidents?.[role].powerPlay,
      emptyNet: incidents?.[role].emptyNet,
      isVarReviewActive: role === 'host' && incidents?.isVarReviewActive,
    }))
  })

  return {
    family,
    sides,
    columns,
    spokenScore: computed(() => getSpokenScore(Object.values(columns.value).flat(), family.value, $t)),
    /** A shoot-out takes their room. */
    statistics: computed(() => (columns.value.penalty.length > 0 ? [] : allStatistics.value)),
    /** A match that is played in sets reads better as a table. */
    isFaceOff: computed(
      () =>
        columns.value.sets.length + columns.value.game.length === 0 &&
        totals.value.join('').length <= MAX_FACE_OFF_DIGITS,
    ),
    isTight: computed(() => family.value === SportFamily.TableTennis || family.value === SportFamily.Basketball),
  }
}
