/*
 * Hands the prefetch of the region route to the scoped navigation service, which holds the guard
 * suited to prerendering or to a normal visit.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSportlineRegionPageNavigationService } from './regionPageGuards'

export default class RegionPagePrefetch extends AbstractPrefetch {
  prefetch(router: AppRouter, to: RouteLocationNormalized, from: RouteLocationNormalized) {
    return useSportlineRegionPageNavigationService().prefetch(router, to, from)
  }
}
