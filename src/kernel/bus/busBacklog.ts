import type { BusEventName, BusEventPayloads } from './BusEvent'
import type { EventsBus } from './EventsBus'
import { useEventsBus } from './useEventsBus'

export interface BusBacklog<Payload> {
  /** Stops collecting and hands over what was collected; only the first call gets it. */
  consume(): { events: Payload[]; dropped: number; isAlreadyConsumed: boolean }
}

/** Keeps the first `max` payloads of an event for a listener that starts later, and counts the rest. */
export function createBusBacklog<Name extends BusEventName>(
  bus: EventsBus,
  event: Name,
  { max }: { max: number },
): BusBacklog<BusEventPayloads[Name]> {
  const buffer: BusEventPayloads[Name][] = []
  let dropped = 0
  let isConsumed = false

  function collect(payload: BusEventPayloads[Name]) {
    if (isConsumed) return
    if (buffer.length < max) buffer.push(payload)
    else dropped += 1
  }

  bus.on(event, collect)

  return {
    consume() {
      bus.off(event, collect)
      const result = { events: buffer.splice(0), dropped, isAlreadyConsumed: isConsumed }
      dropped = 0
      isConsumed = true
      return result
    },
  }
}

export function useBusBacklog<Name extends BusEventName>(event: Name, options: { max: number }) {
  return createBusBacklog(useEventsBus(), event, options)
}
