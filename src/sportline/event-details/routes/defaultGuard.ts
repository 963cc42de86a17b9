/*
 * Guards the event page in a running client. `prefetch` points the stores at the event, arms the
 * reactions to its first answers and starts the requests without waiting for them. From then on
 * several tasks run beside the navigation, for redirecting, correcting the address and cleaning
 * up, and all of them wait on one shared promise that tells whether the page was reached.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { isLiveSportlineEvent } from '@/sportline/data/model/sportEvent'
import { clearDataOnLeavingPage } from '@/sportline/event-details/store/clearDataOnLeavingPage'
import { GetEventSubscriptionAction as Action } from '@/sportline/event-details/store/requestBehaviours'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { RedirectTarget, useRedirectBySportsTree } from '@/sportline/pages/addresses/useRedirectBySportsTree'
import { resolveLeaguePageLink, resolveLivePageLink } from '@/sportline/presentation/links/pageLinks'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  EVENT_DETAILS_REDIRECT_TARGETS,
  type GuardOptions,
  useBaseSportEventDetailsPageNavigationGuard,
} from './baseGuard'

export function useSportEventDetailsNavigationBackButton() {
  const store = useSportlineEventDetailsStore()
  const backButton = useNavigationBackButtonStore()

  // Handed over as a getter, since the event is usually not loaded yet when the button is set up.
  // A live event leads back to its sport's live page, any other to its league, and without an
  // event there is no location.
  function getBackLocation() {
    const event = store.sportEventDetails
    if (!event) return undefined
    return isLiveSportlineEvent(event)
      ? resolveLivePageLink(event.sport.navigationParameters)
      : resolveLeaguePageLink(event.league.navigationParameters)
  }

  return { activateBackButton: () => backButton.setNavigationBackLocationGetter(getBackLocation) }
}

/** Resolves when the navigation has ended, with whether it reached its page. */
function awaitArrival(router: AppRouter, to: RouteLocationNormalized): Promise<boolean> {
  return new Promise((resolve) => {
    const stop = router.afterEach((ended, _from, failure) => {
      // The failure of another navigation says nothing about this one, so the listener stays. A
      // success elsewhere does end the wait, with false: if `to` is A and the router arrives at B,
      // A was not reached.
      if (failure && ended !== to) return
      stop()
      resolve(!failure && ended === to)
    })
  })
}

/** Opens the page at once, and reacts to the event's first answers as they come. */
export function useDefaultSportEventDetailsPageNavigationGuard({ onInitBehaviours = {} }: GuardOptions = {}) {
  const store = useSportlineEventDetailsStore()
  const base = useBaseSportEventDetailsPageNavigationGuard()
  const { activateBackButton } = useSportEventDetailsNavigationBackButton()

  function armFirstLoad(router: AppRouter, eventId: string, arrival: Promise<boolean>): void {
    store.createOnInitBehaviour(eventId, {
      ...onInitBehaviours,
      // Stands after the spread, so it replaces the caller's handler for the same action. That one
      // runs in `finally`, thus also after a redirect that failed, but not when the page was never
      // reached.
      async [Action.Redirect]() {
        if (!(await arrival)) return
        await useRedirectBySportsTree({
          router,
          code: 301,
          allowedTargets: EVENT_DETAILS_REDIRECT_TARGETS,
          canShowRedirectedInfoTargets: [RedirectTarget.League],
        })
          .make()
          .finally(onInitBehaviours[Action.Redirect])
      },
      // The visit is reported first; the caller's handler waits for that.
      async [Action.Finish]() {
        await store.sendVisitPageAnalytics()
        return onInitBehaviours[Action.Finish]?.()
      },
    })
  }

  async function correctAddress(router: AppRouter, to: RouteLocationNormalized, arrival: Promise<boolean>) {
    // Both must hold: the store became ready while still on this page, and the navigation arrived.
    // Only then can the address in the browser be compared with the event's own.
    if (!(await store.whileOnPage(store.awaitStateIsReady())) || !(await arrival)) return
    const location = base.getRedirectLocation(router, to)
    // In place of the stale address, or going back would bounce forward again.
    if (location && router.currentRoute.value.path === to.path) await router.replace(location)
  }

  /** A page that never opened is never unmounted either, and its event would be polled for good. */
  async function clearWhenAbandoned(router: AppRouter, arrival: Promise<boolean>): Promise<void> {
    // Taken before the first await, while the store still has the identifier that this prefetch
    // has just set.
    const { pageIdentifier } = store
    // A changed identifier means the store has since been pointed elsewhere, and its data is no
    // longer this navigation's to clear.
    if ((await arrival) || store.pageIdentifier !== pageIdentifier) return
    if (router.currentRoute.value.name !== RouteName.SPORT_EVENT_DETAILS) clearDataOnLeavingPage()
  }

  function prefetch(router: AppRouter, to: RouteLocationNormalized): RouteLocationRaw | undefined {
    // Has to come first: it sets the identifier from which the event's id is read below.
    const refusal = base.prefetch(router, to)
    if (refusal) return refusal
    activateBackButton()

    const eventId = store.pageIdentifier.sportEventId
    if (eventId) {
      // An answer may come before the page's code does, and a redirect then would take the place of the page being left.
      const arrival = awaitArrival(router, to)
      // Armed before the requests start, so that the first answer finds its handlers in place.
      armFirstLoad(router, eventId, arrival)
      void correctAddress(router, to, arrival)
      void clearWhenAbandoned(router, arrival)
    }
    // Not awaited, so the page opens while its data is still on the way.
    void store.initialRequests()
    return undefined
  }

  return { prefetch }
}
