/*
 * Builds the name and value records that a select emits. A missing name or value becomes an empty
 * string, and focus and blur carry the current value.
 */
import type { EmitFn } from 'vue'
import type { BaseSelectProps, SelectEvents } from './selectProps'

export function useSelectEvents(props: Pick<BaseSelectProps, 'name' | 'selectedValue'>, emit: EmitFn<SelectEvents>) {
  const getRecord = (value = props.selectedValue ?? '') => ({ target: { name: props.name ?? '', value } })

  return {
    emitFocus: () => emit('focus', getRecord()),
    emitBlur: () => emit('blur', getRecord()),
    /** Says nothing about the value that is already chosen. */
    emitChange(value: string) {
      // An unset value counts as empty, so picking an empty option while nothing is chosen emits
      // nothing.
      if (value !== (props.selectedValue ?? '')) emit('change', getRecord(value))
    },
  }
}
