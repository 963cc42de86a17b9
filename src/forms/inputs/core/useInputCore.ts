import { computed, ref, watch, type EmitFn } from 'vue'
import { createUniqueId } from '@/kernel/values/identifiers'
import { InputEventType, type BaseInputEvents, type InputValueEvent } from './inputEvents'
import type { BaseInputProps } from './inputProps'

export type InputCoreProps = Pick<BaseInputProps, 'name' | 'value' | 'readonly'>

/** The value, the focus flag and the four value events of a text-like input. Without `syncValue` the caller follows `value`. */
export function useInputCore(props: InputCoreProps, emit: EmitFn<BaseInputEvents>, syncValue = true) {
  const uniqueId = computed(() => createUniqueId(props.name || 'input'))
  const inputValue = ref('')
  const isFocus = ref(false)
  const isEmpty = computed(() => inputValue.value === '')
  const showClearButton = computed(() => isFocus.value && !isEmpty.value && !props.readonly)

  function setInputValue(text: string | null | undefined) {
    // A default from a server's UI schema may be a number.
    inputValue.value = String(text ?? '')
  }

  const getRecord = (): InputValueEvent => ({ target: { name: props.name ?? '', value: inputValue.value } })
  const emitInput = () => emit(InputEventType.INPUT, getRecord())
  const emitChange = () => emit(InputEventType.CHANGE, getRecord())

  function onFocus() {
    isFocus.value = true
    emit(InputEventType.FOCUS, getRecord())
  }

  function onBlur() {
    isFocus.value = false
    emit(InputEventType.BLUR, getRecord())
  }

  function clearValue() {
    setInputValue('')
    emitChange()
  }

  setInputValue(props.value)
  if (syncValue) watch(() => props.value, setInputValue)

  return {
    uniqueId,
    isEmpty,
    isFocus,
    inputValue,
    showClearButton,
    setInputValue,
    emitInput,
    emitChange,
    onFocus,
    onBlur,
    clearValue,
  }
}
