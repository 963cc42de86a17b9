import type { FormErrors } from './formErrors'
import type { FormDataObject } from './formValues'

/** What a form emits with its events. A screen acts on a submit only when both error maps are null. */
export interface FormOutput {
  formData: FormDataObject
  /** The validation errors of the touched fields. */
  errors: FormErrors | null
  /** The server's errors that still apply to the data. */
  customErrors: FormErrors | null
  /** The key that caused the event; empty for events of the whole form. */
  field: string
}
