/*
 * Parses the mock text held by the debug store and keeps the entries that pass the event check.
 */
import { computed } from 'vue'
import { isArray } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { isPartialCoreSportEventResponse } from '@/sportline/data/wire/partialEventResponse'
import { useSportlineDebugStore } from './useSportlineDebugStore'

/** The well-formed events of the stored mock. */
export function useEventsResponseMockFromStorage() {
  const debug = useSportlineDebugStore()
  return computed(() => {
    // An empty text skips the parsing, and whatever is not an array ends up as an empty list.
    const mock = debug.eventsResponseMockJson && Json.parse(debug.eventsResponseMockJson)
    return isArray(mock) ? mock.filter(isPartialCoreSportEventResponse) : []
  })
}
