import type { ValidationSchema } from '@/api/enums/settings'

export interface FormSchemaInput {
  schema: ValidationSchema
}

export interface FormSchemaResult {
  /** A JSON Schema, as text. */
  content: string | null
}

export interface UiFormOptionItem {
  label?: string | null
  name?: string | null
  value?: string | null
  isCopyEnabled?: boolean | null
}

export interface UiFormOption {
  key: string
  value?: string | null
}

export interface UiFormListOption extends UiFormOption {
  /** It wins over `value`. */
  valueList?: UiFormOptionItem[] | null
}

/** One field of a form that the server lays out. */
export interface UiFormField<Option extends UiFormOption = UiFormOption> {
  id: string
  /** A `FormControlType` or a `LegacyFormControlType`. */
  widget: string
  title?: string | null
  /** An object for a composite widget, such as the phone. */
  defaultValue?: string | boolean | object | null
  disabled?: boolean | null
  hidden?: boolean | null
  hintMessage?: string | null
  type?: 'BOOLEAN' | 'OBJECT' | 'STRING' | null
  /** The default value arrives masked. */
  encrypted?: boolean | null
  /** The server's complaint about the submitted value. */
  error?: string | null
  isFrontOnly?: boolean | null
  labels?: UiFormOption[] | null
  options?: Option[] | null
}

export interface UiFormSchema<Field = UiFormField> {
  order?: string[] | null
  fields?: Field[] | null
}

/** One value of a submitted form. */
export interface FormParam {
  key: string
  value: string | boolean | object
}
