/*
 * Shows a phone field, whose value is a record of prefix, suffix and country code, through one
 * phone control. The suffix is the control's value, and the other parts go in as separate
 * properties.
 */
import { computed } from 'vue'
import InternationalPhoneInput from '@/forms/inputs/international-phone/InternationalPhoneInput.vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import {
  useBaseFormWidgetEvents,
  useFormFilledEvent,
  useFormInputButtonsEvents,
} from '@/forms/widgets/core/widgetEvents'
import { getWrapperHintProperties } from '@/forms/widgets/core/widgetHints'
import { isRecord } from '@/kernel/guards/guards'

function useFormPhone(props: FormWrapperWidgetProps) {
  const componentProps = computed(() => {
    // A value that is no record, such as null, leaves all three parts undefined.
    const { prefix, suffix, countryCode } = isRecord(props.value) ? props.value : {}
    // Prefix and country code are added only when present, so an empty one does not wipe out a
    // default from the options.
    return {
      name: props.name,
      label: props.title,
      disabled: props.disabled,
      value: suffix,
      ...props.options,
      ...(prefix ? { prefix: String(prefix) } : {}),
      ...(countryCode ? { countryCode } : {}),
      ...getWrapperHintProperties(props),
      autofocus: props.autofocus,
    }
  })
  return { componentProps }
}

export const FormPhoneInput = createFormFieldWidget(InternationalPhoneInput, {
  name: 'FormPhoneInput',
  useComponentProps: useFormPhone,
  useEvents: (emit, props) => ({
    ...useBaseFormWidgetEvents(emit),
    ...useFormFilledEvent(emit, props),
    ...useFormInputButtonsEvents(emit, props),
  }),
})
