/*
 * Routes, prefetch loaders and a page check for router tests. `addSampleRoutes` returns the router
 * it was given, so calls can be chained.
 */
import { expect } from 'vitest'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { PrefetchLoader } from '@/routing/records/routeRecords'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '../eventually'
import { blankPage as component } from './setUpRouter'

/** One route of each sort that the router treats differently. */
export function addSampleRoutes(router: AppRouter): AppRouter {
  for (const name of ['a', 'b', 'c']) router.addModalRoute({ name, path: `/${name}`, component })
  return router
    .addDefaultRoute({ name: 'list', path: '/list', component })
    .addModalRoute({ name: RouteName.LOGIN, path: '/login', component, access: CustomerRouteAccessRole.ANONYMOUS })
    .addProfileRoute({ name: RouteName.PROFILE, path: '/profile', component })
}

export function prefetchWith(prefetch: AbstractPrefetch['prefetch']): PrefetchLoader {
  // Each load yields a new class, in the shape of a lazily imported prefetch.
  return async () =>
    class extends AbstractPrefetch {
      /**
       * The right-hand side is the outer function's parameter, not the field itself.
       */
      prefetch = prefetch
    }
}

/** Waits until both the router and the address bar show the full path. */
export function expectPage(router: AppRouter, fullPath: string): Promise<void> {
  // Both are compared in one assertion, since they may change at different moments: "/list" passes
  // only once the hash is "#/list" as well.
  return eventually(() =>
    expect([router.currentRoute.value.fullPath, location.hash]).toEqual([fullPath, `#${fullPath}`]),
  )
}
