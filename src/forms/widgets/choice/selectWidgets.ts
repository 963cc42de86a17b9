/*
 * Declares the select widgets by joining each control to its property mapping. The single and the
 * searchable select share one mapping, while the currency select has its own, which passes allowed
 * currencies instead of options. They all use the same events, without the search input.
 */
import CurrencySelect from '@/forms/selects/currency/CurrencySelect.vue'
import SelectWithSearch from '@/forms/selects/fields/SelectWithSearch.vue'
import SingleSelect from '@/forms/selects/fields/SingleSelect.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormCurrencySelect, useFormSelect, useFormSelectEvents } from './selectMappings'

export const FormSingleSelect = createFormFieldWidget(SingleSelect, {
  name: 'FormSingleSelect',
  useComponentProps: useFormSelect,
  useEvents: useFormSelectEvents,
})

export const FormSelectWithSearch = createFormFieldWidget(SelectWithSearch, {
  name: 'FormSelectWithSearch',
  useComponentProps: useFormSelect,
  useEvents: useFormSelectEvents,
})

export const FormCurrencySelect = createFormFieldWidget(CurrencySelect, {
  name: 'FormCurrencySelect',
  useComponentProps: useFormCurrencySelect,
  useEvents: useFormSelectEvents,
})
