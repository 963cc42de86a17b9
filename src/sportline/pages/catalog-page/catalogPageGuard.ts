import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import type { AppRouter } from '@/routing/AppRouter'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { useSportlineNavigationStore } from '@/sportline/data/navigation/useSportlineNavigationStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { type RedirectTarget, useRedirectBySportsTree } from '@/sportline/pages/addresses/useRedirectBySportsTree'

// The steps that the guards of the region and league pages share. They answer with their redirects and never push them,
// so the router drops one that comes after the visitor has gone elsewhere.

interface LoadablePage {
  isReady: boolean
  initialRequests(): Promise<void>
  syncBackgroundRequests(): unknown
  awaitStateIsLoaded(): Promise<unknown>
}

/** A load that takes too long does not hold the navigation up: the page shows its own waiting. */
export async function loadCatalogPage(page: LoadablePage): Promise<void> {
  if (page.isReady) return void page.syncBackgroundRequests()
  void page.initialRequests()
  await page.awaitStateIsLoaded().catch((error: unknown) => logger.warn('A page of the line opens unloaded', error))
}

/** Takes the filter that the page before has left. Coming back to a page, or being redirected to it, keeps its own. */
export function takeCarriedFilter(
  router: AppRouter,
  to: RouteLocationNormalized,
  ownFilter?: SportDateTimeFilter,
): SportDateTimeFilter | undefined {
  const navigation = useSportlineNavigationStore()
  const carried = navigation.sportlineNavigationBetweenPagesFilter
  navigation.setSportlineNavigationBetweenPagesFilter(null)
  return carried ?? (router.isPopStateDetected() || to.redirectedFrom ? ownFilter : undefined)
}

export async function resolveTreeRedirect(
  router: AppRouter,
  to: RouteLocationNormalized,
  allowedTargets: readonly RedirectTarget[],
): Promise<RouteLocationRaw> {
  const pageIdentifier = getSportlinePageNavigationParameters(to)
  const redirect = useRedirectBySportsTree({ router, allowedTargets, pageIdentifier })
  const { location, isSportsTreeUnavailable } = await redirect.resolveRedirectTarget()
  // Without the tree nobody can say that the content has moved for good.
  return router.resolveRedirectLocation(location, isSportsTreeUnavailable ? 302 : 301)
}

/** The same route under the names that the line gives its record; nothing when the address has them already. */
export function resolveCorrectedAddress(
  router: AppRouter,
  to: RouteLocationNormalized,
  parameters: object | undefined,
): RouteLocationRaw | undefined {
  const entries: [string, string][] = Object.entries(parameters ?? {})
  if (entries.every(([name, value]) => !value || to.params[name] === value)) return undefined
  const params = { ...to.params, ...Object.fromEntries(entries.filter(([, value]) => value)) }
  return router.resolve301location({ name: to.name, params, query: to.query })
}
