/*
 * Connects the analytics events of the bus to the functions that report them. Senders thus need to
 * know the bus alone, and events without a branch here are passed over.
 */
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { handleYandexInitEvent } from './goals'
import { handlePageVisitEvent, handleParentDomainEvent } from './pageVisits'

export function useAnalyticsEventSubscriptions(): void {
  const bus = useEventsBus()
  bus.on(AnalyticsBusEvent.ANALYTICS_COMMON_EVENT, ({ analyticsEvent, pushOnce }) => {
    // Without `pushOnce` each visit is reported. The parent domain needs no such flag, for its
    // handler claims the event itself and reports it at most once.
    if (analyticsEvent === CommonEvent.PAGE_VISIT) handlePageVisitEvent(Boolean(pushOnce))
    if (analyticsEvent === CommonEvent.PARENT_DOMAIN) handleParentDomainEvent()
  })
  bus.on(AnalyticsBusEvent.ANALYTICS_YANDEX_EVENT, ({ analyticsEvent, data }) => {
    if (analyticsEvent === YandexEvent.Z_INIT) handleYandexInitEvent(data)
  })
}

/** Asks for the first page visit of this run. Whoever asks later changes nothing. */
export function emitFirstPageVisit(): void {
  useEventsBus().emit(AnalyticsBusEvent.ANALYTICS_COMMON_EVENT, {
    analyticsEvent: CommonEvent.PAGE_VISIT,
    pushOnce: true,
  })
}
