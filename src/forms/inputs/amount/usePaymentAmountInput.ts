import { computed, type EmitFn } from 'vue'
import type { BaseInputEvents } from '@/forms/inputs/core/inputEvents'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import { focusInputAtEnd } from '@/kernel/dom/focus'
import type { FormatMoneyOptions } from '@/stores/money/formatMoney'
import { isNumberText } from '@/stores/money/handleNumberInput'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useNumberStringInput, type NumberInputProps } from './useNumberStringInput'

export const PAYMENT_AMOUNT_MAX_LENGTH = 12

export interface PaymentInputProps extends NumberInputProps, InputHintProps {
  /** How the amount is written while the field is not focused. */
  formatMoneyOptions?: FormatMoneyOptions
}

export function usePaymentAmountInput(props: PaymentInputProps, emit: EmitFn<BaseInputEvents>) {
  const field = useNumberStringInput(props, emit, PAYMENT_AMOUNT_MAX_LENGTH)
  const { inputValue, isFocus, isEmpty } = field
  const formatMoney = useFormatMoney()

  const displayedText = computed(() => {
    const text = inputValue.value
    const isAmount = !props.keepsText || isNumberText(text, props.maximumFractionDigits)
    return isFocus.value || isEmpty.value || !isAmount ? text : formatMoney(Number(text), props.formatMoneyOptions)
  })

  function onMousedown(event: MouseEvent) {
    // The text is about to change under the finger, so the place of the press means nothing.
    if (!isFocus.value) focusInputAtEnd(event)
  }

  return { ...field, displayedText, onMousedown }
}
