import type { RouteRecordNameGeneric, Router } from 'vue-router'
import { HomePageType } from '@/api/enums/settings'
import { CustomerRouteAccessRole, isCustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

type AnyRouteName = RouteRecordNameGeneric | null

/** The name of a route as a text; vue-router's own type also allows symbols. */
export function getRouteName(route: { name?: AnyRouteName } | null | undefined): string | undefined {
  return typeof route?.name === 'string' ? route.name : undefined
}

export function isCasinoHomePageType(homePageType: HomePageType | undefined): boolean {
  return homePageType === HomePageType.SLOTS || homePageType === HomePageType.LIVE_GAMES
}

export function isMainCasinoLobbyRouteName(name: AnyRouteName, homePageType: HomePageType | undefined): boolean {
  return name === CasinoRouteName.CASINO_LOBBY || (name === RouteName.HOME && isCasinoHomePageType(homePageType))
}

export function isCasinoLobbyRouteName(name: AnyRouteName, homePageType: HomePageType | undefined): boolean {
  return (
    isMainCasinoLobbyRouteName(name, homePageType) ||
    name === CasinoRouteName.CASINO_LIVE_LOBBY ||
    name === CasinoRouteName.CASINO_MY_GAMES ||
    name === RouteName.QUICK_BETS
  )
}

export function isCasinoGameRouteName(name: AnyRouteName): boolean {
  return name === CasinoRouteName.CASINO_GAME || name === CasinoRouteName.CASINO_LIVE_GAME
}

export function isSearchRouteName(name: AnyRouteName): boolean {
  return name === CasinoRouteName.CASINO_SEARCH || name === RouteName.SEARCH
}

/** Nothing for a route that is open to all, and for a name that is not registered. */
export function getRouteAccessRole(
  router: Pick<Router, 'getRoutes'>,
  name: AnyRouteName,
): CustomerRouteAccessRole | undefined {
  // Not `resolve`, which fails on a route that has required parameters.
  const access = name ? router.getRoutes().find((route) => route.name === name)?.meta.access : undefined
  return isCustomerRouteAccessRole(access) ? access : undefined
}

/** A page for guests only, such as the login: a customer is never sent back to it. */
export function isTransientAuthRoute(router: Pick<Router, 'getRoutes'>, name: AnyRouteName): boolean {
  return getRouteAccessRole(router, name) === CustomerRouteAccessRole.ANONYMOUS
}

export function isRouteAllowed(access: CustomerRouteAccessRole | undefined, isLoggedIn: boolean): boolean {
  return !access || access === (isLoggedIn ? CustomerRouteAccessRole.AUTHORIZED : CustomerRouteAccessRole.ANONYMOUS)
}
