import { effectScope, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { useAnalyticsPushState } from '@/stores/analytics/pushState'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { pushDL } from './dataLayer'
import { useAnalyticsCommonData } from './useAnalyticsCommonData'
import { useAnalyticsConfigStore } from './useAnalyticsConfigStore'

const CUSTOMER_ID_WAIT_MS = 3000

/** True for the first caller in this run of the application. */
function claimOnce(event: CommonEvent): boolean {
  const { pushedOnceEvents } = useAnalyticsPushState()
  if (pushedOnceEvents.has(event)) return false
  pushedOnceEvents.add(event)
  return true
}

function hasCounter(): boolean {
  const config = useAnalyticsConfigStore()
  return config.isGoogleAnalyticsEnabled || config.isYandexMetrikaEnabled
}

/** The page that is shown now, and the one before it. */
function describePage() {
  const data = useAnalyticsCommonDataStore()
  return {
    full_url: data.currentFullUrl,
    event_category: data.currentRouteName,
    previous_page_url: data.previousRouteUrl,
    lead_section: data.previousRouteName,
  }
}

function sendPageVisit(page: ReturnType<typeof describePage>): void {
  const state = useAnalyticsPushState()
  const isFirst = !state.isFirstPushDLSent
  state.isFirstPushDLSent = true
  if (!hasCounter()) return

  const { first_theme, ...visit } = useAnalyticsCommonData().pageVisitData.value
  const firstVisitFields = isFirst && { first_theme, previous_page_url: '', lead_section: '' }
  const payload = { ...visit, ...page, event_action: EventActionGoogleAnalytics.PAGE_VISIT, ...firstVisitFields }
  pushDL(CommonEvent.PAGE_VISIT, payload, !isFirst)
}

/** Reports the page that is shown. A customer's visit waits a little for their id. */
export function handlePageVisitEvent(pushOnce = false): void {
  if (pushOnce && !claimOnce(CommonEvent.PAGE_VISIT)) return
  const data = useAnalyticsCommonDataStore()
  // Taken now, for the customer may have gone on to another page before their id comes.
  const page = describePage()
  if (!data.isLoggedIn || data.customerId) return sendPageVisit(page)

  // Detached, so that the wait outlives the component that may have caused it.
  const scope = effectScope(true)
  const timer = Timer.setTimeout(send, CUSTOMER_ID_WAIT_MS)
  scope.run(() => watch(() => data.customerId, send))

  function send() {
    scope.stop()
    Timer.clearTimeout(timer)
    sendPageVisit(page)
  }
}

export function handleParentDomainEvent(): void {
  if (claimOnce(CommonEvent.PARENT_DOMAIN) && hasCounter()) pushDL(CommonEvent.PARENT_DOMAIN, {})
}
