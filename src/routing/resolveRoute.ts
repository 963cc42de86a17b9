import type { RouteLocationRaw, RouteLocationResolved, Router } from 'vue-router'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'

/** Null, with a line in the log, for a location that the router refuses. */
export function resolveRoute(
  router: Pick<Router, 'resolve'>,
  location: RouteLocationRaw,
): RouteLocationResolved | null {
  try {
    return router.resolve(location)
  } catch (error) {
    logger.error(`Unable to resolve route=${Json.stringify(location)}`, error)
    return null
  }
}
