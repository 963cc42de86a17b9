import { getLocationPath, getQueryParams } from '@/kernel/environment/environment'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import {
  extractMarketingTouchpointParams,
  queryContainsRequiredMarketingTouchpointParam,
  type TouchpointParams,
  type TouchpointQuery,
} from './marketingParameters'
import { useWebAnalytics, WebAnalyticsEvent } from './WebAnalyticsService'

export const SESSION_VISIT_TOUCHPOINT_SENT_KEY = 'touchpoint-visit-session-sent'

export function sendVisitTouchpoint(path: string, params: TouchpointParams): void {
  if (!isPrerendering()) useWebAnalytics().send(WebAnalyticsEvent.TOUCHPOINT_VISIT, path, params)
}

/** Reports a page that was reached through a marketing link. */
export function sendNavigationTouchpoint({ path, query }: { path: string; query: TouchpointQuery }): void {
  if (useSiteConfigStore().touchpointVisitEnabled && queryContainsRequiredMarketingTouchpointParam(query)) {
    sendVisitTouchpoint(path, extractMarketingTouchpointParams(query))
  }
}

/** Reports the first visit of a browser session, unless a marketing link makes the router report it. */
export function initAnonymousVisitTouchpoint(): void {
  if (isPrerendering() || !useSiteConfigStore().touchpointVisitEnabled) return
  const storage = useSessionStorageManager()
  if (storage.getItem(SESSION_VISIT_TOUCHPOINT_SENT_KEY)) return
  storage.setItem(SESSION_VISIT_TOUCHPOINT_SENT_KEY, '1')

  const query = getQueryParams()
  if (queryContainsRequiredMarketingTouchpointParam(query)) return
  const { qtag } = useRootStore()
  // Only the route's path: the location also holds the start query, which may carry a token.
  const path = getLocationPath().split('#')[1] || '/'
  sendVisitTouchpoint(path, { ...extractMarketingTouchpointParams(query), ...(qtag && { qtag }) })
}
