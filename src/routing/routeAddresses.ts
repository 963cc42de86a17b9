/*
 * Turns route locations and bare paths into addresses under the application's own origin.
 */
import type { RouteLocationRaw, Router } from 'vue-router'
import { getLocationOrigin } from '@/kernel/environment/environment'

export interface RouteHref {
  relative: string
  absolute: string
}

export function createGetHref(router: Pick<Router, 'resolve'>): (location: RouteLocationRaw) => RouteHref {
  return (location) => {
    const { href } = router.resolve(location)
    return { relative: href, absolute: getLocationOrigin() + href }
  }
}

export function getFullUrlFromPath(path: string): string {
  // An empty path and a full http(s) address come back unchanged; `sport` and `/sport` both give
  // the origin plus `/sport`.
  if (!path || /^https?:\/\//.test(path)) return path
  return `${getLocationOrigin()}${path.startsWith('/') ? '' : '/'}${path}`
}
