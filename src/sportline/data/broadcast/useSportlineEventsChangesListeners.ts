import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { applyRunnerChanges, type RunnerPatch, toPricePatch, toStatusPatch } from './applyRunnerChanges'
import type { RunnerChanges } from './runnerChanges'

interface HeldResponse {
  getResponse: () => ResolvedEventsResponse | null | undefined
  setResponse: (response: ResolvedEventsResponse) => void
}

/** Keeps a store's list in step with what the slip learns between two polls. */
export function useSportlineEventsChangesListeners({ getResponse, setResponse }: HeldResponse) {
  const bus = useEventsBus()

  function createListener<Change>(toPatch: (change: Change) => RunnerPatch) {
    return ({ events, source }: RunnerChanges<Change>): void => {
      const held = getResponse()
      if (source === 'line' || !held) return
      const changed = applyRunnerChanges(held, events.map(toPatch))
      if (changed !== held) setResponse(changed)
    }
  }

  function onInit(): void {
    bus.on(BusEvent.SPORT_EVENTS_STATUS_CHANGED, createListener(toStatusPatch))
    bus.on(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, createListener(toPricePatch))
  }

  return { onInit }
}
