import type { Sparse } from '@/api/types/common'
import type { FormParam, UiFormSchema } from '@/api/types/forms'
import type { RegistrationForm } from './registration'

export interface IncompleteFieldsInput {
  /** A `CustomerCompletionAction`, in camel case. */
  customerAction: string | null
  paymentSystemId?: string | null
}

export type IncompleteFieldsResult = Sparse<{
  schemaId: string
  /** A JSON Schema, as text. */
  formValidationSchema: string
  /** Without fields when nothing is missing. */
  uiFormSchema: UiFormSchema
}>

export interface UpdateIncompleteFieldsInput extends IncompleteFieldsInput {
  schemaId: string
  formParams: FormParam[]
}

export type UpdateIncompleteFieldsResult = Sparse<{ result: string; registrationForm: RegistrationForm }>
