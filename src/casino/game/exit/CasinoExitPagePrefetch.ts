/*
 * Sends the exit route on to the address in its `url` query, or to the root when that is missing,
 * empty or repeated.
 */
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { isString } from '@/kernel/guards/guards'

export default class CasinoExitPagePrefetch extends AbstractPrefetch {
  prefetch(router: AppRouter, { query }: RouteLocationNormalized) {
    const { path, query: targetQuery, hash } = router.resolve(isString(query.url) && query.url ? query.url : '/')
    // Replacing keeps the exit page out of the way of Back.
    return { path, query: targetQuery, hash, replace: true }
  }
}
