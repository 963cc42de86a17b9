/*
 * Decides what happens when a customer or the prerenderer enters a region address. The service
 * picks one of two guards, which differ just in how they treat a url name ending in a date; other
 * addresses go straight to enterRegion. That function validates the address, fills the region
 * store, waits for the load and then answers with a redirect or lets the page open.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { AbstractPrefetch, PrefetchResult } from '@/routing/AbstractPrefetch'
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
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getIsBrokenUrl, useLoadRegionConfig, useRegionNavigationBackButton } from './regionAddress'
import { useRegionPageStore } from './useRegionPageStore'

type RegionPageGuard = Pick<AbstractPrefetch, 'prefetch'>

/**
 * Works in a fixed order: the store gets its identifier and config before the load, and isGone and
 * region are read after it, since they describe the outcome. A returned location redirects; an
 * empty answer keeps the address.
 */
async function enterRegion(router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
  const identifier = getSportlinePageNavigationParameters(to)
  // Checked before any store is touched, so an invalid address leaves the region shown earlier as
  // it was.
  if (!isValidSportEventsPageIdentifier(identifier)) return { name: RouteName.ERROR_NOT_FOUND_404 }

  const store = useRegionPageStore()
  // Has to be read before setConfigForRegionLoading replaces the config. The store's own filter is
  // passed on just when the same region is entered again, so the filter of one region does not
  // leak into another.
  const isSameRegion = store.currentRegionLoadingConfigId === identifier.regionId
  const filter = takeCarriedFilter(router, to, isSameRegion ? store.filter : undefined)
  store.setPageIdentifier(identifier)
  store.setConfigForRegionLoading(
    useLoadRegionConfig({ to, sportlineNavigationBetweenPagesFilter: filter }).regionConfig.value,
  )
  useSportlineBreadcrumbsStore().setPageIdentifier(identifier)
  useRegionNavigationBackButton().activateBackButton(identifier)

  await loadCatalogPage(store)
  if (store.isGone) return resolveTreeRedirect(router, to, [RedirectTarget.Sport])

  // The address is compared with the parameters of the loaded region, so this cannot run before
  // the load. A location is remembered just when no correction is needed, which keeps a wrong
  // address from being stored.
  const corrected = resolveCorrectedAddress(router, to, store.region?.navigationParameters)
  if (!corrected) useSportlinePersistLocation().setPersistLocation('sports', identifier, 'region')
  return corrected
}

export function useDefaultSportEventsRegionPageNavigationGuard(): RegionPageGuard {
  return {
    async prefetch(router, to) {
      if (!getIsBrokenUrl(to)) return enterRegion(router, to)
      // The tree is asked where the address should lead. If the answer has the path the customer
      // is already on, redirecting would lead back to the same page, so the region is loaded as
      // usual.
      const location = await resolveTreeRedirect(router, to, [RedirectTarget.Region])
      // A region may really be named after a date.
      return router.resolve(location).path === to.path ? enterRegion(router, to) : location
    },
  }
}

/**
 * Sends a dated url name to the home page with a 301 and does not consult the tree, unlike the
 * default guard.
 */
export function usePrerenderSportEventsRegionPageNavigationGuard(): RegionPageGuard {
  return {
    prefetch: (router, to) =>
      getIsBrokenUrl(to) ? router.resolve301location({ name: RouteName.HOME }) : enterRegion(router, to),
  }
}

/**
 * The choice is made when the scoped value is created, not on each navigation.
 */
export const regionPageNavigationServiceKey = defineScoped('sportline/region-page-navigation', () =>
  isPrerendering()
    ? usePrerenderSportEventsRegionPageNavigationGuard()
    : useDefaultSportEventsRegionPageNavigationGuard(),
)

export function useSportlineRegionPageNavigationService(): RegionPageGuard {
  return useScoped(regionPageNavigationServiceKey)
}
