/*
 * Shows and reports a CPF number in a text control. Going in, a fully known number is cut down to
 * its digits and given a mask, while a partly hidden one is shown untouched. Coming out, the text
 * is grouped, so the form data holds the punctuated form.
 */
import { computed } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import { getDigits } from '@/forms/inputs/core/textEditing'
import { toPattern } from '@/forms/inputs/mask/maskPattern'
import TextInput from '@/forms/inputs/text/TextInput.vue'
import type { FormDataEvent } from '@/forms/schema/formValues'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDataEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import { getWrapperHintProperties } from '@/forms/widgets/core/widgetHints'
import { DecodeSymbol } from '@/kernel/text/masking'

/** Stands for each digit that the server keeps hidden. */
const CPF_MASKED_VALUE_SYMBOL = DecodeSymbol.BULL
/**
 * Has places for eleven digits: 12345678901 becomes 123.456.789-01. The input mask and the
 * reported value share it, so that both group alike.
 */
const CPF_MASK_PATTERN = '999.999.999-99'
const CPF_MASK_PLACEHOLDER = '000.000.000-00'

export function useFormCPFNumber(props: FormWrapperWidgetProps) {
  // Hidden places are not digits, so stripping '123.•••.•••-01' would leave only 12301 and lose
  // their positions. Such a text therefore keeps its form and gets no mask. A missing value counts
  // as empty text. Options may replace the value, but not the mask, placeholder or type, which
  // follow them.
  const componentProps = computed(() => {
    const text = String(props.value ?? '')
    const isMasked = text.includes(CPF_MASKED_VALUE_SYMBOL)
    return {
      name: props.name,
      label: props.title,
      disabled: props.disabled,
      value: isMasked ? text : getDigits(text),
      ...props.options,
      ...getWrapperHintProperties(props),
      mask: isMasked ? undefined : { pattern: CPF_MASK_PATTERN, placeholder: CPF_MASK_PLACEHOLDER },
      placeholder: CPF_MASK_PLACEHOLDER,
      type: TextInputTypes.NUMBER,
      autofocus: props.autofocus,
    }
  })
  return { componentProps }
}

/** A partly typed number is grouped as far as it goes. */
function getFormDataEventWithFormattedCPFValue({ target }: InputValueEvent): FormDataEvent {
  return { name: target.name, value: toPattern(target.value, { pattern: CPF_MASK_PATTERN }) }
}

/**
 * All four value events are grouped, not just the change, so the form data has the same format
 * while the user is typing.
 */
export function useCPFNumberEvents(emit: WidgetEmit) {
  return useFormDataEvents(emit, getFormDataEventWithFormattedCPFValue)
}

export default createFormFieldWidget(TextInput, {
  name: 'FormCPFNumber',
  useComponentProps: useFormCPFNumber,
  useEvents: useCPFNumberEvents,
})
