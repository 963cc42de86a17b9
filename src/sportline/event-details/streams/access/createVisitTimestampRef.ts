/*
 * Keeps the start times of previews in storage and offers the one of the current event as a
 * writable computed. Reading uses a copy in memory; writing merges into the stored record, prunes
 * it and refreshes the copy.
 */
import { computed, type MaybeRefOrGetter, shallowRef, toValue } from 'vue'
import { isNumberFinite } from '@/kernel/guards/guards'
import { isObjectValues } from '@/kernel/guards/recordGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { SECOND_MS } from '@/kernel/time/durations'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export const STREAM_VISITS_KEY = 'sportline-stream-preview-visits'

/** By event id. */
const isVisits = (value: unknown): value is Record<string, number> => isObjectValues(isNumberFinite, value)

/** When a guest first started the event's preview. Each write drops the visits older than `clearAfter` seconds. */
export function createVisitTimestampRef(
  eventId: OptionalSource<string>,
  now: MaybeRefOrGetter<number>,
  clearAfter: MaybeRefOrGetter<number>,
) {
  const read = () => readStored(STREAM_VISITS_KEY, isVisits) ?? {}
  const visits = shallowRef(read())

  return computed<number | undefined>({
    get() {
      const id = toValue(eventId)
      return id ? visits.value[id] : undefined
    },
    set(time) {
      const id = toValue(eventId)
      if (!id) return
      // Read afresh, because another instance may have written since the copy was made.
      const stored = read()
      if (time === undefined) delete stored[id]
      else stored[id] = time

      // With a time of 100000 ms and 60 seconds, the limit is 40000: a visit at 40000 is dropped,
      // one at 40001 stays.
      const expiredUntil = toValue(now) - toValue(clearAfter) * SECOND_MS
      visits.value = Object.fromEntries(Object.entries(stored).filter(([, visitedAt]) => visitedAt > expiredUntil))
      writeStored(STREAM_VISITS_KEY, visits.value)
    },
  })
}
