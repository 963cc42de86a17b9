/*
 * Makes the pie timer control a form widget, leaving props and events to `createFormFieldWidget`.
 */
import PieTimerInput from '@/forms/inputs/code/PieTimerInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'

export default createFormFieldWidget(PieTimerInput, { name: 'FormPieTimerInput' })
