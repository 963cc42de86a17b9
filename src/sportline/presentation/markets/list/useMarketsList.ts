/*
 * Joins the composables behind an event's list of markets into one state for its component. The
 * markets give the filters, the filters and the measured layout drive the tabs, and the chosen tab
 * decides which markets are grouped. The layout has to be built before the tabs, which need its
 * selectable layout types, and the tabs before the groups. Control runs back through the returned
 * handlers: they change the tab, the limit or the closed groups, and those for a market tab and
 * for "more" also have the columns measured again.
 */
import { computed, nextTick, type Ref, toRef, watch } from 'vue'
import { useFavoriteMarketsList } from '@/sportline/data/favorites/markets/useFavoriteMarketsList'
import { useSportRepresentationFamilyRef } from '@/sportline/data/model/accessors/elementAccessors'
import { useIsOutrightSportlineEvent } from '@/sportline/data/model/accessors/eventAccessors'
import { useInjectSendEventStatisticsClickAnalytics } from '@/sportline/presentation/analytics/detailsHooks'
import { useSportlineEventMarketsPriority } from '@/sportline/presentation/market-columns/mainMarkets'
import { useSportlineEventGridFilters } from '@/sportline/presentation/markets/grid/useSportlineEventGridFilters'
import type { MarketsListProps } from './marketsListProps'
import { useMarketsListGroups } from './useMarketsListGroups'
import { useMarketsListOpenStateStorage } from './useMarketsListOpenStateStorage'
import { type MarketsListElements, useMarketsListResizableLayout } from './useMarketsListResizableLayout'
import { useMarketsListTabsControl } from './useMarketsListTabsControl'
import { useMarketsListTabsShowingState } from './useMarketsListTabsShowingState'

interface MarketsListRefs extends MarketsListElements {
  toolbar: Readonly<Ref<{ slideToActiveTab(): void } | null>>
}

/** The markets of the event, and the tabs that they give rise to. */
function useEventMarkets(props: MarketsListProps) {
  // Both props go on as getters; passing their values would fix them at what they were during
  // setup.
  const sportEvent = () => props.sportEvent
  const { markets } = useSportlineEventMarketsPriority({
    sportEvent,
    isPrimaryMarketFiltrationDisabled: () => props.isPrimaryMarketFiltrationDisabled,
  })
  const { favoriteMarkets, hasFavoriteMarkets } = useFavoriteMarketsList(markets)
  const filters = useSportlineEventGridFilters({ sportlineEvent: sportEvent, allMarkets: markets, favoriteMarkets })

  return {
    ...filters,
    markets,
    isEmptyMarketsList: computed(() => markets.value.length === 0),
    isOnlyOneMarket: computed(() => markets.value.length <= 1),
    // With the group tabs switched off there is no filter for favourites, and their tab would lead to an empty list.
    hasFavoriteMarkets: computed(() => hasFavoriteMarkets.value && filters.favoriteFilters.value.length > 0),
    hasStatistic: toRef(() => !!props.hasStatistic),
    hasStatisticWidget: toRef(() => !!props.hasStatisticWidget),
  }
}

export function useMarketsList(props: MarketsListProps, { toolbar, ...elements }: MarketsListRefs) {
  const sendStatisticsClick = useInjectSendEventStatisticsClickAnalytics()
  const representationSportFamily = useSportRepresentationFamilyRef(() => props.sport)
  const openStates = useMarketsListOpenStateStorage(representationSportFamily)
  const event = useEventMarkets(props)

  const layout = useMarketsListResizableLayout({
    ...elements,
    ...event,
    isListItem: toRef(() => !!props.isListItem),
    isOutright: useIsOutrightSportlineEvent(() => props.sportEvent),
    defaultLayoutType: toRef(() => props.defaultLayoutType),
  })
  const tabs = useMarketsListTabsControl({ ...event, ...layout })
  // `showAllGroups` is taken out of the spread, so the component gets only `onMoreMarketsClick`,
  // which measures the columns as well.
  const { showAllGroups, ...groups } = useMarketsListGroups(
    () => ({
      doShowAll: tabs.isAllTabSelected.value,
      filter: tabs.activeGridFilter.value,
      markets: event.markets.value,
      collapsedCellKeys: openStates.closedGroupKeys.value,
    }),
    () => props.defaultMarketsLimit ?? 0,
  )

  // The widths are read from the DOM, so measuring waits until Vue has applied the change; read at
  // once, they would be those of the old columns.
  const measureAfterRender = () => void nextTick(layout.recalculateColumnsLayout)

  // Fires when the selected tab loses its markets, for example when the last favourite is
  // unstarred while the favourites tab is open. The list then falls back to all markets, and the
  // slide waits a tick so that the toolbar has been given the new active tab.
  watch(tabs.isSelectedTabExistInMarketGroups, (exists) => {
    if (exists) return
    tabs.resetSelectedTabId()
    void nextTick(() => toolbar.value?.slideToActiveTab())
  })
  // Runs at setup too, for an event that is loaded by then. A change back to not loaded measures
  // the columns but leaves the selected tab alone.
  watch(
    () => props.isLoaded,
    (isLoaded) => {
      if (isLoaded) tabs.recalculateActiveTabId()
      measureAfterRender()
    },
    { immediate: true },
  )

  return {
    ...groups,
    ...layout,
    ...useMarketsListTabsShowingState({ ...event, ...tabs }),
    representationSportFamily,
    gridFilters: event.gridFilters,
    hasFavoriteMarkets: event.hasFavoriteMarkets,
    doShowInlineStatisticSwitch: tabs.doShowInlineStatisticSwitch,
    displayedMarketGroupTabId: tabs.displayedMarketGroupTabId,
    isStatisticSelected: tabs.isStatisticSelected,
    isStatisticWidgetSelected: tabs.isStatisticWidgetSelected,
    onMarketGroupToggle: openStates.toggleMarketGroupClosedStateInTheStorage,
    onMarketTabClicked(id: string): void {
      tabs.setSelectedTabId(id)
      measureAfterRender()
    },
    onMoreMarketsClick(): void {
      showAllGroups()
      measureAfterRender()
    },
    // The click is reported when the block is switched off as well as on, and before the state
    // changes.
    onStatisticSelectedChanged(flag: boolean): void {
      sendStatisticsClick(props.sportEvent?.id)
      tabs.setIsStatisticSelected(flag)
    },
    onStatisticWidgetSelectedChanged(flag: boolean): void {
      sendStatisticsClick(props.sportEvent?.id)
      tabs.setIsStatisticWidgetSelected(flag)
    },
  }
}
