/*
 * Turns the DOM events of a native select into records of name and value. The value is read from
 * the event's target, and is empty if that is no select element.
 */
import type { EmitFn } from 'vue'
import type { SelectEvents } from '@/forms/selects/selectProps'

export function useNativeSelectEvents(props: { name: string }, emit: EmitFn<SelectEvents>) {
  const getRecord = ({ target }: Event) => ({
    target: { name: props.name, value: target instanceof HTMLSelectElement ? target.value : '' },
  })

  return {
    emitChange: (event: Event) => emit('change', getRecord(event)),
    emitFocus: (event: Event) => emit('focus', getRecord(event)),
    emitBlur: (event: Event) => emit('blur', getRecord(event)),
  }
}
