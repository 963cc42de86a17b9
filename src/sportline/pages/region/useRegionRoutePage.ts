/*
 * Connects the region store to the mounted page. The catalogue helper gets the id taken from the
 * address, the id already loaded and the setter, and the title is derived from the store's date
 * filter. The guard and this page share one store.
 */
import { computed } from 'vue'
import { useKeepAlive } from '@/routing/useKeepAlive'
import { isEmptyFilter } from '@/sportline/data/date-filter/filterValues'
import { useCatalogRoutePage } from '@/sportline/pages/catalog-page/useCatalogRoutePage'
import { useLeagueHeadlineTitle } from '@/sportline/presentation/headlines/useLeagueHeadlineTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useRegionPageStore } from './useRegionPageStore'

export function useKeepAliveRegionPage(): void {
  useKeepAlive([
    RouteName.HOME,
    RouteName.SPORTLINE_LIVE_EVENTS,
    RouteName.SPORTLINE_PREMATCH_EVENTS,
    RouteName.SPORT_REGION,
    RouteName.SPORT_LEAGUE,
    RouteName.SPORT_EVENT_DETAILS,
    RouteName.SPORTLINE_CYBERSPORT,
  ])
}

export function useRegionRoutePage() {
  const store = useRegionPageStore()

  useKeepAliveRegionPage()
  useCatalogRoutePage({
    store,
    idName: 'regionId',
    // A function, so that the helper sees the id loaded at the time of the call.
    getLoadedId: () => store.currentRegionLoadingConfigId,
    setConfig: store.setConfigForRegionLoading,
  })

  // League and region are null, which leaves the date filter as the source of the title; both
  // getters follow the store as the filter changes.
  const { leagueTitle: filterTitle } = useLeagueHeadlineTitle({
    doUseFilter: () => !isEmptyFilter(store.filter),
    filter: () => store.filter,
    league: null,
    region: null,
  })

  // Matches and outrights are added up, so a region with 0 matches and 3 outrights is not empty.
  // The flag does not look at the filter itself: a region without events gives true even when no
  // filter is set.
  return {
    store,
    /** Empty without a filter. */
    filterTitle,
    isFilteredEmpty: computed(() => store.sportElementsList.length + store.outrightEvents.length === 0),
  }
}
