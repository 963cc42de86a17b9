/*
 * Yields nothing while the site config enables the reward centre, and the 404 route otherwise,
 * also when the config has no such block.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class RewardCenterPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    return useSiteConfigStore().rewardCenter?.enabled ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
