import { CasinoRouteName, PromoRouteName, RouteName, SportlineRouteName } from './routeNames'

export function createGuard<Name extends string>(table: Readonly<Record<string, Name>>) {
  const names = new Set<unknown>(Object.values(table))
  return (value: unknown): value is Name => names.has(value)
}

export const isPromoRouteName = /* @__PURE__ */ createGuard(PromoRouteName)
export const isCasinoRouteName = /* @__PURE__ */ createGuard(CasinoRouteName)
export const isSportlineRouteName = /* @__PURE__ */ createGuard(SportlineRouteName)

/** Whether the page belongs to the casino; the home page does while it is a casino lobby. */
export function isEGSRoute(name: unknown, isCasinoHome: boolean): boolean {
  return isCasinoRouteName(name) || (isCasinoHome && name === RouteName.HOME)
}

/** Whether the page belongs to the sports line; the home page does while it is the sport-line home. */
export function isSportlineRoute(name: unknown, isSportlineHome: boolean): boolean {
  return isSportlineRouteName(name) || (isSportlineHome && name === RouteName.HOME)
}
