/*
 * Derives from the configured home page type which kind of home page is shown and where sports
 * links go. Before the first answer the type is undefined, so `isSportType` is false and the link
 * leads to the live events.
 */
import { computed } from 'vue'
import { HomePageType } from '@/api/enums/settings'
import { isCasinoHomePageType } from '@/routing/routePredicates'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSiteConfigStore } from './useSiteConfigStore'

export function useHomePageType() {
  const siteConfig = useSiteConfigStore()
  const homePageType = computed(() => siteConfig.homePageType)
  const isSportType = computed(() => homePageType.value === HomePageType.SPORTS)
  const isEGSHomePageType = computed(() => isCasinoHomePageType(homePageType.value))
  /** Where a link to the sports line leads. */
  const routeNameToSportLine = computed(() => (isSportType.value ? RouteName.HOME : RouteName.SPORTLINE_LIVE_EVENTS))

  return { homePageType, isSportType, isEGSHomePageType, routeNameToSportLine }
}
