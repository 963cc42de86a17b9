/*
 * Turns the page versions named in the site configuration into one computed boolean per page and
 * layout. The comparison runs inside the computed, not once at set-up, so callers hold refs and
 * not values. Switches of the same page compare one field with different versions and so exclude
 * each other.
 */
import { computed } from 'vue'
import { SportsbookUIVersion } from '@/api/enums/settings'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * Taken from the configuration's own type, so that a field renamed there stops this file from
 * compiling.
 */
type VersionName = keyof NonNullable<SiteConfigBlock<'sportsbook'>['sportsbookUIVersion']>

/** Which layout each sports page wears. Where the configuration names no version, none of that page's switches is on. */
export function useSportlineLayoutSettings() {
  const siteConfig = useSiteConfigStore()
  // With sportsbookUINavigationVersion at V1, isBetSwipeNavigationLayoutEnabled is true and
  // isNavigationV2LayoutEnabled false.
  const is = (name: VersionName, version: SportsbookUIVersion) =>
    computed(() => siteConfig.sportsbookUIVersion?.[name] === version)
  const { DEFAULT, V1, V2 } = SportsbookUIVersion

  return {
    isEventDetailsDefaultLayoutEnabled: is('sportsbookUIEventDetailsPageVersion', DEFAULT),
    isEventDetailsV1LayoutEnabled: is('sportsbookUIEventDetailsPageVersion', V1),
    isEventDetailsV2LayoutEnabled: is('sportsbookUIEventDetailsPageVersion', V2),
    isEventListV1LayoutEnabled: is('sportsbookUIEventListVersion', V1),
    isNavigationV2LayoutEnabled: is('sportsbookUINavigationVersion', V2),
    isBetSwipeNavigationLayoutEnabled: is('sportsbookUINavigationVersion', V1),
    isBetSwipeTopEventsLayoutEnabled: is('sportsbookUITopPageVersion', V1),
    isBetSwipeLeagueLayoutEnabled: is('sportsbookUILeaguePageVersion', V1),
    isBetSwipeRegionLayoutEnabled: is('sportsbookUIRegionPageVersion', V1),
    isBetSwipeSportsLayoutEnabled: is('sportsbookUISportsPageVersion', V1),
    isBetSwipeLiveLayoutEnabled: is('sportsbookUILivePageVersion', V1),
  }
}

/**
 * A second name for the same function. The settings store takes its switches under this one.
 */
export const useSportlineLayoutSettingsStoreComposable = useSportlineLayoutSettings
