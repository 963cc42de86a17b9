/*
 * Starts loading the sportline home's data under the name of the route being entered, or HOME if
 * it has none. The request is not awaited, so it does not hold up the navigation.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { getRouteName } from '@/routing/routePredicates'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { prefetchHomeData } from './data/homeData'
import { useSportlineHome } from './data/useSportlineHome'

export default class HomePagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    void prefetchHomeData(useSportlineHome(), getRouteName(to) ?? RouteName.HOME)
  }
}
