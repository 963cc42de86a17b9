/*
 * Connects the stores and the router to the analytics event bus at start-up. One part keeps the
 * domain and the retention id current in the common data. The other reacts when a counter's id
 * appears in the config: it announces the parent domain, sends the first page visit, and holds the
 * counter's init event back until the largest paint is over and the page is public. A logout hook
 * removes the customer's entries.
 */
import { watch } from 'vue'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getLocationHost } from '@/kernel/environment/environment'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { isSensitiveAnalyticsUrl } from '@/kernel/url/analyticsMasking'
import { noop } from '@/kernel/values/functions'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { waitForLCP } from './counters/waitForLCP'
import { findRetentionId } from './service/useAnalyticsCommonData'
import { useAnalyticsConfigStore } from './service/useAnalyticsConfigStore'
import { emitFirstPageVisit } from './service/useAnalyticsEventSubscriptions'
import { dropCustomerEntries } from './service/dataLayer'

const debug = getDebugLogger('analytics:init')

function followCommonData(): void {
  const root = useRootStore()
  const routerStore = useRouterStore()
  const data = useAnalyticsCommonDataStore()

  watch(
    () => root.mainDomain,
    (domain) => data.setMainDomain(domain || getLocationHost()),
    { immediate: true },
  )
  watch(
    () => root.retentionId,
    (id) => data.setRetentionId(id),
    { immediate: true },
  )
  // Runs after the watcher above, so at start an id in the address wins over the stored one. An
  // address without an id changes nothing, and so the id outlasts further navigation.
  watch(
    () => routerStore.currentRouteFullUrl,
    (url) => {
      const id = findRetentionId(url)
      if (id) data.setRetentionId(id)
    },
    { immediate: true },
  )
}

function followCounters(): void {
  const bus = useEventsBus()
  const config = useAnalyticsConfigStore()
  const data = useAnalyticsCommonDataStore()
  const routerStore = useRouterStore()
  const modals = useDesktopModalStore()
  const { awaitCondition } = useAwaitConditionQueue({
    value: () => modals.isDirectModalNavigationPending,
    condition: (isPending) => !isPending,
    source: 'initAnalytics: direct-link modal navigation to settle',
  })

  /** A direct link to a modal page passes through another page first, which must not count as the visit. */
  function afterModalNavigation(action: () => void) {
    // A failed wait is swallowed and the action still runs, so an unsettled modal navigation
    // cannot suppress the visit or the counter for good. With nothing pending the action runs at
    // once, in the same call.
    if (modals.isDirectModalNavigationPending) void awaitCondition().catch(noop).then(action)
    else action()
  }

  /** An outside script reads the address by itself, so none starts on a page whose address holds a secret. */
  function startOnPublicPage(start: () => void) {
    afterModalNavigation(() => {
      const isSecret = () => isSensitiveAnalyticsUrl(routerStore.currentRouteFullUrl)
      // Goes back through the whole check when the address turns public, because a modal
      // navigation may be pending by then. Moving from one secret page to another leaves the value
      // true and does not trigger it.
      if (isSecret()) return void watch(isSecret, () => startOnPublicPage(start), { once: true })
      // Stored before the start, so that whatever the init event sets off can read the page that
      // is now open.
      data.setCurrentFullUrl(routerStore.currentRouteFullUrl)
      data.setCurrentRouteName(routerStore.currentRouteName)
      start()
    })
  }

  // Runs for each of the two counters. The visit waits for the modal navigation alone, the script
  // for the paint as well.
  function onCounterNamed(start: () => void) {
    bus.emit(AnalyticsBusEvent.ANALYTICS_COMMON_EVENT, { analyticsEvent: CommonEvent.PARENT_DOMAIN })
    afterModalNavigation(emitFirstPageVisit)
    waitForLCP(() => startOnPublicPage(start))
  }

  function startWebCounter() {
    // Read again here, because the config may have changed during the waits.
    if (!config.yandexMetrikaConfig) return
    debug('emitting yandex analytics init event', config.yandexMetrikaConfig)
    bus.emit(AnalyticsBusEvent.ANALYTICS_YANDEX_INIT, { config: config.yandexMetrikaConfig })
  }

  function startTagManager() {
    if (!config.googleCounterId) return
    debug('emitting google analytics init event')
    bus.emit(AnalyticsBusEvent.ANALYTICS_GOOGLE_INIT, { counterId: config.googleCounterId })
  }

  // Watches the id and not the whole config, so a change to another setting does not start the
  // counter again. An id of 0 would count as named here, whereas the tag manager below needs a
  // truthy id.
  watch(
    () => config.yandexMetrikaConfig?.counterId,
    (id) => id !== undefined && onCounterNamed(startWebCounter),
    { immediate: true },
  )
  watch(
    () => config.googleCounterId,
    (id) => id && onCounterNamed(startTagManager),
    { immediate: true },
  )
}

/** Start-up calls this once, when the router is ready. The counters' scripts load later, after the first paint. */
export function initAnalytics(): void {
  // Leaves before any watcher or logout hook is registered.
  if (isPrerendering()) return
  followCommonData()
  followCounters()
  onLogout(dropCustomerEntries)
}
