/*
 * Lets the language page open if the switcher is available, and otherwise answers with the
 * not-found route.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useRootStore } from '@/stores/root/useRootStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class LanguagePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useRootStore().isLanguageSwitcherAvailable || { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
