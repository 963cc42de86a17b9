import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { useHintParentProps } from './hintProps'
import type { InputWrapperProps } from './useInputWrapper'

interface FieldState {
  uniqueId: MaybeRefOrGetter<string>
  isFocus: MaybeRefOrGetter<boolean>
  isEmpty: MaybeRefOrGetter<boolean>
}

/** What a control hands to its `InputWrapper`: its own caption, look and hints, and the state of its field. */
export function useInputFrame(props: InputWrapperProps, { uniqueId, isFocus, isEmpty }: FieldState) {
  const { hintProperties, hasError } = useHintParentProps(props)

  const frameProps = computed<InputWrapperProps>(() => ({
    ...hintProperties.value,
    label: props.label,
    disabled: props.disabled,
    isLarge: props.isLarge,
    inputId: toValue(uniqueId),
    isFocus: toValue(isFocus),
    isEmpty: toValue(isEmpty),
  }))

  return { frameProps, hasError }
}
