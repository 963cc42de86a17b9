import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { defineMiddlewareHook } from '@/api/documents/useOperationMiddleware'
import { customerDataFields } from '@/api/fragments/customer'
import { registrationFormFragment, uiFormSchemaFragment } from '@/api/fragments/forms'
import type { AvailableFormsResult, RegisterInput, RegistrationResult } from '@/api/types/auth/registration'
import type {
  IncompleteFieldsInput,
  IncompleteFieldsResult,
  UpdateIncompleteFieldsInput,
  UpdateIncompleteFieldsResult,
} from '@/api/types/auth/registrationCompletion'
import type { ProfileForm, UpdateProfileFieldsInput, UpdateProfileFieldsResult } from '@/api/types/customer/profile'

/** The registration forms on offer. */
export const getAvailableForms = defineQuery<NoInput, AvailableFormsResult>({
  name: 'getAvailableForms',
  path: 'registration.getAvailableForms',
  select: 'isExcludedCountry forms { ...RegistrationForm } regBannerUrl',
  fragments: [registrationFormFragment],
})

/** Submits one step of a registration. */
export const doRegistration = defineMutation<RegisterInput, RegistrationResult>({
  name: 'doRegistration',
  path: 'registration.submit',
  input: 'RegisterInput!',
  argument: 'inputForm',
  isForSession: true,
  select: `
    result
    form { ...RegistrationForm }
    generatedPassword
    customerData { ...CustomerDataFields }
    autoLoginPerformed
  `,
  fragments: [registrationFormFragment, customerDataFields],
  sendOnce: false,
})

/** The form of the fields that a short registration left open. */
export const getIncompleteRegistrationFields = defineQuery<IncompleteFieldsInput, IncompleteFieldsResult>({
  name: 'getIncompleteRegistrationFields',
  path: 'registration.getIncompleteRegistrationFields',
  input: 'IncompleteFieldsRequest!',
  select: 'schemaId formValidationSchema uiFormSchema { ...UiFormSchema }',
  fragments: [uiFormSchemaFragment],
})

/** Submits the fields that a short registration left open. */
export const updateIncompleteRegistrationFields = defineMutation<
  UpdateIncompleteFieldsInput,
  UpdateIncompleteFieldsResult
>({
  name: 'updateIncompleteRegistrationFields',
  path: 'registration.updateIncompleteRegistrationFields',
  input: 'UpdateIncompleteFieldsRequest!',
  select: 'result registrationForm { ...RegistrationForm }',
  fragments: [registrationFormFragment],
  sendOnce: false,
})

/** The form of the customer's personal data. */
export const getCustomerProfileFields = defineQuery<{ token?: string }, ProfileForm>({
  name: 'getCustomerProfileFields',
  path: 'registration.getCustomerProfileFields',
  input: 'GetProfileFieldsRequest',
  select: 'uiFormSchema { ...UiFormSchema } formValidationSchema schemaId formStep',
  fragments: [uiFormSchemaFragment],
})

/** Submits the form of the customer's personal data. */
export const updateCustomerProfileFields = defineMutation<UpdateProfileFieldsInput, UpdateProfileFieldsResult>({
  name: 'updateCustomerProfileFields',
  path: 'registration.updateCustomerProfileFields',
  input: 'UpdateIncompleteFieldsRequest!',
  select: 'result registrationForm { ...RegistrationForm }',
  fragments: [registrationFormFragment],
  sendOnce: false,
})

/** Lets a feature rewrite the input of `doRegistration` just before it is queued. */
export const useDoRegistration = defineMiddlewareHook(doRegistration)
