/*
 * Gathers what betting beside a full-screen stream needs from the event details, settings and slip
 * stores. markets follows the store's event, and gridCells groups those markets and keeps the
 * cells that hold a main one. useTotalInGridCellsCaptionCount stands apart from the stores and
 * counts the markets in whatever cells it is given.
 */
import { computed, toRef, toValue } from 'vue'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { useSportlineEventMarkets } from '@/sportline/data/model/accessors/eventAccessors'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { isMainMarket, useSportlineEventMainMarkets } from '@/sportline/presentation/market-columns/mainMarkets'
import { groupMarketsIntoGridCells } from '@/sportline/presentation/markets/grid/groupMarketsIntoGridCells'
import { getCellMarkets, type MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'
import { useMarketsEvent } from '@/sportline/presentation/markets/rows/marketRowsProps'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

/**
 * gridCells keeps or drops a cell whole: one main market is enough for the other markets in its
 * cell to stay.
 */
export function useFullScreenBets() {
  const store = useSportlineEventDetailsStore()
  const settings = useSportlineSettingsStore()
  const selection = useSlipSelectedEntriesStore()
  // Passed as a getter, so the markets follow the store when its event changes.
  const markets = useSportlineEventMarkets(() => store.sportEventDetails)

  return {
    isBetsInStreamsEnabled: toRef(() => settings.isBetsInStreamsEnabled),
    doShowBetSlip: computed(() => selection.selectedEntriesIds.length > 0),
    markets,
    mainMarkets: useSportlineEventMainMarkets(() => store.sportEventDetails),
    /** The groups that hold a main market. */
    gridCells: computedByContent(() =>
      groupMarketsIntoGridCells({
        markets: markets.value,
        doShowAll: true,
        filter: null,
        collapsedCellKeys: [],
      }).filter((cell) => getCellMarkets(cell).some(isMainMarket)),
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
  // Markets are counted, not cells: two cells with 2 and 3 markets give 5. A source without a
  // value gives 0.
  return { totalCount: computed(() => toValue(gridCells)?.flatMap(getCellMarkets).length ?? 0) }
}
