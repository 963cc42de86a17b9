import { getBuildInitData } from '@/analytics/service/goals'
import type { CounterConfig } from '@/analytics/service/useAnalyticsConfigStore'
import { emitFirstPageVisit } from '@/analytics/service/useAnalyticsEventSubscriptions'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { getYMInstance } from './YandexService'

/** Never fails: a counter that is blocked is only logged. */
export async function registerYandexMetrika(config?: CounterConfig): Promise<void> {
  try {
    if (config) await getYMInstance().register(config, { collectQueues: true })
  } catch (error) {
    logger.error(`YandexMetrika registration error: config=${JSON.stringify(config)}`, error)
  }
}

export function initYM(config: CounterConfig): void {
  getYMInstance().setOptions({ collectQueues: true })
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
  bus.on(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL, ({ analyticsEvent, data }) =>
    getYMInstance().triggerEvent(analyticsEvent, data),
  )
}
