import type { EmitFn } from 'vue'
import type { BaseInputEvents } from '@/forms/inputs/core/inputEvents'

/** A checkbox reports its native events, whose target carries the ticked state. */
export type CheckboxEvents = BaseInputEvents<Event>

export function useCheckboxEvents(emit: EmitFn<CheckboxEvents>) {
  return {
    onInput: (event: Event) => emit('input', event),
    onChange: (event: Event) => emit('change', event),
    onFocus: (event: Event) => emit('focus', event),
    onBlur: (event: Event) => emit('blur', event),
  }
}
