/*
 * Lets the poker page open only while the site settings enable it; otherwise the visit goes to the
 * 404 page.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCasinoPokerSettings } from './useCasinoPokerSettings'

export default class CasinoPokerPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    return useCasinoPokerSettings().isEnabled.value ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
