/*
 * Connects a region or league page to the store it is handed, for as long as the page component is
 * active. On setup it registers the list analytics and the SEO values, and activation and
 * deactivation switch the store's background updates on and off. A watcher on the pending
 * navigation compares the id in the address with the id the store holds, and reloads the store
 * when the two have parted.
 */
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { onComponentActivated, onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRoute } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { useProvideListAnalytics } from '@/sportline/pages/blocks/useProvideListAnalytics'
import { useSportlineBreadcrumbsStore } from '@/sportline/pages/breadcrumbs/useSportlineBreadcrumbsStore'
import type { CatalogLoadingConfig } from './useCatalogPageState'

interface CatalogRoutePageOptions {
  store: {
    sport: Sport | null
    region: Region | null
    league?: League | null
    initialRequests(): Promise<void>
    setBackgroundUpdateEnabled(isEnabled: boolean): void
  }
  /**
   * Picks which id of the address counts for this page; it has to be the same kind of id that
   * `getLoadedId` returns, or the comparison in the watcher would never match.
   */
  idName: keyof Pick<SportEventsPageIdentifier, 'regionId' | 'leagueId'>
  getLoadedId: () => string | null
  setConfig: (config: CatalogLoadingConfig) => void
}

/** Ties a region or a league page to its store while it is shown. */
export function useCatalogRoutePage({ store, idName, getLoadedId, setConfig }: CatalogRoutePageOptions): void {
  const route = useAppRoute()
  const routerStore = useRouterStore()

  useProvideListAnalytics(BetAddLabel.LEAGUE_LIST)
  useSeoMetaParameters(() => ({
    sport: store.sport?.name,
    sportFamily: store.sport?.navigationParameters.urlName,
    sportEmoji: store.sport?.representation.emoji,
    region: store.region?.name,
    league: store.league?.name,
  }))
  // Paired with the deactivation below, so that a page that is kept but not shown does not go on
  // polling.
  onComponentActivated(() => store.setBackgroundUpdateEnabled(true))
  onComponentDeactivated(() => store.setBackgroundUpdateEnabled(false))

  // A navigation to another id that was given up has left the store with that id.
  watchWhenActive(
    () => routerStore.nextRouteName,
    (nextRouteName) => {
      const identifier = getSportlinePageNavigationParameters(route)
      const id = identifier[idName]
      // A pending route name means a navigation is still under way, so the store may rightly be
      // ahead of the address. Once it is cleared, the ids are compared: with the address at "a"
      // and the store left at "b", the page goes back to "a"; after a completed navigation both
      // are equal and nothing is loaded twice.
      if (nextRouteName || !id || id === getLoadedId()) return
      useSportlineBreadcrumbsStore().setPageIdentifier(identifier)
      // Must come before the requests, which load whatever id the store holds at that time. No
      // date filter is handed over here.
      setConfig({ id })
      void store.initialRequests()
    },
  )
}
