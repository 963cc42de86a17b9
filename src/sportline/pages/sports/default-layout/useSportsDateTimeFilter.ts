/*
 * Connects the date filter tabs with the sports store. The store's filter feeds the tabs, and a
 * choice, preset or custom range alike, runs through one function that moves to the sports route
 * if needed and then reloads the list. While the page is active, route changes make the tabs slide
 * to the active one.
 */
import { toRef, useTemplateRef } from 'vue'
import { watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRouter } from '@/routing/useAppRouter'
import type { DateTimeFilterValue } from '@/sportline/data/date-filter/filterValues'
import { useIsSportDateTimeFiltersEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { useSportsListDateFilter } from '@/sportline/pages/date-filter/dateTimeFilterTabs'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The page marks its date filter `ref="dateTabs"`. */
export function useSportsDateTimeFilter() {
  const router = useAppRouter()
  const store = useSportlineSportsStore()
  const dateTimeFilterRef = useTemplateRef<{ slideToActive: () => void }>('dateTabs')
  // A getter-based ref follows the store but cannot be written; changes go through the reload.
  const dateTimeFilter = toRef(() => store.sportsListFilter)
  const values = useSportsListDateFilter({ dateTimeFilter })

  async function choose(value: DateTimeFilterValue): Promise<void> {
    // The today route would put its own filter back.
    if (router.getName() !== RouteName.SPORTLINE_PREMATCH_EVENTS) {
      // Keeps the selected family in the address. The push is awaited so that the reload with the
      // chosen value starts after the navigation, not alongside it.
      await router.push(resolveSportsPageLink({ urlName: store.actualListFilter.sportFamily }))
    }
    await store.reloadListForFilter(value)
  }

  watchWhenActive(
    router.currentRoute,
    () => {
      // The tabs may not be mounted when the watcher first runs, and then nothing slides.
      if (store.isLoaded) dateTimeFilterRef.value?.slideToActive()
    },
    { immediate: true },
  )

  return {
    dateTimeFilterRef,
    dateTimeFilter,
    isSportFiltersEnabled: useIsSportDateTimeFiltersEnabledRef(),
    datetimeActiveKickoffPeriod: values.activeKickoffPeriod,
    datetimeActiveSportlineType: values.activeSportlineType,
    datetimeCustomFrom: values.selectedRangeFrom,
    datetimeCustomTo: values.selectedRangeTo,
    onDateTimeFilterSelect: choose,
    onDateTimeFilterSelectCustomRange: choose,
  }
}
