/*
 * Starts loading the casino home's data under the HOME route name, without making the navigation
 * wait for it.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { prefetchHomeData } from './data/homeData'
import { useCasinoHome } from './data/useCasinoHome'

export default class CasinoHomePagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    void prefetchHomeData(useCasinoHome(), RouteName.HOME)
  }
}
