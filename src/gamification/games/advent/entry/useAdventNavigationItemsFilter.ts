/*
 * Filters navigation items by route inside a computed, so the list is rebuilt when the items or
 * the store's availability change; thanks to toValue, the items may be a plain array, a ref or a
 * getter.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useAdventAvailabilityStore } from './useAdventAvailabilityStore'

/** Drops a menu's entries to the calendar while it is not offered. */
export function useAdventNavigationItemsFilter(items: MaybeRefOrGetter<readonly NavigationItem[]>) {
  const availability = useAdventAvailabilityStore()
  const isShown = ({ routeName }: NavigationItem) =>
    routeName !== RouteName.BONUS_CALENDAR || availability.isAdventCalendarAvailable

  return { filteredNavigationItems: computed(() => toValue(items).filter(isShown)) }
}
