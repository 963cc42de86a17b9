/*
 * Shows a field as a drop-down list, in single or multi-select mode. The field's value is always
 * one text; in multi-select mode it is split into a list for the control, and a click on an item
 * changes that list and sends it back joined.
 */
import { computed } from 'vue'
import { InputEventType } from '@/forms/inputs/core/inputEvents'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { toggleValue } from '@/forms/selects/drop-list/dropListOptions'
import DropListSelect from '@/forms/selects/drop-list/DropListSelect.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import type { WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import { getWrapperHintProperties } from '@/forms/widgets/core/widgetHints'
import { useEnumOptions } from './selectMappings'

/** In multi-select mode the field holds the chosen values in one text. */
function getSelectedList({ value }: FormWrapperWidgetProps): string[] {
  // Splitting an empty text would give one empty piece, so a missing value is turned into an empty
  // list first.
  const pieces = value ? String(value).split(',') : []
  // Values are stored as "a, b"; untrimmed, the second piece would be " b" and match no option.
  return pieces.map((piece) => piece.trim())
}

function useFormDropListSelect(props: FormWrapperWidgetProps) {
  const options = useEnumOptions(props)
  // The field's own options can replace the placeholder and the disabled state, but not autofocus,
  // which comes last.
  const componentProps = computed(() => ({
    options: options.value,
    selected: props.options?.isMultiselectMode ? getSelectedList(props) : (props.value ?? ''),
    placeholder: props.title,
    disabled: props.disabled,
    ...props.options,
    ...getWrapperHintProperties(props),
    autofocus: props.autofocus,
  }))
  return { componentProps }
}

function useFormDropListEvents(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return {
    emitItemClick(item: string) {
      // Values must be free of commas in this mode, as "a,b" would be read back as two.
      const value = props.options?.isMultiselectMode ? toggleValue(getSelectedList(props), item).join(', ') : item
      emit(InputEventType.CHANGE, { name: props.name, value })
    },
    emitFocus: () => emit(InputEventType.FOCUS, { name: props.name, value: props.value }),
    emitBlur: () => emit(InputEventType.BLUR, { name: props.name, value: props.value }),
  }
}

export default createFormFieldWidget(DropListSelect, {
  name: 'FormDropListSelect',
  useComponentProps: useFormDropListSelect,
  useEvents: useFormDropListEvents,
})
