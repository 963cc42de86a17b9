// First, so that the styles of components come after the global ones.
import '@/assets/styles/main.css'
import { createPinia } from 'pinia'
import { type App, createApp } from 'vue'
import { collectActivityEvents } from '@/analytics/activity/collectActivityEvents'
import { scheduleActivityReporterHandover } from '@/analytics/activity/handover'
import { collectDomainTelemetry } from '@/analytics/telemetry/collectDomainTelemetry'
import { initAnalytics } from '@/analytics/initAnalytics'
import { initAnonymousVisitTouchpoint } from '@/analytics/touchpoints/visitTouchpoints'
import { loadSentryWhenIdle, startSentry } from '@/analytics/crash-reporting/crashReporter'
import { startAttribution } from '@/analytics/attribution/startAttribution'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { setupNativeDeepLinkEvents } from '@/native/links/setupNativeDeepLinkEvents'
import { notifyAppReady } from '@/platform/hostGlobals'
import { handleStartAppError } from '@/shell/errors/handleStartAppError'
import { START_STEPS } from '@/shell/modules/featureHooks'
import MainApp from '@/shell/root/MainApp.vue'
import { useFontsStore } from '@/stores/fonts/useFontsStore'
import { type BootPrefetch, bootPrefetch } from '@/stores/boot/bootPrefetch'
import { initLogger } from '@/stores/boot/initLogger'
import { setupDi } from '@/stores/boot/setupDi'
import { onAppMounted } from '@/stores/native/deviceRegistration'
import { afterFirstContent } from '@/stores/navigation/useIsFirstContentShown'
import { useWebsocketSubscriptionsStore } from '@/stores/subscriptions/useWebsocketSubscriptionsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { consumePrefetch, withRefreshedSession } from './consumePrefetch'
import { initPublicAppInterface } from './developer/initPublicAppInterface'
import { installRouter } from './installRouter'
import { configureUiApp, configureUiAppEssentials } from './plugins/configureUiApp'
import { registerHostComponents } from './plugins/registerHostComponents'
import { setupAppBusEvents } from './setupAppBusEvents'
import { setupEmitter } from './setupEmitter'
import { setupWatchers } from './setupWatchers'
import { waitForFirstPage } from './waitForFirstPage'

export interface StartOptions {
  app?: App
  /** The start-up requests, when they were sent before this module had loaded. */
  prefetchProducer?: Promise<BootPrefetch>
}

async function loadStores(app: App, prefetchProducer?: Promise<BootPrefetch>): Promise<void> {
  setupDi(app)
  app.use(createPinia())
  const producer = prefetchProducer ?? bootPrefetch()
  // Both travel beside the start-up requests.
  void loadIcons()
  void useFontsStore().loadFonts()
  // It sends the customer's time zone when the login flag changes, so it must be there before the flag is set.
  useUserStore()
  await consumePrefetch(await withRefreshedSession(producer))
}

function setupServices(app: App): void {
  // Not earlier: the theme store reads the site's default theme once, when it is made.
  configureUiAppEssentials(app)
  setupEmitter()
  setupWatchers()
  configureUiApp(app)
  initLogger()
  void collectDomainTelemetry()
  useWebsocketSubscriptionsStore().init()
  for (const step of START_STEPS) step(app)
}

/** Brings the application up and mounts it. On a failure it shows an error screen, and then rejects. */
export async function startApp({ app = createApp(MainApp), prefetchProducer }: StartOptions = {}): Promise<void> {
  let activityEvents: ReturnType<typeof collectActivityEvents>
  try {
    await loadStores(app, prefetchProducer)
    setupServices(app)

    const router = installRouter(app)
    startSentry()
    setupAppBusEvents(router)
    setupNativeDeepLinkEvents()
    // Only now, when there are listeners for what was queued, such as the link that opened the app.
    useEventsBus().initialize()
    activityEvents = collectActivityEvents()
    await Promise.all([waitForFirstPage(router), initPublicAppInterface(router)])

    initAnalytics()
    initAnonymousVisitTouchpoint()
    registerHostComponents(app)
    app.mount('#app')

    void onAppMounted()
    if (!isPrerendering()) notifyAppReady()
    loadSentryWhenIdle()
    afterFirstContent(() => {
      void startAttribution()
      scheduleActivityReporterHandover(activityEvents)
    })
  } catch (error) {
    activityEvents?.release()
    await handleStartAppError(app, error)
    throw error
  }
}
