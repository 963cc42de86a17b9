/*
 * Works out from the selected tabs and the available data which statistic component is displayed
 * and whether the tabs are. The block's flag depends on the widget's, so the two are never
 * displayed together.
 */
import { computed, type Ref } from 'vue'
import type { MarketsGridFilter } from '@/sportline/presentation/markets/grid/marketsGridFilters'

type Flag = Readonly<Ref<boolean>>

interface ShowingSources {
  hasStatistic: Flag
  hasStatisticWidget: Flag
  hasFavoriteMarkets: Flag
  isStatisticSelected: Flag
  isStatisticWidgetSelected: Flag
  isEmptyMarketsList: Flag
  gridFilters: Readonly<Ref<readonly MarketsGridFilter[]>>
}

/** An event without markets shows its statistics in their place, the widget before the block. */
export function useMarketsListTabsShowingState(sources: ShowingSources) {
  const { hasStatistic, hasStatisticWidget, hasFavoriteMarkets, isEmptyMarketsList, gridFilters } = sources

  // With no markets and both kinds of statistics the widget is displayed, even if the block was
  // selected. With markets present, each appears only when it is selected.
  const isDisplayStatisticWidgetComponent = computed(
    () => hasStatisticWidget.value && (sources.isStatisticWidgetSelected.value || isEmptyMarketsList.value),
  )
  const isDisplayInlineStatisticComponent = computed(
    () =>
      hasStatistic.value &&
      !isDisplayStatisticWidgetComponent.value &&
      (sources.isStatisticSelected.value || isEmptyMarketsList.value),
  )

  // The tabs need at least one market, and besides that something to choose: a statistic, a
  // favourite or a group filter.
  return {
    isDisplayStatisticWidgetComponent,
    isDisplayInlineStatisticComponent,
    isDisplayStatisticColumn: computed(
      () => isDisplayStatisticWidgetComponent.value || isDisplayInlineStatisticComponent.value,
    ),
    doShowTabs: computed(
      () =>
        !isEmptyMarketsList.value &&
        (hasStatistic.value || hasStatisticWidget.value || hasFavoriteMarkets.value || gridFilters.value.length > 0),
    ),
  }
}
