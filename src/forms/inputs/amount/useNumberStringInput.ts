import type { EmitFn } from 'vue'
import type { BaseInputEvents } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'
import { getInputElement, getTextSelection, writeText } from '@/forms/inputs/core/textEditing'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import { handleNumberInput } from '@/stores/money/handleNumberInput'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { handleNumberPaste } from './numberPaste'

export interface NumberInputProps extends BaseInputProps {
  /** How many digits may follow the point; with 0 there is no point. */
  maximumFractionDigits?: number
  /** Keeps also what is no amount, for a form that refuses it: leaving single characters out can make another amount. */
  keepsText?: boolean
}

/** A field whose value is a well-formed decimal number, kept as the typed text. */
export function useNumberStringInput(props: NumberInputProps, emit: EmitFn<BaseInputEvents>, maxLength?: number) {
  const { inputValue, setInputValue, emitInput, emitChange, clearValue, ...core } = useInputCore(props, emit)
  const formatMoney = useFormatMoney()

  /** The rules may rewrite the text; the caret then stays before the same characters. */
  function edit(event: Event, getNextValue: () => string) {
    const element = getInputElement(event)
    if (!element) return
    const charactersAfterCaret = element.value.length - getTextSelection(element).end
    const text = getNextValue()
    setInputValue(text)
    writeText(element, text, Math.max(0, text.length - charactersAfterCaret))
  }

  function readText(event: Event): string {
    if (props.keepsText) return getInputElement(event)?.value.replaceAll(',', '.') ?? ''
    // People type a whole amount as the app writes it.
    const groupMark = formatMoney(0.5, { hideCurrency: true }).includes(',') ? '.' : ','
    return handleNumberInput(event, inputValue.value, props.maximumFractionDigits, maxLength, groupMark)
  }

  function onInput(event: Event) {
    edit(event, () => readText(event))
    emitInput()
  }

  function onChange(event: Event) {
    // The mark of "12." or of "1,0" waited for digits that never came, and a form's rules would refuse it.
    setInputValue(readText(event).replace(props.maximumFractionDigits ? /\.$/ : /[.,].*/, ''))
    emitChange()
  }

  function onPaste(event: ClipboardEvent) {
    if (props.keepsText) return
    event.preventDefault()
    if (props.readonly) return
    edit(event, () => handleNumberPaste(event, inputValue.value, props.maximumFractionDigits, maxLength))
    emitInput()
  }

  /** The element's events, for `v-on`. */
  const listeners = { input: onInput, change: onChange, paste: onPaste, focus: core.onFocus, blur: core.onBlur }

  return { ...core, inputValue, onInput, onChange, onPaste, onClear: clearValue, listeners }
}
