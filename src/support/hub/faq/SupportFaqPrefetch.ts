import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Without the older FAQ page, the topics of the support page take its place. */
export default class SupportFaqPrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useSiteConfigStore().isOldFaqEnabled || { name: RouteName.SUPPORT }
  }
}
