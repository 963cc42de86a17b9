/*
 * Lets the linked accounts page open when the site configuration enables it, and answers with the
 * 404 route otherwise.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class LinkedAccountsRoutePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useSiteConfigStore().isLinkedAccountsPageEnabled || { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
