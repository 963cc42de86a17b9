/*
 * Connects the bus event that names a container to the loading of the tag manager.
 * `initGoogleAnalytics` hands the id to the single `GoogleService`, then schedules the stored data
 * layer entries and emits the first page visit. The loading runs in the background, so neither of
 * these waits for it.
 */
import { checkAndPushDLFromStorage, getDataLayer } from '@/analytics/service/dataLayer'
import { emitFirstPageVisit } from '@/analytics/service/useAnalyticsEventSubscriptions'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { defineClientOnly, useScoped } from '@/kernel/scoped/scoped'
import { Timer } from '@/kernel/time/Timer'

const debug = getDebugLogger('analytics:service:google')

/** Starts the tag manager, with the first container id that it is given. */
export class GoogleService {
  isInitiated = false

  constructor() {
    getDataLayer()
  }

  /**
   * `serviceKey` is declared below the class, so this may be called only once the module has been
   * evaluated.
   */
  static getInstance(): GoogleService {
    return useScoped(serviceKey)
  }

  setCounterId(containerId: string): void {
    if (!containerId || this.isInitiated) return
    this.initGoogle(containerId).catch((error) => debug('unable to start', error))
    // Set without waiting for the container, so a second id that arrives during the loading is
    // ignored.
    this.isInitiated = true
    debug('successful registration')
  }

  async initGoogle(containerId: string): Promise<void> {
    const { tagManagerUrl } = getNativeAppConfig().analytics
    if (!tagManagerUrl) return debug('no loader address is set')
    const { loadContainer } = await import('./outsideScripts')
    await loadContainer(tagManagerUrl, containerId)
  }
}

const serviceKey = defineClientOnly('analytics/google-service', () => new GoogleService())

export function initGoogleAnalytics(containerId: string): void {
  GoogleService.getInstance().setCounterId(containerId)
  // Given no delay, but still a later task: the first page visit below is emitted before it runs.
  Timer.setTimeout(checkAndPushDLFromStorage)
  emitFirstPageVisit()
}

export function subscribeToGoogleAnalyticsInitEvent(): void {
  useEventsBus().on(AnalyticsBusEvent.ANALYTICS_GOOGLE_INIT, ({ counterId }) => initGoogleAnalytics(counterId))
}
