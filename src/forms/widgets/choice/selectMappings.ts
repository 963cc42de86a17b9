/*
 * Derives the properties of select controls from a field, and the form events from theirs. The
 * schema's enum supplies the choices: the general selects get it as values with labels, the
 * currency select as a plain list of allowed texts. Both mappings are computed, so they follow the
 * field's properties.
 */
import { computed } from 'vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { getOptionsRelatedToSiblingFields } from '@/forms/widgets/core/getOptionsRelatedToSiblingFields'
import { useBaseFormWidgetEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import { getWrapperHintProperties } from '@/forms/widgets/core/widgetHints'
import { isString } from '@/kernel/guards/guards'

/** A select's "input" is its search text, which is no value. */
export function useFormSelectEvents(emit: WidgetEmit) {
  const { emitChange, emitFocus, emitBlur } = useBaseFormWidgetEvents(emit)
  return { emitChange, emitFocus, emitBlur }
}

/**
 * A member without a label shows its own value: enum [1, 2] with the labels { "1": "One" } gives
 * "One" and "2". Without an enum the list is empty.
 */
export function useEnumOptions(props: FormWrapperWidgetProps) {
  const members = computed(() => props.extraProperties?.enum)
  const labels = computed(() => props.extraProperties?.labels)
  // Kept apart, so that typing in another field does not hand the control a new list of all countries.
  return computed(() =>
    (members.value ?? []).map((value) => ({ value, label: labels.value?.[String(value)] ?? String(value) })),
  )
}

export function useFormSelect(props: FormWrapperWidgetProps) {
  const options = useEnumOptions(props)

  const componentProps = computed(() => {
    // With "BR" as the only option, the control is locked once "BR" is chosen, but stays open
    // while the field is empty or holds something else. The comparison is strict, so the text "1"
    // does not match the number 1.
    const isOnlyChoiceMade = !!props.value && options.value.length === 1 && options.value[0]?.value === props.value
    return {
      options: options.value,
      selectedValue: props.value ?? '',
      placeholder: props.title,
      disabled: isOnlyChoiceMade || props.disabled,
      ...props.options,
      ...getWrapperHintProperties(props),
      name: props.name,
      autofocus: props.autofocus,
    }
  })
  return { componentProps }
}

export function useFormCurrencySelect(props: FormWrapperWidgetProps) {
  const members = computed(() => props.extraProperties?.enum)
  // Without an enum this is undefined, not an empty list.
  const allowedCurrencies = computed(() => members.value?.filter(isString))

  const componentProps = computed(() => {
    const { options, extraProperties } = props
    // A missing delay becomes the text "undefined" and parses to NaN, which is passed on as
    // undefined below; "300" gives the number 300.
    const loaderDelay = Number.parseInt(String(options?.loaderDelay), 10)
    return {
      name: props.name,
      selectedValue: props.value,
      label: props.title,
      disabled: props.disabled,
      ...getOptionsRelatedToSiblingFields(
        'countryCode',
        options?.relatedCountryFieldId,
        extraProperties?.formData,
        options,
      ),
      allowedCurrencies: allowedCurrencies.value,
      loaderDelay: Number.isNaN(loaderDelay) ? undefined : loaderDelay,
      ...getWrapperHintProperties(props),
      autofocus: props.autofocus,
    }
  })
  return { componentProps }
}
