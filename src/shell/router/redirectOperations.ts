/*
 * Lets callers redirect with a status code, which a page in the browser cannot send. Outside
 * prerendering the location passes through unchanged and the code has no effect. During
 * prerendering the navigation goes to a special page instead, whose history state holds the real
 * target and the code.
 */
import type { RouteLocationRaw, Router } from 'vue-router'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { AppRouter, PushOptions, RedirectCode } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

const PRERENDER_PARAMETERS: readonly string[] = [
  QueryParameterName.PRERENDER,
  QueryParameterName.PRERENDER_HOST,
  QueryParameterName.PRERENDER_IP,
]

/** Redirects with a status code. `push` is the wrapper's. */
export function createRedirectOperations(router: Router, push: AppRouter['push']) {
  function resolveLocation(location: RouteLocationRaw) {
    const route = router.resolve(location)
    if (!isPrerendering()) return route
    const query = Object.entries(route.query).filter(([key]) => !PRERENDER_PARAMETERS.includes(key))
    // Resolved a second time so that the href, too, is free of the prerender parameters. The path
    // already has its params filled in, so name and params are not needed.
    return router.resolve({ path: route.path, hash: route.hash, query: Object.fromEntries(query) })
  }

  function resolveRedirectLocation(location: RouteLocationRaw, code: RedirectCode): RouteLocationRaw {
    if (!isPrerendering()) return location
    // The target travels in the history state and not in the address, with the code as a string.
    const state = { redirectLocation: resolveLocation(location).href, redirectCode: code === 301 ? '301' : '302' }
    return { name: RouteName.REDIRECT_SEO, state }
  }

  function pushRedirect(location: RouteLocationRaw, code: RedirectCode, options?: PushOptions) {
    return push(resolveRedirectLocation(location, code), options)
  }

  return {
    resolveLocation,
    resolveRedirectLocation,
    pushRedirect,
    resolve301location: (location: RouteLocationRaw) => resolveRedirectLocation(location, 301),
    resolve302location: (location: RouteLocationRaw) => resolveRedirectLocation(location, 302),
    push301: (location: RouteLocationRaw, options?: PushOptions) => pushRedirect(location, 301, options),
    push302: (location: RouteLocationRaw, options?: PushOptions) => pushRedirect(location, 302, options),
  }
}
