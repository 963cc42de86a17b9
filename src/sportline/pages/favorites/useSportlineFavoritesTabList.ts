/*
 * Gives the favourites tab its loading state, its activation hooks and the signal to leave the
 * tab, all based on the shared favourites service.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export function useSportlineFavoritesTabList({
  isActive,
  selectedRegionFamily,
}: {
  isActive: MaybeRefOrGetter<boolean>
  selectedRegionFamily: OptionalSource<string>
}) {
  const { isFavoritesLoaded, hasFavoritesOptimistic, setFavoriteEventsBackgroundUpdateEnabled } =
    useCustomerFavoritesService()

  // The redirect is due only on the active tab, without favourites and without a selected region
  // family; a selected family keeps the visitor on the tab even when it is empty.
  return {
    isLoaded: isFavoritesLoaded,
    hasFavoritesOptimistic,
    isNeedRedirectFromTab: computed(
      () => toValue(isActive) && !hasFavoritesOptimistic.value && !toValue(selectedRegionFamily),
    ),
    // The two hooks belong together: without the second, favourite events would go on updating
    // after the tab is left.
    onTabActivated: () => setFavoriteEventsBackgroundUpdateEnabled(true),
    onTabDeactivated: () => setFavoriteEventsBackgroundUpdateEnabled(false),
  }
}
