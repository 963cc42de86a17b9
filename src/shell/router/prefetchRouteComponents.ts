import type { RouteLocationNormalized } from 'vue-router'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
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
  try {
    return await prefetcher.prefetch(router, to, from)
  } catch (error) {
    // It opens no dialog, for the sake of polls. Whoever waits for a page must hear why it does not come.
    throw error instanceof UnreadableAnswerError ? new AbstractError({ cause: error }) : error
  }
}
