import { computed, toRef, toValue } from 'vue'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { computedByContent } from '@/sportline/data/settings/settingSources'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { groupMarketsIntoGridCells } from '@/sportline/presentation/markets/grid/groupMarketsIntoGridCells'
import { getCellMarkets, type MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'
import { useMarketsEvent } from '@/sportline/presentation/markets/rows/marketRowsProps'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export function useFullScreenBets() {
  const store = useSportlineEventDetailsStore()
  const settings = useSportlineSettingsStore()
  const selection = useSlipSelectedEntriesStore()
  const markets = computed(() => store.sportEventDetails?.markets ?? [])

  return {
    isBetsInStreamsEnabled: toRef(() => settings.isBetsInStreamsEnabled),
    doShowBetSlip: computed(() => selection.selectedEntriesIds.length > 0),
    markets,
    mainMarkets: computedByContent(() => markets.value.filter(({ isMain }) => isMain)),
    /** The groups that hold a main market. */
    gridCells: computedByContent(() =>
      groupMarketsIntoGridCells({
        markets: markets.value,
        doShowAll: true,
        filter: null,
        collapsedCellKeys: [],
      }).filter((cell) => getCellMarkets(cell).some(({ isMain }) => isMain)),
    ),
    sport: toRef(() => store.sport),
    sportlineEvent: useMarketsEvent(() => store.sportEventDetails),
  }
}

/** How many markets the cells hold. */
export function useTotalInGridCellsCaptionCount({
  gridCells,
}: {
  gridCells: OptionalSource<readonly MarketsGridCell[]>
}) {
  return { totalCount: computed(() => toValue(gridCells)?.flatMap(getCellMarkets).length ?? 0) }
}
