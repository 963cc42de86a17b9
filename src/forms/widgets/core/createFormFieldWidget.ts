import { camelize, defineComponent, h, withDirectives, type Component, type PropType } from 'vue'
import type { FormFieldOptions } from '@/forms/schema/FormUiSchema'
import { getFormWrapperWidgetProps, type FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { isRecord } from '@/kernel/guards/guards'
import { vAutoId } from '@/ui-kit/directives/vAutoId'
import { useCommonFormWidgetProps, type ControlProps } from './useCommonFormWidgetProps'
import {
  formFieldWidgetEmits,
  passedWidgetEmits,
  useBaseFormWidgetEvents,
  type WidgetEmit,
  type WidgetEmitters,
} from './widgetEvents'

export interface FormFieldWidgetOptions {
  name: string
  /** Derives the control's properties from the field's. */
  useComponentProps?: (props: FormWrapperWidgetProps) => ControlProps
  /** Turns the control's events into the form's. */
  useEvents?: (emit: WidgetEmit, props: FormWrapperWidgetProps) => WidgetEmitters
  /** False for a widget that only shows something. */
  hasEvents?: boolean
  /** The run-time type of the `options` property. */
  optionsType?: PropType<FormFieldOptions>
}

function toListeners(emitters: WidgetEmitters) {
  return Object.fromEntries(Object.entries(emitters).map(([name, emitter]) => [name.replace('emit', 'on'), emitter]))
}

/** Options come from servers, and those that the control does not know must not land on its element. */
function keepKnownProps(control: Component, props: Record<string, unknown>) {
  const declared = 'props' in control && control.inheritAttrs !== false ? control.props : undefined
  if (!isRecord(declared)) return props
  return Object.fromEntries(Object.entries(props).filter(([name]) => camelize(name) in declared))
}

/** Makes the widget that shows one field of a schema form through `control`, which must have a single root. */
/* @__NO_SIDE_EFFECTS__ */
export function createFormFieldWidget(control: Component, options: FormFieldWidgetOptions): Component {
  const { name, useComponentProps = useCommonFormWidgetProps, hasEvents = true, optionsType } = options
  const { useEvents = useBaseFormWidgetEvents } = options

  return defineComponent({
    name,
    // The form listens to every event on every widget; none of its listeners may reach the control untranslated.
    inheritAttrs: false,
    props: getFormWrapperWidgetProps(optionsType),
    emits: hasEvents ? [...formFieldWidgetEmits, ...passedWidgetEmits] : [],
    setup(props, { emit }) {
      const { componentProps } = useComponentProps(props)
      const listeners = hasEvents ? toListeners(useEvents(emit, props)) : {}
      return () =>
        withDirectives(h(control, { ...keepKnownProps(control, componentProps.value), ...listeners }), [
          [vAutoId, name],
        ])
    },
  })
}
