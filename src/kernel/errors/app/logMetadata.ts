import { getLocationOrigin, getLocationPath } from '@/kernel/environment/environment'
import { maskQueryValues } from '@/kernel/logging/maskQueryValues'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export interface RouteSnapshot {
  currentRouteName?: string | symbol | null
  previousRouteName?: string | symbol | null
  fullUrl: string
  path: string
}

export interface RouteLogMetadata {
  currentRoute?: string
  currentRouteFullUrl?: string
  previousRoute?: string
  routePath?: string
}

export interface LocationLogMetadata {
  locationPathname?: string
  locationOrigin?: string
}

const routeReaderKey = defineScoped('errors/route-reader', (): { read?: () => RouteSnapshot } => ({}))

/** The router lies above the kernel, so the shell hands in the way to read it. */
export function setRouteLogReader(read: () => RouteSnapshot): void {
  useScoped(routeReaderKey).read = read
}

/** Empty while the route cannot be read. */
export function getRouteLogMetadata(): RouteLogMetadata {
  try {
    const route = useScoped(routeReaderKey).read?.()
    if (!route) return {}
    return {
      currentRoute: route.currentRouteName?.toString(),
      currentRouteFullUrl: maskQueryValues(route.fullUrl),
      previousRoute: route.previousRouteName?.toString(),
      routePath: route.path,
    }
  } catch {
    return {}
  }
}

/** Empty while the location cannot be read. */
export function getLocationLogMetadata(): LocationLogMetadata {
  try {
    return { locationPathname: maskQueryValues(getLocationPath()), locationOrigin: getLocationOrigin() }
  } catch {
    return {}
  }
}
