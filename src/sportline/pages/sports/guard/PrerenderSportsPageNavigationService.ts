/*
 * Prepares the sports page for prerendering. It loads from scratch on each prefetch, fails loudly
 * when the tree cannot be loaded, and then redirects if the selected tab or sport has nothing to
 * show.
 */
import type { RouteLocationNormalized } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { BaseSportsPageNavigationService, type Redirect } from './BaseSportsPageNavigationService'

/** Keeps pages without content out of the search engines. */
export function usePrerenderSportsPageNavigation({ router, to }: { router: AppRouter; to: RouteLocationNormalized }) {
  const store = useSportlineSportsStore()

  async function proceedRedirects(): Promise<Redirect> {
    // Lets the rest of the load that has just ended reach the store.
    await Promise.resolve()
    // Handled apart from the sports, because the highest odds tab is a custom filter and must not
    // be tested as a missing sport.
    if (store.isZeroMarginEventsTabSelected) {
      return store.isZeroMarginEventsTabAvailable ? undefined : router.resolve302location({ name: RouteName.HOME })
    }
    // An address without a family is the plain sports page and goes on. With a family but no
    // matching element, the answer is a temporary redirect.
    const isSportMissing = !store.actualSportElement && !!getSportlinePageNavigationParameters(to).sportFamily
    return isSportMissing ? router.resolve302location(resolveSportsPageLink()) : undefined
  }

  return { proceedRedirects }
}

export class PrerenderSportsPageNavigationService extends BaseSportsPageNavigationService {
  override async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<Redirect> {
    const redirect = await super.prefetch(router, to)
    if (redirect) return redirect
    await this.loadFromScratch(this.getDateTimeFilter(to))
    // The failure is read from the store because loadFromScratch does not await the requests
    // themselves. Throwing here keeps an empty page from passing as a finished one.
    if (this.store.hasFailed) throw new Error('The sports tree could not be loaded')
    return usePrerenderSportsPageNavigation({ router, to }).proceedRedirects()
  }
}
