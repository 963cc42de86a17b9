import type { RouteLocationNormalized } from 'vue-router'
import { LobbyType } from '@/api/enums/casino'
import { isString } from '@/kernel/guards/guards'
import { isCasinoLobbyRouteName } from '@/routing/routePredicates'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

declare module 'vue-router' {
  interface RouteMeta {
    /** The lobby that the home page shows, where it is one. */
    routeLobbyType?: LobbyType
  }
}

export type LobbyRoute = Pick<RouteLocationNormalized, 'name' | 'params' | 'meta'>

/** Stands for every provider, in an address that names a category. */
export const AllGroupsUrl = 'all'
export const FavoriteGamesCategoryUrl = 'favorite'
export const RecentGamesCategoryUrl = 'recent-games'
export const HistoryGamesCategoryUrl = 'history'
export const JackpotsCategoryUrl = 'jackpots'
/** A category's address, whatever its name says. */
export const TopWinnersGamesGroupUrl = 'top-winners'

/** The router gives an optional parameter that is left out as the empty text. */
const readParameter = (value: unknown) => (isString(value) && value ? value : undefined)

export const getLobbyCategoryUrlFromRoute = ({ params }: Pick<LobbyRoute, 'params'>) =>
  readParameter(params.categoryUrl)
export const getLobbyGroupUrlFromRoute = ({ params }: Pick<LobbyRoute, 'params'>) => readParameter(params.groupUrl)

export function isLiveEgsRoute({ name, meta }: Pick<LobbyRoute, 'name' | 'meta'>): boolean {
  return (
    meta.routeLobbyType === LobbyType.LIVE_CASINO ||
    name === CasinoRouteName.CASINO_LIVE_LOBBY ||
    name === CasinoRouteName.CASINO_LIVE_GROUPS ||
    name === CasinoRouteName.CASINO_LIVE_GAME
  )
}

function isLobbyOf(route: Pick<LobbyRoute, 'name' | 'params'>, categoryUrl: string): boolean {
  return isCasinoLobbyRouteName(route.name, undefined) && getLobbyCategoryUrlFromRoute(route) === categoryUrl
}

export function isFavoriteEgsRoute(route: Pick<LobbyRoute, 'name' | 'params'>): boolean {
  return isLobbyOf(route, FavoriteGamesCategoryUrl)
}

export function isHistoryEgsRoute(route: Pick<LobbyRoute, 'name' | 'params'>): boolean {
  return isLobbyOf(route, RecentGamesCategoryUrl) || isLobbyOf(route, HistoryGamesCategoryUrl)
}
