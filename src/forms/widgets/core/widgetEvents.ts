import { CustomInputEventType, InputEventType, type InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { FormDataEvent, FormDataValue } from '@/forms/schema/formValues'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'

/** The events that carry a `FormDataEvent`. */
export const formFieldWidgetEmits = [
  InputEventType.CHANGE,
  InputEventType.INPUT,
  InputEventType.FOCUS,
  InputEventType.BLUR,
] as const

/** The events that the form only passes on to its screen. */
export const passedWidgetEmits = [
  CustomInputEventType.FILLED,
  CustomInputEventType.ICON_PREFIX_CLICK,
  CustomInputEventType.ICON_SUFFIX_CLICK,
  CustomInputEventType.SUFFIX_BUTTON_CLICK,
  CustomInputEventType.HINT_LINK_CLICKED,
] as const

export type WidgetEventName = (typeof formFieldWidgetEmits)[number] | (typeof passedWidgetEmits)[number]

export type WidgetEmit = (event: WidgetEventName, payload?: unknown) => void

type ControlListener = (payload: never) => void

/** Each one listens to the control's event of the same name. An event without one is not passed on. */
export interface WidgetEmitters {
  emitInput?: ControlListener
  emitChange?: ControlListener
  emitFocus?: ControlListener
  emitBlur?: ControlListener
  emitFilled?: ControlListener
  emitIconPrefixClick?: ControlListener
  emitIconSuffixClick?: ControlListener
  emitSuffixButtonClick?: ControlListener
  emitHintLinkClicked?: ControlListener
  emitItemClick?: ControlListener
}

/** The four value events, for a control that reports in a shape of its own. */
export function useFormDataEvents<Payload>(emit: WidgetEmit, toFormDataEvent: (payload: Payload) => FormDataEvent) {
  const emitterOf = (event: WidgetEventName) => (payload: Payload) => emit(event, toFormDataEvent(payload))
  return {
    emitInput: emitterOf(InputEventType.INPUT),
    emitChange: emitterOf(InputEventType.CHANGE),
    emitFocus: emitterOf(InputEventType.FOCUS),
    emitBlur: emitterOf(InputEventType.BLUR),
  }
}

/** A part is reported without `fieldOriginalName`, which would show the field's errors from the first key on. */
export function useBaseFormWidgetEvents(emit: WidgetEmit) {
  return useFormDataEvents(emit, ({ target: { name, value } }: InputValueEvent<FormDataValue>) => ({ name, value }))
}

export function useFormFilledEvent(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return { emitFilled: () => emit(CustomInputEventType.FILLED, props.name) }
}

/** Each press is reported with the field's name, so that the screen learns whose button it was. */
export function useFormInputButtonsEvents(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return {
    emitIconPrefixClick: () => emit(CustomInputEventType.ICON_PREFIX_CLICK, props.name),
    emitIconSuffixClick: () => emit(CustomInputEventType.ICON_SUFFIX_CLICK, props.name),
    emitSuffixButtonClick: () => emit(CustomInputEventType.SUFFIX_BUTTON_CLICK, props.name),
  }
}
