/*
 * Makes the currency control a form widget, leaving props and events to `createFormFieldWidget`.
 */
import SmartCurrencyInput from '@/forms/inputs/amount/SmartCurrencyInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'

export default createFormFieldWidget(SmartCurrencyInput, { name: 'FormCurrencyInput' })
