/*
 * Holds what the default and the prerender guard share. `prefetch` checks the address and points
 * the stores at its event, and has to run before any request that relies on the page identifier.
 * `getRedirectLocation` comes later, once the event may be loaded, and compares the address with
 * the event's own. Neither navigates: both hand a location back to the caller.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { isString } from '@/kernel/guards/guards'
import type { AppRouter } from '@/routing/AppRouter'
import type { SportEventNavigationParameters } from '@/sportline/data/model/navigationParameters'
import {
  isValidSportEventsPageIdentifier,
  type SportEventsPageIdentifier,
} from '@/sportline/data/model/pageIdentifierGuards'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import type { BehaviourHandlers } from '@/sportline/event-details/store/requestBehaviours'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { RedirectTarget } from '@/sportline/pages/addresses/useRedirectBySportsTree'
import { useSportlineBreadcrumbsStore } from '@/sportline/pages/breadcrumbs/useSportlineBreadcrumbsStore'
import { resolveSportEventsDetailsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useIsDevIP } from '@/stores/root/useIsDevIP'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface GuardOptions {
  /** Each runs after the guard's own reaction. */
  onInitBehaviours?: BehaviourHandlers
}

/**
 * The pages that may stand in for an event that is gone. Both guards pass this same list, so a
 * running client and a prerendered page choose among the same targets.
 */
export const EVENT_DETAILS_REDIRECT_TARGETS = [RedirectTarget.League, RedirectTarget.Region, RedirectTarget.Sport]

/**
 * Compares only the names. The id is left out because the caller has already matched it.
 */
function isCorrectSportEventDetailsNavigationParameters(
  address: SportEventsPageIdentifier,
  own: SportEventNavigationParameters,
): boolean {
  return (
    address.sportFamily === own.sportFamily &&
    address.regionUrlName === own.regionUrlName &&
    address.leagueUrlName === own.leagueUrlName &&
    address.sportEventUrlName === own.urlName
  )
}

export function useBaseSportEventDetailsPageNavigationGuard() {
  const store = useSportlineEventDetailsStore()
  const statistics = useSportlineEventStatisticStore()
  const { isDevIP } = useIsDevIP()

  /** Tells the stores which event the page is about. */
  function prefetch(_router: AppRouter, to: RouteLocationNormalized): RouteLocationRaw | undefined {
    const address = getSportlinePageNavigationParameters(to)
    // Comes before the stores are touched, so a refused address leaves them on the event they had.
    if (!isValidSportEventsPageIdentifier(address)) return { name: RouteName.ERROR_NOT_FOUND_404 }

    const { statisticId } = to.query
    // The statistic id from the query counts only for a developer's IP and only as a single
    // string. A repeated parameter arrives as an array and is dropped.
    const identifier = { ...address, statisticId: isDevIP.value && isString(statisticId) ? statisticId : undefined }
    store.setPageIdentifier(identifier)
    statistics.setPageIdentifier(identifier)
    useSportlineBreadcrumbsStore().setPageIdentifier(identifier)
    // Not awaited, so the widgets' configuration does not hold the navigation up.
    void useSportlineWidgetsStore().fetchSportlineConfigs()
    return undefined
  }

  /** The event's own address, when `to` has its id but other names. */
  function getRedirectLocation(router: AppRouter, to: RouteLocationNormalized): RouteLocationRaw | null {
    const own = store.sportEventDetails?.navigationParameters
    const address = getSportlinePageNavigationParameters(to)
    // The store may be empty or hold another event: with event 7 loaded and an address for 8, the
    // names would differ for no good reason, so the ids must match first.
    if (!own || address.sportEventId !== own.id) return null
    if (isCorrectSportEventDetailsNavigationParameters(address, own)) return null
    return router.resolve301location(resolveSportEventsDetailsPageLink(own))
  }

  return { prefetch, getRedirectLocation }
}
