import type { HintLinkSide } from '@/forms/inputs/frame/hintProps'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataEvent } from '@/forms/schema/formValues'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import type { FormWidgetMap } from '@/forms/widgets/formWidgets'
import type { FormSnapshot } from './useFormData'

export interface VFormProps {
  /** What the data must look like. */
  schema: FormSchema
  /** Which widget shows each field. */
  uiSchema: FormUiSchema
  /** The server's errors; each shows while its field holds the refused value. */
  customErrors?: FormCustomErrors | null
  /** The screen's request is running: the form takes no presses. */
  isPending?: boolean
  /** Scrolls to the first field with an error and focuses it; true unless given. */
  focusOnError?: boolean
  /** The controls take their look for sheets. */
  isFromModal?: boolean
  /** Widgets that the screen has imported itself, so that the form need not wait for them. */
  widgets?: FormWidgetMap
}

export interface VFormEvents {
  input: [output: FormOutput]
  change: [output: FormOutput]
  focus: [output: FormOutput]
  blur: [output: FormOutput]
  /** Comes with errors too: the screen goes on only when both error maps are null. */
  submit: [output: FormOutput]
  'disabled-button-click': [output: FormOutput]
  filled: [field: string]
  'icon-prefix-click': [field: string]
  'icon-suffix-click': [field: string]
  'suffix-button-click': [field: string]
  'hint-link-clicked': [field: string, side: HintLinkSide]
}

/** What a form listens to on the widget of one field, ready for `v-on`. */
export interface FormWidgetListeners {
  input: (event: FormDataEvent) => void
  change: (event: FormDataEvent) => void
  focus: (event: FormDataEvent) => void
  blur: (event: FormDataEvent) => void
  filled: (field: string) => void
  'icon-prefix-click': (field: string) => void
  'icon-suffix-click': (field: string) => void
  'suffix-button-click': (field: string) => void
  'hint-link-clicked': (side: HintLinkSide) => void
}

/** What the slot named after a widget receives. */
export interface FormWidgetSlotProps {
  props: FormWrapperWidgetProps
  events: FormWidgetListeners
}

/** What a screen can do through a template reference to its form. */
export interface VFormRef {
  /** As a press on the button. */
  submit: (event?: Event) => void
  /** Back to the defaults that the form was created with, untouched and without errors. */
  reset: () => void
  /** Focuses the field that the form last focused, else the first. */
  focus: () => void
  focusByName: (name: string) => void
  focusByIndex: (index: number) => void
  getSnapshot: () => FormSnapshot
  restoreFromSnapShot: (snapshot: FormSnapshot, shouldValidate?: boolean) => void
  getCurrentOutput: () => FormOutput
  /** Touches every field and validates, without an event. */
  showValidationErrors: () => void
  /** The handler is called after the form's own "blur" event. */
  addEventListener: (eventName: 'blur', handler: (output: FormOutput) => void) => void
}
