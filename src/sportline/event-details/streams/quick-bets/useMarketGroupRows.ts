/*
 * Turns a market group into rows and shows the short list from filterMainRows until the group is
 * opened. hasMore tells whether opening it would add anything.
 */
import { computed, type MaybeRefOrGetter, ref, toValue, watch } from 'vue'
import { createMarketGridRows, type MarketGridRow } from '@/sportline/presentation/markets/grid/marketGridRows'
import { getCellMarkets, type MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'

/** The rows of the main markets, or else the first row. */
export function filterMainRows(rows: readonly MarketGridRow[]): MarketGridRow[] {
  const mainRows = rows.filter(({ market }) => market.isMain)
  // With no main row the first one stands in, so the group is not blank; no rows at all give an
  // empty list.
  return mainRows.length > 0 ? mainRows : rows.slice(0, 1)
}

export function useMarketGroupRows({ group }: { group: MaybeRefOrGetter<MarketsGridCell> }) {
  const isOpen = ref(false)
  const allRows = computed(() => getCellMarkets(toValue(group)).flatMap(createMarketGridRows))
  const mainRows = computed(() => filterMainRows(allRows.value))
  const hasMore = computed(() => allRows.value.length > mainRows.value.length)

  // Closes the group once there is nothing more to show. &&= cannot open it, so it stays closed if
  // extra rows return.
  watch(hasMore, (value) => (isOpen.value &&= value))

  return {
    isOpen,
    hasMore,
    rows: computed(() => (isOpen.value ? allRows.value : mainRows.value)),
    toggle: () => void (isOpen.value = !isOpen.value),
  }
}
