/*
 * Lets the avatar page open only while avatars are enabled in the site settings, and otherwise
 * leads to the not-found page.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class AvatarRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    return useSiteConfigStore().isAvatarsEnabled ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
