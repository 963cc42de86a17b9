/*
 * Derives the type of a lobby from a route's name or from the kind of games in a category. Both
 * mappings end in the slots lobby, so a caller gets a usable type for any input, and the
 * composable keeps the route's type up to date.
 */
import { computed } from 'vue'
import type { RouteRecordNameGeneric } from 'vue-router'
import { LobbyGameType, LobbyType } from '@/api/enums/casino'
import { HomePageType } from '@/api/enums/settings'
import { useRouterStore } from '@/routing/useRouterStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export function getLobbyTypeByRouteName(name: RouteRecordNameGeneric | null, homePageType?: HomePageType): LobbyType {
  switch (name) {
    case CasinoRouteName.CASINO_LIVE_LOBBY:
    case CasinoRouteName.CASINO_LIVE_GROUPS:
      return LobbyType.LIVE_CASINO
    case CasinoRouteName.CASINO_LIVE_GAME:
      return LobbyType.LIVE_GAME_PAGE
    case CasinoRouteName.CASINO_GAME:
      return LobbyType.SLOTS_GAME_PAGE
    case CasinoRouteName.CASINO_SEARCH:
      return LobbyType.SEARCH
    case CasinoRouteName.GAMES:
      return LobbyType.CUSTOM
    case RouteName.QUICK_BETS:
    case RouteName.QUICK_BETS_DETAILS:
      return LobbyType.FASTGAMES
    // The only route that depends on the site's settings: a home page of live games gives the live
    // lobby, any other value or none gives slots.
    case RouteName.HOME:
      return homePageType === HomePageType.LIVE_GAMES ? LobbyType.LIVE_CASINO : LobbyType.SLOTS
    default:
      return LobbyType.SLOTS
  }
}

/**
 * A missing type counts as slots.
 */
export function getLobbyTypeByCategoryGamesType(type?: LobbyGameType | null): LobbyType {
  if (type === LobbyGameType.LIVE) return LobbyType.LIVE_CASINO
  return type === LobbyGameType.FASTGAMES ? LobbyType.FASTGAMES : LobbyType.SLOTS
}

/** Of the page that is being entered, or else of the one that shows. */
export function useLobbyType() {
  const routerStore = useRouterStore()
  const siteConfig = useSiteConfigStore()
  // While a navigation runs, the route being entered wins, so its lobby can be loaded before the
  // page shows.
  return {
    lobbyType: computed(() =>
      getLobbyTypeByRouteName(routerStore.nextRouteName ?? routerStore.currentRouteName, siteConfig.homePageType),
    ),
  }
}
