/*
 * Holds a segment page's coming events and keeps them current from two sides: the answers to polls
 * and the changes reported to the listeners, both written to the same `response` ref. After a poll
 * the stored list is handed to the broadcast too. Listening and polling start with `onInit`, not
 * with the setup.
 */
import { computed, type MaybeRefOrGetter, type Ref, shallowRef, toValue } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineEventsChangesListeners } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
import type { DateTimeRange } from '@/sportline/data/date-filter/dateTimeRanges'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { normalizeComingResponse } from './segmentResponses'

interface SegmentComingOptions {
  /** Milliseconds. */
  comingUpdateInterval: Readonly<Ref<number>>
  comingEventsKickoffPeriod: Readonly<Ref<DateTimeRange>>
  /** For a page that is about one sport. */
  segmentSportFamily?: MaybeRefOrGetter<string | undefined>
}

/** The events of a segment page that start soon. */
export function useSegmentStoreComingComposable(options: SegmentComingOptions) {
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()

  // Shallow, so dependents react when the list is replaced; an event changed in place would go
  // unnoticed.
  const response = shallowRef<ResolvedEventsResponse | null>(null)
  const listeners = useSportlineEventsChangesListeners({
    getResponse: () => response.value,
    setResponse: (changed) => (response.value = changed),
  })

  const unlessOvertaken = createOvertakingGuard()

  async function load({ silent }: SilentInput): Promise<void> {
    // The inputs are read anew at each load, so a moved time window counts from the next poll.
    // Before the first answer `vTag` is undefined.
    const request = api.loadComingEvents({
      filters: options.comingEventsKickoffPeriod.value,
      vTag: response.value?.vtag,
      sportFamily: toValue(options.segmentSportFamily),
      silent,
    })
    const answer = await unlessOvertaken(request)
    // Without an answer the held list stays, instead of going blank.
    if (!answer) return
    // The held list is read after the wait, so it includes what the listeners changed while the
    // request was under way.
    response.value = normalizeComingResponse({ response: answer, held: response.value })
    broadcast.updateDataInStorageByResponse({ response: response.value })
  }

  const action = useBackgroundAction({ name: 'segmentComingEvents', period: options.comingUpdateInterval, load })

  function onInit(): void {
    listeners.onInit()
    action.startPolling()
  }

  return {
    rawComingEventsResponse: response,
    totalCount: computed(() => response.value?.totalCount ?? 0),
    initialRequests: action.initialRequests,
    syncBackgroundRequests: action.syncBackgroundRequests,
    setBackgroundUpdateEnabled: action.setBackgroundUpdateEnabled,
    onInit,
  }
}
