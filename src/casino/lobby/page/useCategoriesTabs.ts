/*
 * Builds the row of category tabs from the route, the login state, the advent calendar's
 * availability and the categories of the lobby passed in. The whole list is one computed, so a
 * change in any of these that it read rebuilds the row, and while categories load it consists of
 * placeholders.
 */
import { computed, type Ref } from 'vue'
import { getLobbyLocation, type LobbyLocation } from '@/casino/lobby/navigation/lobbyLocations'
import {
  FavoriteGamesCategoryUrl,
  getLobbyCategoryUrlFromRoute,
  type LobbyRoute,
} from '@/casino/lobby/navigation/lobbyRoutes'
import { getAdventNavigationPicture } from '@/gamification/games/advent/assets/getAdventPicture'
import { useAdventAvailabilityStore } from '@/gamification/games/advent/entry/useAdventAvailabilityStore'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { isCasinoIconKey } from '@/vocabulary/icons/iconLookups'
import type { IconName } from '@/vocabulary/icons/IconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { useCasinoLobby } from './useCasinoLobby'

/**
 * isActive is left out for placeholders, the lobby tab and the calendar tab, which are never
 * marked as current.
 */
export interface CategoryTab {
  id: string
  name: string
  location: LobbyLocation
  isActive?: boolean
  iconUrl?: string | null
  ntBadge?: string | null
  isBonusCalendar?: boolean
}

const PLACEHOLDER_COUNT = 10

/** For a tab without a picture. */
export function getTabIconName({ id }: CategoryTab): IconName | undefined {
  // An id of "all" or "ALL" gives the key CASINO_ALL; a key outside the icon set gives undefined.
  const key = `CASINO_${id.toUpperCase()}`
  return isCasinoIconKey(key) ? CasinoIconName[key] : undefined
}

export function useCategoriesTabs(route: Readonly<Ref<LobbyRoute>>, lobby: ReturnType<typeof useCasinoLobby>) {
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()
  const advent = useAdventAvailabilityStore()

  function getCalendarTabs(): CategoryTab[] {
    // The location names a route, so the tab needs that route to be registered as well as an
    // available calendar. An empty array lets the caller spread the result without a check.
    if (!advent.isAdventCalendarAvailable || !isRouteRegistered(RouteName.BONUS_CALENDAR)) return []
    const name = $t('TOVU_NAVIGATION_TOP_LANDING_ADVENT')
    const location = { name: RouteName.BONUS_CALENDAR }
    return [
      { id: 'CASINO_BONUS_CALENDAR', name, location, iconUrl: getAdventNavigationPicture(), isBonusCalendar: true },
    ]
  }

  const categoriesTabs = computed((): CategoryTab[] => {
    const plainLobby = getLobbyLocation(route.value)
    if (lobby.isLoadingCategories.value) {
      return Array.from({ length: PLACEHOLDER_COUNT }, (_, index) => ({
        id: `id-${index}`,
        name: `name-${index}`,
        location: plainLobby,
      }))
    }

    const group = lobby.group.value
    // A group with a blockType stays out of the links, so its tabs lead to categories across all
    // groups, in line with the prefetch, which ignores such a group's id too.
    const groupUrl = group?.blockType ? undefined : group?.url
    // Called without an argument it links to the group alone, and the tab is active when the route
    // has no category URL.
    const leadingTo = (categoryUrl?: string) => ({
      location: getLobbyLocation(route.value, groupUrl, categoryUrl),
      isActive: getLobbyCategoryUrlFromRoute(route.value) === categoryUrl,
    })
    // The lobby tab is the way back out of a group, so it appears only when one is chosen.
    return [
      ...(group ? [{ id: 'LOBBY', name: $t('TOVU_LOBBY'), location: plainLobby }] : []),
      { id: 'ALL', name: $t('TOVU_ALL_GAMES'), ...leadingTo() },
      ...getCalendarTabs(),
      ...(isLoggedIn.value
        ? [{ id: 'FAVORITES', name: $t('TOVU_MY_GAMES'), ...leadingTo(FavoriteGamesCategoryUrl) }]
        : []),
      ...lobby.categories.value.map(({ id, name, url, iconUrl, ntBadge }) => ({
        id,
        name,
        iconUrl,
        ntBadge,
        ...leadingTo(url),
      })),
    ]
  })

  return { categoriesTabs }
}
