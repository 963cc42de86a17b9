/*
 * Binds the league store to its route and tells the page whether it was reached by a redirect from
 * a missing event. The redirect information lives in a store of its own, and this code clears it
 * once the visit or the league is over.
 */
import { computed } from 'vue'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useKeepAlive } from '@/routing/useKeepAlive'
import { useSportlineRedirectInfoStore } from '@/sportline/pages/addresses/useSportlineRedirectInfoStore'
import { useCatalogRoutePage } from '@/sportline/pages/catalog-page/useCatalogRoutePage'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLeaguePageStore } from './useLeaguePageStore'

export function useLeagueRoutePage() {
  const store = useLeaguePageStore()
  const redirectInfo = useSportlineRedirectInfoStore()

  useKeepAlive([
    RouteName.SPORT_LEAGUE,
    RouteName.SPORTLINE_TOP_LEAGUE,
    RouteName.SPORTLINE_LIVE_LEAGUE,
    RouteName.SPORT_EVENT_DETAILS,
  ])
  useCatalogRoutePage({
    store,
    idName: 'leagueId',
    // A getter, so that the id is read when it is needed and not fixed at set-up.
    getLoadedId: () => store.currentLeagueId,
    setConfig: store.setConfigForLeagueLoading,
  })

  // The notice is for the league that the redirect has led to, and for one visit.
  const dropNotice = () => redirectInfo.setRedirectedFrom(null)
  // A kept page is deactivated rather than unmounted, so the notice has to be dropped here.
  onComponentDeactivated(dropNotice)
  watchWhenActive(() => store.currentLeagueId, dropNotice)

  return { store, isEventNotFound: computed(() => redirectInfo.redirectedFrom === RouteName.SPORT_EVENT_DETAILS) }
}
