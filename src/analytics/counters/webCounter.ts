/*
 * Links the events bus to the web counter while loading the counter's service only on demand. An
 * init event registers the counter and announces the first page visit; a goal event goes to the
 * service if there is one, and otherwise into the shared queue that the service later replays.
 */
import { getBuildInitData } from '@/analytics/service/goals'
import type { CounterConfig } from '@/analytics/service/useAnalyticsConfigStore'
import { emitFirstPageVisit } from '@/analytics/service/useAnalyticsEventSubscriptions'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { pushBounded, useCounterQueue } from './counterQueue'

/** Never fails: a counter that is blocked is only logged. */
export async function registerYandexMetrika(config?: CounterConfig): Promise<void> {
  try {
    // Checked before the import, so the service's code is not loaded without a configuration.
    if (!config) return
    const { getYMInstance } = await import('./YandexService')
    await getYMInstance().register(config, { collectQueues: true })
  } catch (error) {
    logger.error(`YandexMetrika registration error: config=${JSON.stringify(config)}`, error)
  }
}

export function initYM(config: CounterConfig): void {
  // Not awaited: the events below go out at once, while the script may still be loading.
  void registerYandexMetrika(config)
  useEventsBus().emit(AnalyticsBusEvent.ANALYTICS_YANDEX_EVENT, {
    analyticsEvent: YandexEvent.Z_INIT,
    data: getBuildInitData(),
  })
  emitFirstPageVisit()
}

export function subscribeToYandexAnalytics(): void {
  const bus = useEventsBus()
  bus.on(AnalyticsBusEvent.ANALYTICS_YANDEX_INIT, ({ config }) => initYM(config))
  bus.on(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL, ({ analyticsEvent, data = {} }) => {
    // Looked up for each goal, because the service can come into being between two of them. Once
    // it exists, it does its own queueing.
    const { goals, service } = useCounterQueue()
    if (service) service.triggerEvent(analyticsEvent, data)
    else pushBounded(goals, { eventName: analyticsEvent, parameters: data })
  })
}
