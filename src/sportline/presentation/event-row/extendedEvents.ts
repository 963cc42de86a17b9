import { inject, type InjectionKey, provide, shallowReactive, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

const extendedEventsKey: InjectionKey<Set<string>> = Symbol('sportline-extended-events')

/** The events that a list holds open in place. Their rows report their size. */
export function useProvideExtendedEvents(): { extendedEventIds: ReadonlySet<string> } {
  const extendedEventIds = shallowReactive(new Set<string>())
  provide(extendedEventsKey, extendedEventIds)
  return { extendedEventIds }
}

/** Outside such a list an event is always closed. */
export function useInjectExtendedEventTrigger(eventId: OptionalSource<string>) {
  const ids = inject(extendedEventsKey, undefined)

  function setOpen(isOpen: boolean) {
    const id = toValue(eventId)
    if (id) ids?.[isOpen ? 'add' : 'delete'](id)
  }

  return {
    isOpen: toRef(() => !!ids?.has(toValue(eventId) ?? '')),
    open: () => setOpen(true),
    close: () => setOpen(false),
  }
}
