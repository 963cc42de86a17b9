/*
 * Decides before the virtual sports page opens whether the address can be shown, and sets the
 * store's filter from it. A disabled section or an unknown sport ends in the 404 route; otherwise
 * the filter is stored and the route's content is marked as loaded.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { isString } from '@/kernel/guards/guards'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useVirtualSportStore } from './useVirtualSportStore'
import { findSelectedVirtualSportFilterOption } from './virtualSportOptions'

const NOT_FOUND = { name: RouteName.ERROR_NOT_FOUND_404 }

export default class VirtualSportPagePrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, { params: { sport } }: RouteLocationNormalized): PrefetchResult {
    const store = useVirtualSportStore()
    if (!store.isVirtualSportAvailable) return NOT_FOUND

    // An empty or repeated parameter counts as no sport named.
    const urlName = isString(sport) && sport ? sport : undefined
    if (urlName && !findSelectedVirtualSportFilterOption(store.filterOptions.sports, { urlName })) return NOT_FOUND

    // Also runs with undefined, which clears an earlier choice so that the store falls back to its
    // default.
    store.setListFilter({ urlName })
    useRootNavigationStore().setRouteContentLoaded(RouteName.SPORTLINE_VIRTUAL_SPORT)
    return undefined
  }
}
