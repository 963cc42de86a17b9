/*
 * Works out where a section's "all" button leads, first as a router location and then as a link
 * address built on it. An item's redirect path comes before the rules of its type, and undefined
 * means that the button leads nowhere.
 */
import type { RouteLocationRaw } from 'vue-router'
import { LobbyItemType } from '@/api/enums/casino'
import type { LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { getLobbyLocation } from '@/casino/lobby/navigation/lobbyLocations'
import { getLobbyGroupUrlFromRoute, isLiveEgsRoute, type LobbyRoute } from '@/casino/lobby/navigation/lobbyRoutes'
import type { AppRouter } from '@/routing/AppRouter'
import { resolveRoute } from '@/routing/resolveRoute'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Removes one hash at the very start and no other: '#/promo' becomes '/promo', while '/a#b' stays
 * as it is.
 */
export const dropLeadingHash = (url: string) => url.replace(/^#/, '')

export function getGroupsLocation(route: Pick<LobbyRoute, 'name' | 'meta'>) {
  return { name: isLiveEgsRoute(route) ? CasinoRouteName.CASINO_LIVE_GROUPS : CasinoRouteName.CASINO_GROUPS }
}

/**
 * A route may be absent from the router. Giving undefined then keeps callers from navigating to a
 * name that cannot be resolved.
 */
const ifRegistered = (name: string) => (isRouteRegistered(name) ? { name } : undefined)

/** Where a section's "all" button leads. */
export function getLobbyActionLocation(route: LobbyRoute, item: LobbyItem): RouteLocationRaw | undefined {
  if (item.redirectPath) return dropLeadingHash(item.redirectPath)
  switch (item.typeId) {
    case LobbyItemType.PROMOTIONS:
      return item.url ? dropLeadingHash(item.url) : undefined
    case LobbyItemType.SPORTLINE_TOP_MATCHES:
      return ifRegistered(RouteName.SPORTLINE_TOP_EVENTS)
    case LobbyItemType.BANNERS:
      return ifRegistered(RouteName.PROMOTIONS)
    case LobbyItemType.GROUPS:
      return getGroupsLocation(route)
    case LobbyItemType.GAMES_CATEGORY:
    case LobbyItemType.TOP_WINNERS:
      return getLobbyLocation(route, getLobbyGroupUrlFromRoute(route), item.category.url, item.category.type)
    default:
      return undefined
  }
}

export function getLobbyActionHref(router: AppRouter, item: LobbyItem): string | undefined {
  // A promotion's own url is returned as written, leading hash included, and does not go through
  // the router.
  if (item.typeId === LobbyItemType.PROMOTIONS && !item.redirectPath) return item.url ?? undefined
  // The current route is read at the time of the call, since the location of groups and categories
  // depends on it.
  const location = getLobbyActionLocation(router.currentRoute.value, item)
  return location && resolveRoute(router, location)?.href
}
