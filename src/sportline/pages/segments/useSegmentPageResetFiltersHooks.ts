import { type MaybeRefOrGetter, toValue } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRouter } from '@/routing/useAppRouter'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import type { PersistLocationKey } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { useResetPersistLocation } from '@/sportline/data/navigation/useResetPersistLocation'
import { useCustomerStreamEventsStore } from '@/sportline/data/streams/useCustomerStreamEventsStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { doNotRedirectFromFilter, isGroupCanBeShown, type SegmentGroup } from './segmentGroups'

interface ResetFiltersOptions {
  routeName: string
  persistKey: PersistLocationKey
  /** The page's lists have arrived. */
  isReady: MaybeRefOrGetter<boolean>
  selectedFilter: MaybeRefOrGetter<string>
  groups: MaybeRefOrGetter<readonly SegmentGroup[]>
}

/** Leaves a tab that has nothing to show for the page's first one. */
export function useSegmentPageResetFiltersHooks(options: ResetFiltersOptions) {
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const { isFavoritesIdsLoaded } = useCustomerFavoritesService()
  const streams = useCustomerStreamEventsStore()
  const { handlePersistLocationReset } = useResetPersistLocation()

  /** Stars and stream marks arrive apart from the lists, and until then their tabs only look empty. */
  function isTabKnown(filter: string): boolean {
    if (filter === CustomFilter.Favorites) return !isLoggedIn.value || isFavoritesIdsLoaded.value
    return filter !== CustomFilter.Stream || streams.isLoaded
  }

  /** The store takes a tab before the router has arrived at it, and a redirect that early would go nowhere. */
  function isInAddress(filter: string): boolean {
    const route = router.currentRoute.value
    const { sportFamily, regionUrlName } = getSportlinePageNavigationParameters(route)
    return route.name === options.routeName && (regionUrlName ?? sportFamily).toLowerCase() === filter.toLowerCase()
  }

  function isNeedRedirect(): boolean {
    const filter = toValue(options.selectedFilter)
    if (!toValue(options.isReady) || doNotRedirectFromFilter(filter) || !isTabKnown(filter)) return false
    return isInAddress(filter) && !toValue(options.groups).some(isGroupCanBeShown)
  }

  /** In the place of the empty tab, so that going back does not lead to it again. */
  async function redirectToDefault(): Promise<void> {
    const location: RouteLocationRaw = { name: options.routeName, params: {} }
    await router.replace(router.resolve302location(location), { resetScrollPosition: true })
  }

  watchWhenActive(isNeedRedirect, (isNeeded) => isNeeded && redirectToDefault(), { immediate: true })
  onComponentDeactivated(() => handlePersistLocationReset(options.persistKey))

  return { redirectToDefault }
}
