import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { applyRunnerChanges, type RunnerPatch, toPricePatch, toStatusPatch } from './applyRunnerChanges'

interface HeldResponse {
  getResponse: () => ResolvedEventsResponse | null | undefined
  setResponse: (response: ResolvedEventsResponse) => void
}

/** Hears what the slip learns of prices and statuses between two polls. The line's own news is left out. */
export function listenToRunnerPatches(apply: (patches: RunnerPatch[]) => void): void {
  const bus = useEventsBus()
  bus.on(BusEvent.SPORT_EVENTS_STATUS_CHANGED, ({ events, source }) => {
    if (source !== 'line') apply(events.map(toStatusPatch))
  })
  bus.on(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, ({ events, source }) => {
    if (source !== 'line') apply(events.map(toPricePatch))
  })
}

/** Keeps a store's list in step with what the slip learns between two polls. */
export function useSportlineEventsChangesListeners({ getResponse, setResponse }: HeldResponse) {
  function patchHeldResponse(patches: RunnerPatch[]): void {
    const held = getResponse()
    if (!held) return
    const changed = applyRunnerChanges(held, patches)
    if (changed !== held) setResponse(changed)
  }

  return { onInit: () => listenToRunnerPatches(patchHeldResponse) }
}
