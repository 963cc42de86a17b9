/*
 * Connects the masked date control to a form field, adding to the four value events one that
 * reports the filled field by name.
 */
import DateMaskInput from '@/forms/inputs/text/DateMaskInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useBaseFormWidgetEvents, useFormFilledEvent } from '@/forms/widgets/core/widgetEvents'

export default createFormFieldWidget(DateMaskInput, {
  name: 'FormDate',
  useEvents: (emit, props) => ({ ...useBaseFormWidgetEvents(emit), ...useFormFilledEvent(emit, props) }),
})
