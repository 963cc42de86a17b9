// First, so that the styles of components come after the global ones.
import '@/assets/styles/main.css'
import { createPinia } from 'pinia'
import { type App, createApp, watch } from 'vue'
import { collectActivityEvents } from '@/analytics/activity/collectActivityEvents'
import { collectDomainTelemetry } from '@/analytics/telemetry/collectDomainTelemetry'
import { initAnalytics } from '@/analytics/initAnalytics'
import { initAnonymousVisitTouchpoint } from '@/analytics/touchpoints/visitTouchpoints'
import { loadSentryWhenIdle, startSentry } from '@/analytics/crash-reporting/crashReporter'
import { useRestClient } from '@/api/connection/apiClients'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setChunkTextsWait } from '@/kernel/chunks/prepareChunk'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { startAppErrorHandlerKey } from '@/kernel/errors/startAppErrorHandlerKey'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { noop } from '@/kernel/values/functions'
import { notifyAppReady } from '@/platform/hostGlobals'
import { importComponent } from '@/routing/lazy/importComponent'
import { loadCustomerChunk } from '@/shell/controllers/useAppController'
import { handleStartAppError } from '@/shell/errors/handleStartAppError'
import { START_STEPS } from '@/shell/modules/featureHooks'
import MainApp from '@/shell/root/MainApp.vue'
import { useFontsStore } from '@/stores/fonts/useFontsStore'
import { useLaterTexts } from '@/stores/i18n/laterTexts'
import { askForStart, type BootPrefetch, bootPrefetch } from '@/stores/boot/bootPrefetch'
import { initLogger } from '@/stores/boot/initLogger'
import { setupDi } from '@/stores/boot/setupDi'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { inSpareTime } from '@/stores/first-content/spareTime'
import { afterFirstContent, useIsUnderSplash } from '@/stores/first-content/useIsFirstContentShown'
import { onAppMounted } from '@/stores/native/deviceRegistration'
import { wasLastLoggedIn } from '@/stores/storage/nativeLoginMarks'
import { fetchRootSettings } from '@/stores/root/doRootSettingsRequest'
import { useWebsocketSubscriptionsStore } from '@/stores/subscriptions/useWebsocketSubscriptionsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { consumePrefetch } from './consumePrefetch'
import { initPublicAppInterface } from './developer/initPublicAppInterface'
import { provideWithdrawalCancellation } from '@/payments/cancellation/provideWithdrawalCancellation'
import { setupNativeDeepLinkEvents } from '@/shell/first-launch/setupNativeDeepLinkEvents'
import { drawAhead } from './drawAhead'
import { installRouter } from './installRouter'
import { configureUiApp, configureUiAppEssentials } from './plugins/configureUiApp'
import { registerHostComponents } from './plugins/registerHostComponents'
import { renewSession } from './renewSession'
import { setupAppBusEvents } from './setupAppBusEvents'
import { setupEmitter } from './setupEmitter'
import { setupWatchers } from './setupWatchers'
import { waitForFirstPage } from './waitForFirstPage'

export interface StartOptions {
  app?: App
  /** The start-up requests, when they were sent before this module had loaded. */
  prefetchProducer?: Promise<BootPrefetch>
}

/** What loads lazily waits for its texts. A link to a page other than home is sure to need them. */
function prepareLaterTexts(): void {
  const { load } = useLaterTexts()
  setChunkTextsWait(load)
  if (/^#\/[^?]/.test(location.hash)) void load()
}

/** A customer's splash waits for this chunk. The main view meets a failure when it asks for the chunk itself. */
function prefetchCustomerChunk(): void {
  const auth = useAuthStore()
  const prefetch = () => void loadCustomerChunk().catch(noop)
  if (wasLastLoggedIn()) prefetch()
  else watch(() => auth.isLoggedIn, prefetch, { once: true })
}

async function loadStores(app: App, prefetchProducer?: Promise<BootPrefetch>): Promise<void> {
  setupDi(app)
  useIsUnderSplash().value = true
  app.use(createPinia())
  const producer = prefetchProducer ?? bootPrefetch()
  // These travel beside the start-up requests.
  prepareLaterTexts()
  prefetchCustomerChunk()
  void loadIcons()
  void useFontsStore().loadFonts()
  // It sends the customer's time zone when the login flag changes, so it must be there before the flag is set.
  useUserStore()
  requestIdleCallback(drawAhead)
  const prefetch = await producer
  await renewSession()
  // The first answer was given to a guest, and would log the customer out again.
  if (useAuthStore().isLoggedIn) prefetch.root = fetchRootSettings()
  await consumePrefetch(prefetch)
}

async function isOtherOriginReady(error: unknown): Promise<boolean> {
  try {
    const { leaveFailedOrigin } = await import('@/native/backup-domains/leaveFailedOrigin')
    return await leaveFailedOrigin(error, askForStart)
  } catch {
    return false
  }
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

/**
 * Brings the application up and mounts it. On a failure it starts afresh on another origin, if there is one, or shows an
 * error screen and rejects.
 */
export async function startApp({ app = createApp(MainApp), prefetchProducer }: StartOptions = {}): Promise<void> {
  let activityEvents: ReturnType<typeof collectActivityEvents>
  try {
    await loadStores(app, prefetchProducer)
    setupServices(app)

    const router = installRouter(app)
    startSentry()
    setupAppBusEvents(router)
    setupNativeDeepLinkEvents(router)
    // Only now, when there are listeners for what was queued, such as the link that opened the app.
    useEventsBus().initialize()
    activityEvents = collectActivityEvents()
    await Promise.all([waitForFirstPage(router), initPublicAppInterface(router)])
    await useRestClient()?.earlyAnswers?.arrive()

    initAnalytics()
    initAnonymousVisitTouchpoint()
    registerHostComponents(app)
    provideWithdrawalCancellation(app)
    app.provide(startAppErrorHandlerKey, (error) => handleStartAppError(app, error))
    app.mount('#app')

    void onAppMounted()
    if (!isPrerendering()) notifyAppReady()
    loadSentryWhenIdle()
    afterFirstContent(() => {
      useRestClient()?.earlyAnswers?.end()
      void useLaterTexts().load()
    })
    inSpareTime(() => void importComponent(() => import('./startLaterServices')).then((start) => start(activityEvents)))
  } catch (error) {
    activityEvents?.release()
    if (await isOtherOriginReady(error)) return reloadLocation()
    await handleStartAppError(app, error)
    throw error
  }
}
