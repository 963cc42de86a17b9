import { computed, toValue } from 'vue'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { logger } from '@/kernel/logging/logger'
import { SECOND_MS } from '@/kernel/time/durations'
import type { AppRouter, RedirectCode } from '@/routing/AppRouter'
import { getRouteName } from '@/routing/routePredicates'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import {
  resolveLeaguePageLink,
  resolveRegionPageLink,
  resolveSportsPageLink,
  type SportlinePageLink,
} from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getSportlinePageNavigationParameters } from './getSportlinePageNavigationParameters'
import { useSportlineRedirectInfoStore } from './useSportlineRedirectInfoStore'
import { useSportlineTreeElementForPageIdentifier } from './useSportlineTreeElementForPageIdentifier'

export enum RedirectTarget {
  League = 'league',
  Region = 'region',
  Sport = 'sport',
  Home = 'home',
}

interface RedirectOptions {
  router: AppRouter
  code?: RedirectCode
  /** The home page is always allowed. */
  allowedTargets: readonly RedirectTarget[]
  /** The targets whose page tells the customer about the redirect. */
  canShowRedirectedInfoTargets?: readonly RedirectTarget[]
  /** That of the current route unless given. */
  pageIdentifier?: OptionalSource<SportEventsPageIdentifier>
}

interface Destination {
  target: RedirectTarget
  location: SportlinePageLink
}

const REDIRECT_TIMEOUT_MS = 5 * SECOND_MS

/** Leads from a page whose content is gone to the nearest level above it that still has events. */
export function useRedirectBySportsTree({
  router,
  code = 301,
  allowedTargets,
  canShowRedirectedInfoTargets = [],
  pageIdentifier,
}: RedirectOptions) {
  const redirectInfo = useSportlineRedirectInfoStore()
  const tree = useSportlineTreeElementForPageIdentifier({
    pageIdentifier: computed(
      () => toValue(pageIdentifier) ?? getSportlinePageNavigationParameters(router.currentRoute.value),
    ),
  })

  function findDestination(): Destination {
    const { League, Region, Sport, Home } = RedirectTarget
    const [league, region, sport] = [tree.leagueElement.value, tree.regionElement.value, tree.sportElement.value]

    if (league?.counters.total && allowedTargets.includes(League)) {
      return { target: League, location: resolveLeaguePageLink(league.league.navigationParameters) }
    }
    if (region?.counters.total && allowedTargets.includes(Region)) {
      return { target: Region, location: resolveRegionPageLink(region.region.navigationParameters) }
    }
    if (sport?.counters.total && allowedTargets.includes(Sport)) {
      return { target: Sport, location: resolveSportsPageLink(sport.sport.navigationParameters) }
    }
    return { target: Home, location: { name: RouteName.HOME } }
  }

  async function waitForTree(): Promise<void> {
    try {
      await promiseTimeout({ promise: tree.initialRequests(), timeout: REDIRECT_TIMEOUT_MS })
    } catch (error) {
      logger.warn('Sports tree is unavailable while resolving a redirect target', error)
    }
  }

  /** For a guard, which answers with the location itself. */
  async function resolveRedirectTarget(): Promise<Destination & { isSportsTreeUnavailable: boolean }> {
    await waitForTree()
    return { ...findDestination(), isSportsTreeUnavailable: !tree.isLoaded.value }
  }

  /** For the page that is shown. The target takes its place in the history, or going back would bounce forward again. */
  async function redirect(): Promise<void> {
    const { target, location } = findDestination()
    const isExplained = canShowRedirectedInfoTargets.includes(target)
    redirectInfo.setRedirectedFrom((isExplained && getRouteName(router.currentRoute.value)) || null)
    await router.replace(router.resolveRedirectLocation(location, code), { resetScrollPosition: true })
  }

  async function make(): Promise<void> {
    const { path } = router.currentRoute.value
    await waitForTree()
    // The customer may have gone elsewhere meanwhile.
    if (router.currentRoute.value.path === path) await redirect()
  }

  return { make, redirect, resolveRedirectTarget }
}
