/*
 * Declares the analytics events with their payload types and offers a shortcut for sending a goal.
 * Senders only emit on the shared bus and so need no import of the code that listens.
 */
import { useEventsBus } from './useEventsBus'

/** The events through which any layer reaches the analytics feeds. */
export enum AnalyticsBusEvent {
  ANALYTICS_COMMON_EVENT = 'ANALYTICS_COMMON_EVENT',
  ANALYTICS_YANDEX_EVENT = 'ANALYTICS_YANDEX_EVENT',
  ANALYTICS_YANDEX_REACH_GOAL = 'ANALYTICS_YANDEX_REACH_GOAL',
  ANALYTICS_YANDEX_INIT = 'ANALYTICS_YANDEX_INIT',
  ANALYTICS_GOOGLE_INIT = 'ANALYTICS_GOOGLE_INIT',
}

declare module '@/kernel/bus/BusEvent' {
  // Merging these keys into the bus's payload map lets emit accept the enum members; each key must
  // equal the member's text.
  interface BusEventPayloads {
    ANALYTICS_COMMON_EVENT: { analyticsEvent: string; pushOnce?: boolean }
    ANALYTICS_YANDEX_EVENT: { analyticsEvent: string; data?: Record<string, unknown> }
    ANALYTICS_YANDEX_REACH_GOAL: { analyticsEvent: string; data?: Record<string, unknown> }
    ANALYTICS_YANDEX_INIT: { config: Record<string, unknown> }
    ANALYTICS_GOOGLE_INIT: { counterId: string }
  }
}

/** Records a goal of the web counter. */
export function pushReachGoal(goal: string, data?: Record<string, unknown>): void {
  useEventsBus().emit(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL, { analyticsEvent: goal, data })
}
