/*
 * Prepares the cyber-sport page before the route is entered. It turns the address into the store's
 * selected filter, remembers the location, and leaves the loading and the final result to the
 * prefetch shared by the segment pages.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSportlineCybersportStore } from '@/sportline/data/cybersport/useSportlineCybersportStore'
import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { prefetchSegmentPage } from '@/sportline/pages/segments/prefetchSegmentPage'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class CybersportPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useSportlineCybersportStore()
    // Comes first, so that a disabled page neither changes the remembered location nor the
    // selected filter.
    if (!store.isPageEnabled) return { name: RouteName.ERROR_NOT_FOUND_404 }

    const { regionUrlName } = getSportlinePageNavigationParameters(to)
    useSportlinePersistLocation().setPersistLocation('cybersport', { regionUrlName })
    // Lower case, because the page finds a discipline by its lower-cased url name: "Alpha" in the
    // address has to match the tab "alpha". An address without a discipline passes on undefined.
    store.setSelectedFilter(regionUrlName?.toLowerCase())
    return prefetchSegmentPage(RouteName.SPORTLINE_CYBERSPORT, store)
  }
}
