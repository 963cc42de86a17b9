import type { PropType } from 'vue'
import type { FormErrorValue } from './formErrors'
import type { FormFieldOptions } from './FormUiSchema'
import type { FormDataObject, FormDataValue } from './formValues'

/** What a widget learns from the field's schema and from the rest of the form. */
export interface FormWidgetExtraProperties {
  enum?: unknown[]
  minLength?: number
  maxLength?: number
  pattern?: string
  labels?: Record<string, string>
  /** The whole form's data, for widgets that follow a sibling field. */
  formData?: FormDataObject
}

export interface FormWrapperWidgetProps<Options = FormFieldOptions> {
  name: string
  title?: string
  /** The hint under the field. */
  hintMessage?: string
  disabled?: boolean
  autofocus?: boolean
  value?: FormDataValue
  error?: FormErrorValue
  /** The field's options from the UI schema. */
  options?: Options
  /** What the schema and the other fields add. */
  extraProperties?: FormWidgetExtraProperties
}

/** `FormWrapperWidgetProps` as a run-time declaration, for widgets that are made without a template. */
export function getFormWrapperWidgetProps<Options = FormFieldOptions>(optionsType?: PropType<Options>) {
  return {
    name: { type: String, required: true as const },
    title: String,
    hintMessage: String,
    disabled: Boolean,
    autofocus: Boolean,
    // No run-time type: with Boolean among its types, an absent value would become false.
    value: { type: null as unknown as PropType<FormDataValue> },
    error: [String, Object, Array] as PropType<FormErrorValue>,
    options: { type: optionsType },
    extraProperties: Object as PropType<FormWidgetExtraProperties>,
  }
}
