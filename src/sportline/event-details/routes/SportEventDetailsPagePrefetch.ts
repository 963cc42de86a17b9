/*
 * Chooses how an event page is prepared before it opens: the prerender guard waits for the data,
 * the default one lets the page open at once. The choice is made anew on each prefetch, and the
 * chosen guard's answer is returned unchanged.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useDefaultSportEventDetailsPageNavigationGuard } from './defaultGuard'
import { usePrerenderSportEventDetailsPageNavigationGuard } from './prerenderGuard'

export default class SportEventDetailsPagePrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const guard = isPrerendering()
      ? usePrerenderSportEventDetailsPageNavigationGuard()
      : useDefaultSportEventDetailsPageNavigationGuard()
    return guard.prefetch(router, to)
  }
}
