/*
 * Wires analytics into the app when the plugin is installed. Clicks and bus events arrive through
 * handlers registered here, while the stores are given their tracking functions as one object.
 */
import type { ObjectPlugin } from 'vue'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { provideStoreAnalytics } from '@/stores/analytics/storeAnalytics'
import { setCollectHandler } from '@/kernel/dom/collectHandler'
import { subscribeToGoogleAnalyticsInitEvent } from './counters/tagManager'
import { subscribeToYandexAnalytics } from './counters/webCounter'
import { pushDL } from './service/dataLayer'
import { clickMap, phoneCall, push } from './service/goals'
import { sendLoginCompletionAnalytics } from './service/sendLoginCompletionAnalytics'
import { useAnalyticsEventSubscriptions } from './service/useAnalyticsEventSubscriptions'

/**
 * Gives $ymUtils a type in component templates; the value itself is set in install.
 */
declare module 'vue' {
  interface ComponentCustomProperties {
    $ymUtils: { phoneCall(): void }
  }
}

/**
 * The import starts with the first deposit or qualified customer to be tracked, and later calls
 * get the module already loaded. If loading fails, the promise of that tracking call rejects.
 */
const loadAttribution = async () => (await import('./attribution/useAppsflyer')).useAppsflyer()

/** Counted clicks are handled when the page is idle, never inside the tap. */
export function registerAnalyticsCollectHandler(): void {
  setCollectHandler((click) => requestIdleCallback(() => clickMap(click)))
}

/** Connects the bus, the click counter and the stores to the feeds. It loads nothing. */
export const AnalyticsPlugin: ObjectPlugin<[]> = {
  install(app) {
    app.config.globalProperties.$ymUtils = { phoneCall }
    useAnalyticsEventSubscriptions()
    subscribeToYandexAnalytics()
    registerAnalyticsCollectHandler()
    subscribeToGoogleAnalyticsInitEvent()
    provideStoreAnalytics({
      push,
      pushDL,
      sendLoginCompletionAnalytics,
      trackDeposit: async (deposit) => (await loadAttribution()).trackDeposit(deposit),
      trackDepositQualified: async (customer) => (await loadAttribution()).trackDepositQualified(customer),
    })
  },
}
