/*
 * Works out, for an entry of the sports list, whether it is selected and whether it is on the
 * screen. The two differ during a fade, when the selection has moved on but the old entry is still
 * visible. The selection comes from the sports store and the fade state from the caller; without a
 * fade, shown and selected coincide.
 */
import { computed, toValue } from 'vue'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

export interface SportsListTab {
  /** A custom filter, or a sport's id. */
  key: string
  /** It is the selected one. */
  isActive: boolean
  /** It is on the screen, which the one that is fading out still is. */
  isShown: boolean
}

/** The state of the fade between two entries. A page without one gives neither. */
export interface TabsTransition {
  activeTransitionId?: OptionalSource<string>
  lastShownSportFamily?: OptionalSource<string>
}

export function createSportsListTab({
  sport,
  selectedSportFamily,
  shownSportFamily,
  transitionId,
}: {
  sport: Sport | CustomFilter
  selectedSportFamily?: string
  shownSportFamily?: string
  transitionId?: string | null
}): SportsListTab {
  // Transition ids are compared with this key, so they must be a custom filter's value or a
  // sport's id, not a family.
  const key = typeof sport === 'string' ? sport : sport.id
  // With transition id 7 and tennis selected, the sport with id 7 is shown but not active, while a
  // tennis sport with another id is active but not yet shown. Without an id, the shown family
  // decides.
  return {
    key,
    isActive: isSportFamilyEquals(sport, selectedSportFamily),
    isShown: transitionId ? transitionId === key : isSportFamilyEquals(sport, shownSportFamily),
  }
}

export function useShownSportFamily({ lastShownSportFamily }: TabsTransition = {}) {
  const store = useSportlineSportsStore()
  const selectedSportFamily = computed(() => store.actualListFilter.sportFamily)
  // The last shown family is null before the first report and during a fade, and then the selected
  // family stands in.
  return {
    selectedSportFamily,
    shownSportFamily: computed(() => toValue(lastShownSportFamily) || selectedSportFamily.value),
  }
}

export function useCreateSportsListTab(transition: TabsTransition) {
  const { selectedSportFamily, shownSportFamily } = useShownSportFamily(transition)
  // Reads the refs on each call, so calling it inside a computed keeps the tab up to date; a
  // result kept outside one is a snapshot.
  return (sport: Sport | CustomFilter) =>
    createSportsListTab({
      sport,
      selectedSportFamily: selectedSportFamily.value,
      shownSportFamily: shownSportFamily.value,
      transitionId: toValue(transition.activeTransitionId),
    })
}

export function useSportsPageCustomTabs(transition: TabsTransition = {}) {
  const store = useSportlineSportsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { hasFavoritesOptimistic } = useCustomerFavoritesService()
  const createTab = useCreateSportsListTab(transition)

  // The favourites tab needs just a login, whereas its availability also needs favourites, so a
  // tab can exist and still be unavailable. The same split applies to highest odds: enabled for
  // the tab, available for its content.
  return {
    favoritesTab: computed(() => (isLoggedIn.value ? createTab(CustomFilter.Favorites) : null)),
    zeroMarginEventsTab: computed(() => (store.isZeroMarginEnabled ? createTab(CustomFilter.ZeroMargin) : null)),
    isFavoritesTabAvailable: computed(() => isLoggedIn.value && hasFavoritesOptimistic.value),
    hasFavoritesOptimistic,
    isZeroMarginEventsTabAvailable: computed(() => store.isZeroMarginEventsTabAvailable),
  }
}
