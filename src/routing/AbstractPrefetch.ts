import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { AppRouter } from './AppRouter'

/** Nothing or true lets the navigation go on, false stops it, a location redirects it. */
export type PrefetchResult = RouteLocationRaw | boolean | undefined | void

/** Runs before its route is entered. Every navigation gets a new instance. */
export abstract class AbstractPrefetch {
  abstract prefetch(
    router: AppRouter,
    to: RouteLocationNormalized,
    from: RouteLocationNormalized,
  ): PrefetchResult | Promise<PrefetchResult>
}
