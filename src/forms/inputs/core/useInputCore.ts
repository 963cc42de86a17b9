import { computed, ref, watch, type EmitFn } from 'vue'
import { createUniqueId } from '@/kernel/values/identifiers'
import { InputEventType, type BaseInputEvents, type InputValueEvent } from './inputEvents'
import type { BaseInputProps } from './inputProps'

export interface InputCoreProps extends Pick<BaseInputProps, 'name' | 'value' | 'readonly'> {
  /** Gives the value of what is typed. */
  rewrite?: (typed: string) => string
}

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

  const getValue = () => props.rewrite?.(inputValue.value) ?? inputValue.value
  const getRecord = (): InputValueEvent => ({ target: { name: props.name ?? '', value: getValue() } })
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
    getValue,
    setInputValue,
    emitInput,
    emitChange,
    onFocus,
    onBlur,
    clearValue,
  }
}
