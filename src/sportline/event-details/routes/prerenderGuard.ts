/*
 * Guards the event page while it is prerendered. Unlike the default guard it awaits the requests,
 * because its answer depends on what they brought. With an event or post-match statistics the page
 * is kept, or its address corrected; with neither, the sports tree supplies a page to redirect to.
 * Handlers given by the caller are awaited before the answer is returned.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import type { AppRouter } from '@/routing/AppRouter'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import { GetEventSubscriptionAction as Action } from '@/sportline/event-details/store/requestBehaviours'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { type RedirectTarget, useRedirectBySportsTree } from '@/sportline/pages/addresses/useRedirectBySportsTree'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  EVENT_DETAILS_REDIRECT_TARGETS,
  type GuardOptions,
  useBaseSportEventDetailsPageNavigationGuard,
} from './baseGuard'

/** Permanent only when the sports tree was there to decide by. */
export async function resolvePrerenderRedirectBySportsTree(options: {
  router: AppRouter
  pageIdentifier: SportEventsPageIdentifier
  allowedTargets: readonly RedirectTarget[]
}): Promise<RouteLocationRaw> {
  try {
    const { location, isSportsTreeUnavailable } = await useRedirectBySportsTree(options).resolveRedirectTarget()
    // An unavailable tree gives a 302, as the target was then chosen without full knowledge and
    // may be another one next time. Otherwise the answer is a 301.
    return options.router.resolveRedirectLocation(location, isSportsTreeUnavailable ? 302 : 301)
  } catch (error) {
    logger.error('Failed to resolve a prerender redirect target', error)
    // A failure here still has to give a location, so it ends at the home page, and only
    // temporarily.
    return options.router.resolve302location({ name: RouteName.HOME })
  }
}

/** Waits for the data, and answers with a location where the running client would navigate. */
export function usePrerenderSportEventDetailsPageNavigationGuard({ onInitBehaviours = {} }: GuardOptions = {}) {
  const store = useSportlineEventDetailsStore()
  const statistics = useSportlineEventStatisticStore()
  const base = useBaseSportEventDetailsPageNavigationGuard()

  async function prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<RouteLocationRaw | undefined> {
    const refusal = base.prefetch(router, to)
    if (refusal) return refusal

    const { pageIdentifier } = store
    // No handlers are passed along; the caller's are run by hand below, once the requests are
    // done.
    if (pageIdentifier.sportEventId) store.createOnInitBehaviour(pageIdentifier.sportEventId)
    await store.initialRequests()

    // Statistics alone are enough to keep the page. With no event there is no address to compare
    // with, so `getRedirectLocation` gives null and the answer becomes undefined.
    if (store.sportEventDetails || statistics.hasPostMatchStatistics) {
      await onInitBehaviours[Action.Finish]?.()
      return base.getRedirectLocation(router, to) ?? undefined
    }
    await onInitBehaviours[Action.Redirect]?.()
    const allowedTargets = EVENT_DETAILS_REDIRECT_TARGETS
    return resolvePrerenderRedirectBySportsTree({ router, pageIdentifier, allowedTargets })
  }

  return { prefetch, getIsReadyToDisplay: () => store.isReadyToDisplayContent }
}
