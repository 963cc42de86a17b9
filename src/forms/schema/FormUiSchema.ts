import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import type { FormControlType } from './FormControlType'
import type { FormErrorKeyword } from './FormErrorKeyword'
import type { FormDataValue } from './formValues'

/** When a field becomes touched, and so starts to show its errors. */
export enum FormFieldTouchedStrategy {
  /** When it loses the focus with a changed value. */
  Blur = 'blur',
  /** On every input. */
  Change = 'change',
}

export enum FormSubmitMode {
  AlwaysEnabled = 'AlwaysEnabled',
  DisabledByErrors = 'DisabledByErrors',
}

/** Handed to the widget as they are; the named ones are also read by the form itself. */
export interface FormFieldOptions {
  autofocus?: boolean
  isBirthday?: boolean
  /** The earliest year. */
  minDate?: string | number
  legalAge?: number
  /** The keys are the accepted extensions, without the dot. */
  fileTypes?: Readonly<Record<string, unknown>>
  max?: number
  forbiddenSymbols?: readonly string[]
  [option: string]: unknown
}

export interface FormUiSchemaField {
  /** "Text" when absent. */
  widget?: FormControlType
  /** The label, and the field's name in error texts. */
  title?: string
  hintMessage?: string
  /** A disabled field has no errors. */
  disabled?: boolean
  /** A hidden field keeps its value and has no errors. When absent, only the "Hidden" widget is hidden. */
  hidden?: boolean
  shortWidth?: boolean
  autofocus?: boolean
  /** "blur" when absent. */
  touchedStrategy?: FormFieldTouchedStrategy
  /** The field does not count among the required fields that are still empty. */
  isIgnoredByDisableCounter?: boolean
  default?: FormDataValue
  options?: FormFieldOptions
  /** The display text of each `enum` value. */
  labels?: Record<string, string>
  /** The field's identifier in the server's UI schema. */
  id?: string
}

/** `disabled` keeps the button off whatever the form's state; `id` serves as the test name without a `dataTestEl`. */
export interface FormSubmitButton extends VButtonProps {
  /** What a press pays, when it pays: see `vSpends`. */
  spends?: string
}

export type FormErrorTexts = Partial<Record<FormErrorKeyword, string>>

export interface FormErrorPatterns {
  common?: FormErrorTexts
  byWidget?: Partial<Record<FormControlType, FormErrorTexts>>
  /** For each widget, the text of each `pattern`. */
  byPattern?: Partial<Record<FormControlType, Record<string, string>>>
}

/** Which widget shows each field, with which texts and options. */
export interface FormUiSchema {
  /** A schema property without an entry here gets no initial value and no widget. */
  fields?: Record<string, FormUiSchemaField>
  /** When given, exactly these fields are rendered, in this order. */
  order?: readonly string[]
  /** Without one the form shows no button of its own. */
  submitButton?: FormSubmitButton | null
  validatorErrorPatterns?: FormErrorPatterns
  submitMode?: FormSubmitMode
}
