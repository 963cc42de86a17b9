/*
 * Turns games, providers and categories into named router locations, and opens the lobby ones.
 * Both navigation functions end in `getLobbyLocation`, which picks the slots or the live lobby and
 * fills in the address parameters. The current route is passed in, since it decides where the type
 * does not.
 */
import type { Router } from 'vue-router'
import { EgsGameType, LobbyGameType } from '@/api/enums/casino'
import type { EgsCategory, EgsGame, EgsGroup } from '@/api/types/casino/games'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { AllGroupsUrl, FavoriteGamesCategoryUrl, isLiveEgsRoute, type LobbyRoute } from './lobbyRoutes'

export interface LobbyLocation {
  name: string
  params?: Record<string, string>
}

type CurrentRoute = Pick<LobbyRoute, 'name' | 'meta'>

/** These share one page, "My games". */
const OWN_GAMES_CATEGORIES: readonly string[] = [
  EgsGamesCategoryId.FAVOURITE_GAMES,
  EgsGamesCategoryId.HISTORY_GAMES,
  EgsGamesCategoryId.HISTORY_LIVE_GAMES,
]

/**
 * Quick games have a details page outside the two casinos. Any other type that is not live opens
 * as a slots game.
 */
function getGameRouteName(typeId: EgsGameType): string {
  if (typeId === EgsGameType.FASTGAMES) return RouteName.QUICK_BETS_DETAILS
  return typeId === EgsGameType.LIVE ? CasinoRouteName.CASINO_LIVE_GAME : CasinoRouteName.CASINO_GAME
}

export function getEgsGameRouteLocation({ typeId, url, group }: EgsGame): Required<LobbyLocation> {
  return { name: getGameRouteName(typeId), params: { gameUrl: url, groupUrl: group.url } }
}

/** A type that is neither slots nor live stays in the casino that `route` belongs to. */
export function getLobbyLocation(
  route: CurrentRoute,
  groupUrl?: string,
  categoryUrl?: string,
  type?: LobbyGameType | null,
): Required<LobbyLocation> {
  // An explicit type wins over the route. With `null` on a live page the visitor stays in the live
  // lobby, and with `SLOTS` on that page the slots lobby opens.
  const isLive = type === LobbyGameType.LIVE || (type !== LobbyGameType.SLOTS && isLiveEgsRoute(route))
  const params: Record<string, string> = {}
  // The provider stands before the category in the address, so a category alone needs a
  // placeholder: "jackpots" becomes `all/jackpots`. With neither given, the parameters stay empty
  // and the lobby's start opens.
  if (groupUrl || categoryUrl) params.groupUrl = groupUrl || AllGroupsUrl
  if (categoryUrl) params.categoryUrl = categoryUrl
  return { name: isLive ? CasinoRouteName.CASINO_LIVE_LOBBY : CasinoRouteName.CASINO_LOBBY, params }
}

/**
 * Needs no current route, because a type that is not live means slots here. Quick games have one
 * page for all providers, so their `url` is dropped.
 */
export function getLobbyLocationByGroup({ type, url }: Pick<EgsGroup, 'type' | 'url'>): LobbyLocation {
  if (type === LobbyGameType.FASTGAMES) return { name: RouteName.QUICK_BETS }
  const name = type === LobbyGameType.LIVE ? CasinoRouteName.CASINO_LIVE_LOBBY : CasinoRouteName.CASINO_LOBBY
  return { name, params: { groupUrl: url } }
}

export function navigateToLobbyPage(router: Pick<Router, 'push'>, ...lobby: Parameters<typeof getLobbyLocation>) {
  return router.push(getLobbyLocation(...lobby))
}

export function navigateToCategoryPage(
  router: Pick<Router, 'push'>,
  route: CurrentRoute,
  { id, url, type }: EgsCategory,
  groupUrl?: string,
) {
  // The visitor's own categories open under "favorite" whatever their `url` says.
  const categoryUrl = OWN_GAMES_CATEGORIES.includes(id) ? FavoriteGamesCategoryUrl : url
  // `AllGroupsUrl` is set here as well, so the location names a provider even for a category whose
  // `url` is empty.
  return navigateToLobbyPage(router, route, groupUrl || AllGroupsUrl, categoryUrl, type)
}
