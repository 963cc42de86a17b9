import type { RouteLocationRaw, RouteLocationResolved, RouteParamsRaw, Router } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { resolveRoute } from '@/routing/resolveRoute'
import type { NavigationItem } from './navigationItem'

const skippedItemsKey = defineScoped('navigation/skipped-items', () => new Set<string>())

/** `place` only names the caller in the log. */
export function getNavigationItemRouteLocation(
  { routeName, props }: Pick<NavigationItem, 'routeName' | 'props'>,
  place: string,
): { name?: string; params?: RouteParamsRaw } {
  const text = props?.routeParams
  try {
    if (text) return { name: routeName, params: JSON.parse(text) }
  } catch (error) {
    logger.error(`getNavigationItemRouteLocation at ${place}: wrong routeParams: ${text}`, error)
  }
  return { name: routeName }
}

/** The address that analytics reports for a tap on the item; empty when it has none. */
export function getNavigationItemClickUrl(router: Pick<Router, 'resolve'>, item: NavigationItem): string {
  if (item.url) return item.url
  if (!item.routeName) return ''
  try {
    return router.resolve(getNavigationItemRouteLocation(item, 'analytics')).href
  } catch (error) {
    logger.error(`getNavigationItemClickUrl: failed to resolve route ${item.routeName}`, error)
    return ''
  }
}

/** The server's menus may name routes that this build, or its configuration, does not have. */
export function isUnregisteredNavigationRoute(router: Pick<Router, 'hasRoute'>, location: RouteLocationRaw): boolean {
  const name = typeof location === 'object' && 'name' in location ? location.name : undefined
  return typeof name === 'string' && name !== '' && !router.hasRoute(name)
}

/** Warns once for each place and item. */
export function reportSkippedNavigationItem(place: string, item: Pick<NavigationItem, 'id'>): void {
  const reported = useScoped(skippedItemsKey)
  const key = `${place}:${item.id}`
  if (reported.has(key)) return
  reported.add(key)
  logger.warn('Navigation item skipped, route is not registered', { place, item })
}

/** Null for an item that the menu must leave out. */
export function resolveNavigationRoute(
  router: Pick<Router, 'hasRoute' | 'resolve'>,
  location: RouteLocationRaw,
  place: string,
  item: Pick<NavigationItem, 'id'>,
): RouteLocationResolved | null {
  if (!isUnregisteredNavigationRoute(router, location)) return resolveRoute(router, location)
  reportSkippedNavigationItem(place, item)
  return null
}
