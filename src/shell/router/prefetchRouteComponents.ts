import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import { getRouteName } from '@/routing/routePredicates'

/** Runs the destination's prefetcher, if it has one. */
export async function prefetchRouteComponents(
  to: RouteLocationNormalized,
  from: RouteLocationNormalized,
  router: AppRouter,
): Promise<PrefetchResult> {
  if (!to.meta.prefetch) return undefined

  const componentName = `prefetch:${getRouteName(to) ?? 'unknown'}`
  const Prefetch = await importComponent(to.meta.prefetch, { componentName })
  const prefetcher = new Prefetch()
  if (!(prefetcher instanceof AbstractPrefetch))
    throw new TypeError('Imported prefetch is not of AbstractPrefetch class')
  return prefetcher.prefetch(router, to, from)
}
