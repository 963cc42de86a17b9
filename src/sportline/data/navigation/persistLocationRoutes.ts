/*
 * Lists the routes that have a remembered location, and derives both the type and its guard from
 * that one list.
 */
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The routes whose menu items lead to a remembered location. */
export const SportlinePersistLocationRouteNames = [
  RouteName.HOME,
  RouteName.SPORTLINE_LIVE_EVENTS,
  RouteName.SPORTLINE_PREMATCH_EVENTS,
  RouteName.SPORTLINE_CYBERSPORT,
] as const

export type SportlinePersistLocationRouteName = (typeof SportlinePersistLocationRouteNames)[number]

export function isSportlinePersistLocationRouteName(name: unknown): name is SportlinePersistLocationRouteName {
  // Uses some because includes on this typed list would not accept an unknown value.
  return SportlinePersistLocationRouteNames.some((known) => known === name)
}
