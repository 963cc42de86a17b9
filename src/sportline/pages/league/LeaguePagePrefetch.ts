/*
 * Prepares the league page before its route is entered. The address is checked first, then the
 * identifier and the filter go to the stores, and the load is awaited. Only then can it be told
 * whether the league is gone or its address needs correcting, and the answer is a redirect in
 * either case.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { isValidSportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { RedirectTarget } from '@/sportline/pages/addresses/useRedirectBySportsTree'
import { useSportlineBreadcrumbsStore } from '@/sportline/pages/breadcrumbs/useSportlineBreadcrumbsStore'
import {
  loadCatalogPage,
  resolveCorrectedAddress,
  resolveTreeRedirect,
  takeCarriedFilter,
} from '@/sportline/pages/catalog-page/catalogPageGuard'
import { useRegionNavigationBackButton } from '@/sportline/pages/region/regionAddress'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLeaguePageStore } from './useLeaguePageStore'

export default class LeaguePagePrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const identifier = getSportlinePageNavigationParameters(to)
    const { leagueId: id } = identifier
    // Returns before a store is touched, so a bad address leaves the league held so far as it was.
    if (!id || !isValidSportEventsPageIdentifier(identifier)) return { name: RouteName.ERROR_NOT_FOUND_404 }

    const store = useLeaguePageStore()
    // The held filter is offered only when the same league opens again: with league 5 held,
    // opening 7 passes undefined. The comparison has to come before the new config is set.
    const filter = takeCarriedFilter(router, to, store.currentLeagueId === id ? store.filter : undefined)
    store.setPageIdentifier(identifier)
    store.setConfigForLeagueLoading({ id, filter })
    useSportlineBreadcrumbsStore().setPageIdentifier(identifier)
    useRegionNavigationBackButton().activateBackButton(identifier)

    await loadCatalogPage(store)
    if (store.isGone) return resolveTreeRedirect(router, to, [RedirectTarget.Region, RedirectTarget.Sport])

    const corrected = resolveCorrectedAddress(router, to, store.league?.navigationParameters)
    // An address that is about to be corrected is not remembered.
    if (!corrected) useSportlinePersistLocation().setPersistLocation('sports', identifier, 'league')
    return corrected
  }
}
