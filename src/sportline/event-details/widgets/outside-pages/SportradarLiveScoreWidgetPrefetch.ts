/*
 * Guards the live score page: with the site's switch off it answers with the 404 route, otherwise
 * it loads the widget's configuration. That load catches its own errors, so a failed request still
 * resolves.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class SportradarLiveScoreWidgetPrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    if (!useSiteConfigStore().isSportradarLiveScoreEnabled) return { name: RouteName.ERROR_NOT_FOUND_404 }
    return useSportlineWidgetsStore().fetchSportradarLiveScoreConfig()
  }
}
