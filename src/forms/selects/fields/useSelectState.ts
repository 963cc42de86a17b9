/*
 * Keeps the chosen value and the focus of a labelled select, and derives from them the props of
 * its frame and of the select inside. A change is reported to the parent and also stored here, so
 * the field shows the new choice even if the parent does not pass it back.
 */
import { computed, reactive, ref, watch, type EmitFn } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { useInputFrame } from '@/forms/inputs/frame/useInputFrame'
import type { BaseSelectProps, SelectEvents } from '@/forms/selects/selectProps'
import { useSelectEvents } from '@/forms/selects/useSelectEvents'
import { createUniqueId } from '@/kernel/values/identifiers'
import type { SingleSelectProps } from './selectFieldProps'

/** The value and the focus of a labelled select, shared out between its frame and the select inside. */
export function useSelectState(props: SingleSelectProps, emit: EmitFn<SelectEvents>) {
  const selectedValue = ref(props.selectedValue ?? '')
  const isFocus = ref(false)
  const id = computed(() => createUniqueId(props.name || 'select'))
  const { frameProps, hasError } = useInputFrame(props, { uniqueId: id, isFocus, isEmpty: () => !selectedValue.value })
  // `reactive` unwraps the computed name and the ref, so the event helpers read the current values
  // as if they were plain props.
  const events = useSelectEvents(reactive({ name: computed(() => props.name), selectedValue }), emit)

  // Runs only when the prop itself changes, so a parent that keeps passing the same value does not
  // undo a local choice.
  watch(
    () => props.selectedValue,
    (value) => (selectedValue.value = value ?? ''),
  )

  // The select draws the caption inside its own box.
  const wrapperProps = computed(() => ({ ...frameProps.value, isLabelHidden: true }))

  const selectProps = computed<BaseSelectProps>(() => {
    const { name, options, placeholder, autofocus, disabled, isCountrySelector, isLarge } = props
    return {
      name,
      options,
      placeholder,
      autofocus,
      disabled,
      isCountrySelector,
      isLarge,
      label: props.isLabelHidden ? undefined : props.label,
      hasError: hasError.value,
      isEmpty: !selectedValue.value,
      selectedValue: selectedValue.value,
      selectedLabel: options?.find(({ value }) => value === selectedValue.value)?.label ?? '',
    }
  })

  const listeners = {
    change({ target: { value } }: InputValueEvent) {
      // Must come before the assignment: `emitChange` compares the new value with the stored one
      // and would stay silent if they were already equal.
      events.emitChange(value)
      selectedValue.value = value
    },
    focus() {
      isFocus.value = true
      events.emitFocus()
    },
    blur() {
      isFocus.value = false
      events.emitBlur()
    },
  }

  return { id, wrapperProps, selectProps, listeners }
}
