/*
 * Lets the route open while the store has boxes enabled, and otherwise sends the customer to the
 * not-found page.
 */
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class LootboxesRoutePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useLootboxesStore().enabled ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
