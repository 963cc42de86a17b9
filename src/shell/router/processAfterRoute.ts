import type { RouteLocationNormalized } from 'vue-router'
import { getQueryManager } from '@/api/query-parameters/queryManager'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppRouter } from '@/routing/AppRouter'
import { getHistoryPosition, getHistoryState, mergeHistoryState } from '@/routing/history/historyState'
import { isSameRoute } from '@/routing/isSameRoute'
import { getFullUrlFromPath } from '@/routing/routeAddresses'
import { getRouteName } from '@/routing/routePredicates'
import { useRouterStore } from '@/routing/useRouterStore'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { doRootSettingsRequest } from '@/stores/root/doRootSettingsRequest'
import { RouteName } from '@/vocabulary/routes/routeNames'

type Route = RouteLocationNormalized

/** The server learns of an affiliate or marketing link from the headers of a root settings request. */
function reportMarketingParameters(to: Route): void {
  if (to.redirectedFrom && isSameRoute(to.redirectedFrom, to)) return
  const headers = getQueryManager(to.fullPath).getRootHeaderParameters()
  if (Object.keys(headers).length > 0) void doRootSettingsRequest(headers)
}

/** A modal page opened from another shows an arrow, else a cross; a replacement keeps what its entry had. */
function processPhoneHistoryState(to: Route, from: Route, router: AppRouter) {
  const prevMeta = router.isReplaced() ? getHistoryState()?.prevMeta : { isModalRoute: Boolean(from.meta.hasTopBar) }
  const isBackButton = Boolean(prevMeta?.isModalRoute)
  mergeHistoryState({ meta: { isModalRoute: Boolean(to.meta.hasTopBar), isBackButton }, prevMeta })
}

function updateRouterStore(to: Route, router: AppRouter): void {
  const store = useRouterStore()
  const { meta, back } = getHistoryState() ?? {}

  store.setBackButtonInTopBar(Boolean(meta?.isBackButton))
  store.setCurrentRoute(to, router.resolve(to.fullPath).href)
  store.setPreviousRouteUrl(back ?? undefined)
  store.setPreviousRouteName(back ? (getRouteName(router.resolve(back)) ?? RouteName.HOME) : undefined)
}

function handleAnalytics(to: Route, from: Route, router: AppRouter): void {
  const getUrl = ({ fullPath }: Route) => getFullUrlFromPath(router.resolve(fullPath).href)
  const data = useAnalyticsCommonDataStore()
  data.setPreviousRouteName(from.name)
  data.setPreviousRouteUrl(from.name ? getUrl(from) : '')
  data.setCurrentRouteName(to.name)
  data.setCurrentFullUrl(getUrl(to))
  if (!from.name) return
  useEventsBus().emit(AnalyticsBusEvent.ANALYTICS_COMMON_EVENT, { analyticsEvent: 'pageVisit', pushOnce: false })
}

/** Brings the history entry, the router store and the analytics data up to date after a navigation. */
export function processAfterRoute(to: Route, from: Route, router: AppRouter): void {
  const isPopState = router.isPopStateDetected()

  if (from.name && !isPopState) reportMarketingParameters(to)
  // A plain link to a hash also counts as a move of the history, but its entry is new and has no `meta` yet.
  if (!isPopState || router.isReplaced() || !getHistoryState()?.meta) {
    processPhoneHistoryState(to, from, router)
  }
  if (router.doSaveScrollPosition()) to.meta.doSaveScrollPosition = true
  // The steps of frames still lie above an entry that only shows another page, or the same one anew.
  const keptLength = getHistoryPosition() === useRouterStore().getShownPosition() && getHistoryState()?.historyLength
  mergeHistoryState({ historyLength: keptLength || window.history.length })

  router.processAfterEach()
  updateRouterStore(to, router)
  handleAnalytics(to, from, router)
}
