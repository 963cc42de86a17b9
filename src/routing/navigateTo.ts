/*
 * Pushes a location, or replaces the current history entry on request.
 */
import type { RouteLocationRaw, Router } from 'vue-router'

export function navigateTo(router: Pick<Router, 'push' | 'replace'>, location: RouteLocationRaw, replace = false) {
  return replace ? router.replace(location) : router.push(location)
}
