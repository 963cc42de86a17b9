/*
 * Builds the entries of the sports menu and finds which one the current route stands for. Up to
 * two custom entries come first, depending on login, favourites and the zero margin settings, and
 * the sports of the navigation tree follow. The active index is a position in that joined list, so
 * it relies on the custom entries staying in front. Links and clicks both go through the same link
 * resolver.
 */
import { computed } from 'vue'
import { getRouteName } from '@/routing/routePredicates'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { useIsZeroMarginEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { useHasZeroMarginRef } from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import {
  getCustomNavigationMenuItemKey,
  getSportNavigationMenuItemKey,
} from '@/sportline/pages/addresses/navigationMenus'
import { createNamedIcon, createSportIcon, type NavigationIconConfig } from '@/sportline/pages/icons/navigationIcon'
import { useNavigationSportsTree } from '@/sportline/pages/tree/useNavigationSportsTree'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface SportsStripItem {
  key: string
  title: string
  icon: NavigationIconConfig
  urlName: string
}

/** The entries of the sports page: the customer's favourites, the highest odds, then the tree's sports. */
export function useNavigationBySports() {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const sports = useNavigationSportsTree()
  const { isLoggedIn } = useIsLoggedIn()
  const { hasFavoritesOptimistic } = useCustomerFavoritesService()
  const isZeroMarginEnabled = useIsZeroMarginEnabledRef()
  const hasZeroMargin = useHasZeroMarginRef()

  // The filter value doubles as the url name, which lets a custom entry pass through the same link
  // building and the same active lookup as a sport.
  function createCustomItem(filter: CustomFilter, title: string, icon: NavigationIconConfig): SportsStripItem {
    return { key: getCustomNavigationMenuItemKey(filter), title, icon, urlName: filter }
  }

  // An entry needs both of its conditions, so a logged-out customer gets no favourites even if
  // some are known. The length of this list is also the offset of the first sport in activeIndex.
  const customItems = computed(() => {
    const favorites = createCustomItem(
      CustomFilter.Favorites,
      $t('TOVU_SPORT_EVENTS_FILTER_FAVORITE'),
      createNamedIcon(CommonIconName.STAR_ALT),
    )
    const highestOdds = createCustomItem(
      CustomFilter.ZeroMargin,
      $t('TOVU_SPORT_EVENTS_FILTER_HIGHEST_ODDS'),
      createNamedIcon(CommonIconName.SPORTLINE_HIGHEST_ODDS_TABS),
    )
    return [
      ...(isLoggedIn.value && hasFavoritesOptimistic.value ? [favorites] : []),
      ...(isZeroMarginEnabled.value && hasZeroMargin.value ? [highestOdds] : []),
    ]
  })

  // The tree can be absent, in which case the menu holds just the custom entries; the sports are
  // added when the computed runs again with a tree.
  const items = computed((): SportsStripItem[] => [
    ...customItems.value,
    ...(sports.value ?? []).map(({ sport: { name, representation, navigationParameters } }) => ({
      key: getSportNavigationMenuItemKey(navigationParameters.urlName),
      title: name,
      icon: createSportIcon(representation.family),
      urlName: navigationParameters.urlName,
    })),
  ])

  // Gives -1 when nothing is to be highlighted, which is also what findIndex answers for a sport
  // that is not in the menu.
  const activeIndex = computed(() => {
    const name = getRouteName(route)
    // The live page has a filter of its own, and its sport is not this menu's.
    if (name === RouteName.SPORTLINE_LIVE_EVENTS) return -1
    const { sportFamily } = getSportlinePageNavigationParameters(route)
    // Without a sport in the address, the prematch page marks the first sport of the tree. With
    // favourites and highest odds both present the length is 2, and index 2 is the entry right
    // after them; with neither it is 0.
    if (!sportFamily && name === RouteName.SPORTLINE_PREMATCH_EVENTS) return customItems.value.length
    return items.value.findIndex(({ urlName }) => isSportFamilyEquals(urlName, sportFamily))
  })

  return {
    items,
    activeIndex,
    // Resolves the same link that open pushes, so the address shown on an entry and the page a
    // click leads to agree.
    getHref: (item: SportsStripItem) => router.resolve(resolveSportsPageLink(item)).href,
    open: (item: SportsStripItem) => router.push(resolveSportsPageLink(item)),
  }
}
