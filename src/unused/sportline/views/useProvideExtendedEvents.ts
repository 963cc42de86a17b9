import { provide, shallowReactive } from 'vue'
import { extendedEventsKey } from '@/sportline/presentation/event-row/extendedEvents'

/** The events that a list holds open in place. Their rows report their size. */
export function useProvideExtendedEvents(): { extendedEventIds: ReadonlySet<string> } {
  const extendedEventIds = shallowReactive(new Set<string>())
  provide(extendedEventsKey, extendedEventIds)
  return { extendedEventIds }
}
