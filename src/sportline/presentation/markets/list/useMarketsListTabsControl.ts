/*
 * Keeps which tab of the market list is selected and derives from it the filter for the markets
 * and the tab to highlight. Two refs hold the state: one for the markets' tab, which starts at all
 * markets, and one for the statistic tab, which may be null. Whether they act side by side or
 * replace each other depends on how many layout types may be selected.
 */
import { computed, ref, type Ref } from 'vue'
import {
  allMarketsGridFilterCustomId as ALL_TAB,
  favoritesMarketsGridFilterCustomId as FAVORITES_TAB,
  isStatisticTabId,
  type MarketsGridFilter,
  statisticMarketsGridFilterCustomId as STATISTIC_TAB,
  type StatisticTabId,
  statisticWidgetMarketsGridFilterCustomId as WIDGET_TAB,
} from '@/sportline/presentation/markets/grid/marketsGridFilters'
import type { DetailsLayoutType } from './DetailsLayoutType'

interface TabsSources {
  hasStatistic: Readonly<Ref<boolean>>
  hasStatisticWidget: Readonly<Ref<boolean>>
  hasFavoriteMarkets: Readonly<Ref<boolean>>
  gridFilters: Readonly<Ref<readonly MarketsGridFilter[]>>
  favoriteFilters: Readonly<Ref<readonly MarketsGridFilter[]>>
  allowedToSelectLayoutTypes: Readonly<Ref<readonly DetailsLayoutType[]>>
}

/** A statistic tab is held apart from the markets' tab, because with two columns both are on screen. */
export function useMarketsListTabsControl(sources: TabsSources) {
  const { hasStatistic, hasStatisticWidget, hasFavoriteMarkets, gridFilters, favoriteFilters } = sources
  const selectedTabId = ref<string>(ALL_TAB)
  const statisticTabId = ref<StatisticTabId | null>(null)

  const isAllTabSelected = computed(() => selectedTabId.value === ALL_TAB)
  const isFavoriteSelected = computed(() => selectedTabId.value === FAVORITES_TAB)
  const isStatisticSelected = computed(() => statisticTabId.value === STATISTIC_TAB)
  const isStatisticWidgetSelected = computed(() => statisticTabId.value === WIDGET_TAB)
  const doShowInlineStatisticSwitch = computed(() => sources.allowedToSelectLayoutTypes.value.length > 1)

  // Null means that no filter applies, which is the normal case for the tab of all markets.
  const activeGridFilter = computed(() => {
    if (isFavoriteSelected.value) return favoriteFilters.value[0] ?? null
    return gridFilters.value.find(({ id }) => id === selectedTabId.value) ?? null
  })

  // With the inline switch the statistics have their own control, so the markets' tab stays
  // highlighted. Without it a selected statistic tab takes the highlight, but only while the event
  // has that statistic; otherwise the markets' tab shows through again.
  const displayedMarketGroupTabId = computed(() => {
    if (doShowInlineStatisticSwitch.value) return selectedTabId.value
    if (isStatisticWidgetSelected.value && hasStatisticWidget.value) return WIDGET_TAB
    return isStatisticSelected.value && hasStatistic.value ? STATISTIC_TAB : selectedTabId.value
  })

  // The tab of all markets counts as existing even when there are no filters. A group's tab exists
  // only while a filter carries its id, which can end when the markets change.
  const isSelectedTabExistInMarketGroups = computed(() =>
    isFavoriteSelected.value ? hasFavoriteMarkets.value : isAllTabSelected.value || !!activeGridFilter.value,
  )

  // A statistic id leaves `selectedTabId` untouched, so the earlier group is still there when the
  // statistics are closed. A market id closes the statistics only where there is no inline switch,
  // since otherwise both stay on screen.
  function setSelectedTabId(id: string): void {
    if (isStatisticTabId(id)) {
      statisticTabId.value = id
      return
    }
    selectedTabId.value = id
    if (!doShowInlineStatisticSwitch.value) statisticTabId.value = null
  }

  /** A loaded event opens on its first group, which spares it drawing all its markets. */
  function recalculateActiveTabId(): void {
    // A group or the favourites chosen before loading are kept. Without any filters the selection
    // stays on all markets.
    if (isAllTabSelected.value) selectedTabId.value = gridFilters.value[0]?.id ?? ALL_TAB
  }

  return {
    isAllTabSelected,
    isFavoriteSelected,
    isStatisticSelected,
    isStatisticWidgetSelected,
    doShowInlineStatisticSwitch,
    activeGridFilter,
    displayedMarketGroupTabId,
    isSelectedTabExistInMarketGroups,
    setSelectedTabId,
    recalculateActiveTabId,
    resetSelectedTabId: () => void (selectedTabId.value = ALL_TAB),
    setIsStatisticSelected: (flag: boolean) => void (statisticTabId.value = flag ? STATISTIC_TAB : null),
    setIsStatisticWidgetSelected: (flag: boolean) => void (statisticTabId.value = flag ? WIDGET_TAB : null),
  }
}
