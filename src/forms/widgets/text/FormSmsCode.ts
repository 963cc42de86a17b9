/*
 * Connects the SMS code control to a form field. It builds its own props instead of the common
 * ones, because the size needs parsing and the hint message belongs on the right side. Besides the
 * value events, it reports that the code is filled.
 */
import { computed } from 'vue'
import SmsCodeInput from '@/forms/inputs/code/SmsCodeInput.vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { toControlValue } from '@/forms/widgets/core/useCommonFormWidgetProps'
import { useBaseFormWidgetEvents, useFormFilledEvent } from '@/forms/widgets/core/widgetEvents'
import { getErrorFields, getHintLinkFields } from '@/forms/widgets/core/widgetHints'

export function useFormSmsCode(props: FormWrapperWidgetProps) {
  // Size, errors, hint link and right hint follow the options and replace what these hold, even
  // with undefined. So '4' becomes 4, while 'many' and 0 become undefined.
  const componentProps = computed(() => ({
    name: props.name,
    value: toControlValue(props.value),
    disabled: props.disabled,
    ...props.options,
    // A server may send the size as a text. Without a usable one, the control shows its six cells.
    size: Number.parseInt(String(props.options?.size), 10) || undefined,
    ...getErrorFields(props.options, props.error),
    ...getHintLinkFields(props.options),
    hintRight: props.hintMessage,
    autofocus: props.autofocus,
  }))
  return { componentProps }
}

export default createFormFieldWidget(SmsCodeInput, {
  name: 'FormSmsCode',
  useComponentProps: useFormSmsCode,
  // The filled event carries the field's name and not the code, which travels with the value
  // events.
  useEvents: (emit, props) => ({ ...useBaseFormWidgetEvents(emit), ...useFormFilledEvent(emit, props) }),
})
