/*
 * Extends the common widget properties with a country code and a city taken from sibling fields,
 * whose ids stand in the field's options. It names no events of its own, so the widget factory
 * supplies the basic ones.
 */
import { computed } from 'vue'
import AutocompleteAddress from '@/forms/address/AutocompleteAddress.vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { getOptionsRelatedToSiblingFields } from '@/forms/widgets/core/getOptionsRelatedToSiblingFields'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'

function useFormAutocompleteAddress(props: FormWrapperWidgetProps) {
  const common = useCommonFormWidgetProps(props)
  const componentProps = computed(() => {
    const { relatedCountryFieldId, relatedCityFieldId } = props.options ?? {}
    const formData = props.extraProperties?.formData
    const own = common.componentProps.value
    const withCountry = getOptionsRelatedToSiblingFields('countryCode', relatedCountryFieldId, formData, own)
    // This call builds on the result of the first; starting from the common properties again would
    // leave out the country code.
    return getOptionsRelatedToSiblingFields('selectedCity', relatedCityFieldId, formData, withCountry)
  })
  return { componentProps }
}

export default createFormFieldWidget(AutocompleteAddress, {
  name: 'FormAutocompleteAddress',
  useComponentProps: useFormAutocompleteAddress,
})
