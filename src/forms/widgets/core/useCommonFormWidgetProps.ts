import { computed, type ComputedRef } from 'vue'
import type { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import type { FormDataValue } from '@/forms/schema/formValues'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { isNumber } from '@/kernel/guards/guards'
import { getWrapperHintProperties } from './widgetHints'

/** What a widget hands to its control. A UI schema's options can set any of it, so it has no closer type. */
export interface ControlProps {
  componentProps: ComputedRef<Record<string, unknown>>
}

/** Text controls take no numbers, but a schema's default may be one. */
export function toControlValue(value: FormDataValue | undefined) {
  return isNumber(value) ? String(value) : value
}

export function useCommonFormWidgetProps(props: FormWrapperWidgetProps, inputType?: TextInputTypes): ControlProps {
  const componentProps = computed(() => ({
    name: props.name,
    value: toControlValue(props.value),
    label: props.title,
    disabled: props.disabled,
    ...props.options,
    ...getWrapperHintProperties(props),
    autofocus: props.autofocus,
    ...(inputType && { type: props.options?.type ?? inputType }),
  }))
  return { componentProps }
}
