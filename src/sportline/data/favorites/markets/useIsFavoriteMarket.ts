/*
 * Connects one star to the favourite markets store and adds the way to the login page for guests.
 * The `marketTypeId` given here serves the reading of the star, while a toggle carries its own id
 * and new state.
 */
import { computed, toRef, toValue } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { FavoriteMarketToggle } from './favoriteMarketStates'
import { useFavoriteMarketsStore } from './useFavoriteMarketsStore'

/** The star of one market type. A guest's tap is remembered, and leads to the login page. */
export function useIsFavoriteMarket({ marketTypeId }: { marketTypeId: OptionalSource<string> }) {
  const store = useFavoriteMarketsStore()
  const { isLoggedIn } = useIsLoggedIn()

  const isFavorite = computed(() => {
    const id = toValue(marketTypeId)
    // A missing id counts as not starred, as does a type without an entry.
    return !!id && store.optimisticFavoriteMarketStates[id] === true
  })

  async function toggleState(toggle: FavoriteMarketToggle): Promise<void> {
    // Awaited first: the guest's star is stored before the page changes, and for a customer a
    // refusal rejects here.
    await store.toggleState(toggle)
    if (!isLoggedIn.value) await useAppRouter().push({ name: RouteName.LOGIN })
  }

  return { isFavoriteEnabled: toRef(() => store.isFavoriteMarketsEnabled), isFavorite, toggleState }
}
