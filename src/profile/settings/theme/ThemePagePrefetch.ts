/*
 * Lets the theme page open while the footer switcher is enabled, and otherwise answers with the
 * 404 route.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class ThemePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useThemeStore().isThemeFooterSwitcherEnabled || { name: RouteName.ERROR_NOT_FOUND_404 }
  }
}
