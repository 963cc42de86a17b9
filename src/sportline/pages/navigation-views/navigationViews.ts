import type { ComponentLoader } from '@/routing/lazy/importComponent'
import { useSportlineLayoutSettings } from '@/sportline/data/settings/useSportlineLayoutSettings'

// One loader for each view, so that a view stays mounted between the routes that show it.
const loadSportsStrip = () => import('./NavigationBySportsRouteComponent.vue')
const loadSectionTabs = () => import('./NavigationSportEventsRouteComponent.vue')
const loadContentLoader = () => import('./NavigationMainContentLoaderRouteComponent.vue')

export function getSportlineNavigationRouteComponent(): ComponentLoader {
  return useSportlineLayoutSettings().isBetSwipeNavigationLayoutEnabled.value ? loadSportsStrip : loadSectionTabs
}

export function getSportlineNavigationLoaderRouteComponent(): ComponentLoader {
  return loadContentLoader
}
