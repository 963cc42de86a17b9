/*
 * Lets components below a provider open and close an event in place through one shared set of ids,
 * in which being present means open.
 */
import { inject, type InjectionKey, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export const extendedEventsKey: InjectionKey<Set<string>> = Symbol('sportline-extended-events')

/** Outside such a list an event is always closed. */
export function useInjectExtendedEventTrigger(eventId: OptionalSource<string>) {
  const ids = inject(extendedEventsKey, undefined)

  function setOpen(isOpen: boolean) {
    // Read at each call, so the trigger follows a row that is given another event. Without an id
    // or a provider nothing happens.
    const id = toValue(eventId)
    if (id) ids?.[isOpen ? 'add' : 'delete'](id)
  }

  return {
    isOpen: toRef(() => !!ids?.has(toValue(eventId) ?? '')),
    open: () => setOpen(true),
    close: () => setOpen(false),
  }
}
