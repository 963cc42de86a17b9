/*
 * Redirects a navigation whose query lacks a carried parameter or holds another value for it.
 */
import type { AppRouter } from '@/routing/AppRouter'
import { getCarriedParameters } from '@/routing/carriedParameters'
import { useRootStore } from '@/stores/root/useRootStore'

/** Adds to an address what all of them carry. */
export function createQueryNavigationGuard(router: AppRouter): void {
  const root = useRootStore()

  router.beforeEach(({ name, params, query, hash }, from) => {
    if (from.name && root.isDirectLink) root.setDirectLinkState(false)

    const carried = getCarriedParameters()
    // The redirect passes this guard again, and this exit ends the loop once the carried values,
    // which win below, are in place.
    if (Object.entries(carried).every(([key, value]) => query[key] === value)) return undefined
    return router.next({ name, params, hash, query: { ...query, ...carried } })
  })
}
