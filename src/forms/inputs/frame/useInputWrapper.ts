import { computed, useId } from 'vue'
import { useFormContext } from '@/forms/schema/formContext'
import { useHintParentProps, type InputHintProps } from './hintProps'

export interface InputWrapperProps extends InputHintProps {
  /** The id of the field, which a tap anywhere on the box then focuses. */
  inputId?: string
  label?: string
  /** The disabled look, with a lock at the end. */
  disabled?: boolean
  /** The field has the focus. */
  isFocus?: boolean
  /** The field holds no text. */
  isEmpty?: boolean
  isLarge?: boolean
  /** Keeps the suffix icon, instead of the lock, while disabled. */
  allowDisabledSuffix?: boolean
}

export function useInputWrapper(props: InputWrapperProps) {
  const { hintProperties, hasError } = useHintParentProps(props)
  const formContext = useFormContext()
  const hintId = useId()

  /** Ties a field to its caption and its hint. Without the name, a screen reader would also read the box's buttons. */
  const fieldAttrs = computed(() => ({
    'aria-label': props.label || undefined,
    'aria-describedby': props.isHintHidden ? undefined : hintId,
    'aria-invalid': hasError.value || undefined,
  }))

  return { hintProperties, hasError, formContext, hintId, fieldAttrs }
}
