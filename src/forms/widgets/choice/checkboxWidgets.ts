/*
 * Translates between a field's value and a checkbox: the value goes in as a checked flag, and the
 * DOM event comes out as a boolean under the field's name.
 */
import { computed } from 'vue'
import VCheckbox from '@/forms/inputs/checkbox/VCheckbox.vue'
import { getInputElement } from '@/forms/inputs/core/textEditing'
import type { FormDataEvent } from '@/forms/schema/formValues'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDataEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import { getErrorFields } from '@/forms/widgets/core/widgetHints'

export function getToggleProps({ value, name, disabled, options, autofocus }: FormWrapperWidgetProps) {
  // Null, an empty text and 0 all show as unchecked. Options can override disabled, but not
  // autofocus.
  return { checked: !!value, name, disabled, ...options, autofocus }
}

export function useFormCheckbox(props: FormWrapperWidgetProps) {
  const componentProps = computed(() => ({ ...getToggleProps(props), ...getErrorFields(props.options, props.error) }))
  return { componentProps }
}

function checkboxEventToDataEvent(event: Event, name: string): FormDataEvent {
  // An event without an input element gives false, so the form gets a boolean in any case.
  return { name, value: !!getInputElement(event)?.checked }
}

export function useFormCheckboxEvents(emit: WidgetEmit, props: Pick<FormWrapperWidgetProps, 'name'>) {
  return useFormDataEvents(emit, (event: Event) => checkboxEventToDataEvent(event, props.name))
}

export const FormCheckbox = createFormFieldWidget(VCheckbox, {
  name: 'FormCheckbox',
  useComponentProps(props) {
    const { componentProps } = useFormCheckbox(props)
    // The title is set last, so here, unlike in the switch, an option cannot replace it.
    return { componentProps: computed(() => ({ ...componentProps.value, label: props.title })) }
  },
  useEvents: useFormCheckboxEvents,
})
