import { useBusBacklog } from '@/kernel/bus/busBacklog'
import { BusEvent, type BusEventPayloads } from '@/kernel/bus/BusEvent'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { ActivityReporterMark, markActivityReporter } from './activityMarks'

/** For each kind; a first screen announces a few dozen at most. */
export const MAX_COLLECTED_EVENTS = 100

export type ActivityEvent = BusEvent.PROMOTION_ACTIVITY_EVENT | BusEvent.BANNER_ACTIVITY_EVENT

export interface ActivityEventSource<Event extends ActivityEvent> {
  /** Stops collecting. Only the first call gets the announcements. */
  consume(reason?: 'handover' | 'release' | 'discard'): BusEventPayloads[Event][]
}

export interface ActivityEventBuffers {
  promotion: ActivityEventSource<BusEvent.PROMOTION_ACTIVITY_EVENT>
  banner: ActivityEventSource<BusEvent.BANNER_ACTIVITY_EVENT>
  readonly isReleased: boolean
  /** Throws away what was collected. */
  release(): void
}

export function isActivityReporterAllowed(): boolean {
  return !isPrerendering()
}

export function createActivityEventSource<Event extends ActivityEvent>(event: Event): ActivityEventSource<Event> {
  const backlog = useBusBacklog(event, { max: MAX_COLLECTED_EVENTS })
  return {
    consume(reason = 'handover') {
      const { events, ...outcome } = backlog.consume()
      markActivityReporter(ActivityReporterMark.CONSUME, { event, count: events.length, reason, ...outcome })
      return events
    },
  }
}

/** Keeps the views and leads of promotions and banners until the reporter has loaded. */
export function collectActivityEvents(): ActivityEventBuffers | undefined {
  if (!isActivityReporterAllowed()) return undefined
  markActivityReporter(ActivityReporterMark.COLLECT)
  const buffers = {
    promotion: createActivityEventSource(BusEvent.PROMOTION_ACTIVITY_EVENT),
    banner: createActivityEventSource(BusEvent.BANNER_ACTIVITY_EVENT),
    isReleased: false,
    release() {
      buffers.isReleased = true
      buffers.promotion.consume('release')
      buffers.banner.consume('release')
    },
  }
  return buffers
}
