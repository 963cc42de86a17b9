/*
 * Prepares the live page from its address: the sport is remembered, then selected in the store,
 * and only then does the first load start, so that it can take the selection into account.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { prefetchSegmentPage } from '@/sportline/pages/segments/prefetchSegmentPage'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSportlineLiveStore } from './useSportlineLiveStore'

export default class LivePagePrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<void> {
    const store = useSportlineLiveStore()
    const { sportFamily } = getSportlinePageNavigationParameters(to)

    useSportlinePersistLocation().setPersistLocation('live', { sportFamily })
    // Lower case here only: an address with 'Football' selects 'football', while the remembered
    // location keeps its spelling.
    store.setSelectedFilter(sportFamily.toLowerCase())
    return prefetchSegmentPage(RouteName.SPORTLINE_LIVE_EVENTS, store)
  }
}
