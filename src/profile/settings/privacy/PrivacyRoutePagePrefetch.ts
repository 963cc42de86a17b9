/*
 * Lets the privacy page open when the site config enables it, and otherwise answers with the 404
 * route as the target.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class PrivacyRoutePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useSiteConfigStore().isProfilePrivacySettingsPageEnabled || { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
