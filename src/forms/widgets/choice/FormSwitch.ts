/*
 * Shows a boolean field as a switch and reports each new state under the field's name. It shares
 * its toggle properties with the checkbox.
 */
import { computed } from 'vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDataEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import VSwitch from '@/ui-kit/switches/VSwitch.vue'
import { getToggleProps } from './checkboxWidgets'

function useFormSwitch(props: FormWrapperWidgetProps) {
  // The field's options are spread after the label, so a label among them wins over the title.
  return { componentProps: computed(() => ({ label: props.title, ...getToggleProps(props) })) }
}

function useFormSwitchEvents(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return useFormDataEvents(emit, (value: boolean) => ({ name: props.name, value }))
}

export default createFormFieldWidget(VSwitch, {
  name: 'FormSwitch',
  useComponentProps: useFormSwitch,
  useEvents: useFormSwitchEvents,
})
