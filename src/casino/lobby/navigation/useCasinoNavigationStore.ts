/*
 * Offers the navigation items of the top games group as a computed list, which is filtered again
 * when something reactive that the filter reads has changed.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { NavigationGroup } from '@/stores/navigation/NavigationGroup'
import { useFilterNavigationItems } from '@/stores/navigation/useFilterNavigationItems'

export const useCasinoNavigationStore = defineStore('casino-navigation', () => {
  const { getNavigationItems } = useFilterNavigationItems()
  return { topGamesNavigationItems: computed(() => getNavigationItems(NavigationGroup.TOP_GAMES_NAVIGATION)) }
})
