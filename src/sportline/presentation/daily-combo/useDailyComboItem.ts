/*
 * Derives what a card or the modal draws from one combo: the rows, the see-all button, the header
 * teams, the sports and the boost. Whether all selections belong to one event is worked out once
 * and shapes both the header and the rows. Everything is computed from the props, so a replaced
 * combo carries through.
 */
import { computed } from 'vue'
import { useDailyComboAccumulatorBoost } from '@/slip/core/daily-combo/useDailyComboAccumulatorBoost'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import {
  type HeaderTeam,
  mapSlipEntryToSelectionEntry,
} from '@/sportline/presentation/selection-entries/selectionEntryData'

export interface DailyComboItemProps {
  data: DailyComboSlipResponse
  /** The rows that a card has room for, counting the see-all button; 0 shows all. */
  itemsToDisplay?: number
  /** All selections, in the compact look. */
  isModal?: boolean
  /** The boost is a share of the win, not a multiplier of the odds. */
  isWinBoost?: boolean
  /** Keeps the logos' place but does not load them. */
  hideImages?: boolean
}

/**
 * The props have to stay a reactive object; destructured values would not follow later changes.
 */
export function useDailyComboItem(props: DailyComboItemProps) {
  const allEntries = computed(() => props.data.entries)
  // The length check rules out a lone selection, and also the empty list, for which every() would
  // be true.
  const isSingleEvent = computed(
    () => allEntries.value.length > 1 && allEntries.value.every(({ event }) => event === allEntries.value[0]?.event),
  )

  // The teams come from the first entry that has competitors, the score from the first entry. '2 :
  // 1' splits into '2 ' and ' 1', hence the trim; a missing part becomes an empty text.
  const headerCompetitorsTeams = computed((): HeaderTeam[] | undefined => {
    const competitors = allEntries.value.find((entry) => entry.competitorsWithLogo?.length)?.competitorsWithLogo
    if (!isSingleEvent.value || !competitors) return undefined
    const scores = allEntries.value[0]?.score?.split(':')
    return [0, 1].map((side) => ({
      name: competitors[side]?.name ?? '',
      logoUrl: competitors[side]?.logo,
      score: scores?.[side]?.trim() ?? '',
    }))
  })

  // In the modal, or when the limit is 0 or absent, the left side is falsy and the full length
  // counts.
  const shownCount = computed(() => (!props.isModal && props.itemsToDisplay) || allEntries.value.length)
  const expandButtonShown = computed(() => allEntries.value.length > shownCount.value)
  // The button uses up one row: four entries with room for three give two rows and the button,
  // while three entries are all shown.
  const entries = computed(() =>
    allEntries.value
      .slice(0, shownCount.value - (expandButtonShown.value ? 1 : 0))
      .map((entry) => ({ ...mapSlipEntryToSelectionEntry(entry, isSingleEvent.value), id: getSlipEntryId(entry) })),
  )

  return {
    isSingleEvent,
    headerCompetitorsTeams,
    headerCompetitorsKickoff: computed(() => allEntries.value[0]?.kickoff ?? 0),
    sports: computed(() => [...new Set(allEntries.value.flatMap(({ family }) => family || []))]),
    entries,
    expandButtonShown,
    totalCount: computed(() => ({ count: String(allEntries.value.length) })),
    ...useDailyComboAccumulatorBoost(
      () => props.data.accumulatorBoost,
      () => props.isWinBoost,
    ),
  }
}
