/*
 * Selects the registration form together with the schema that its fields are drawn from.
 * RegistrationForm spreads the schema once and the action twice, for sending the code and for
 * going back.
 */
import type { Fragment } from '@/api/documents/buildDocument'

/**
 * The sequence of the fields comes apart from the fields themselves, in `order`, so the position
 * within `fields` should not be relied on.
 */
export const uiFormSchemaFragment: Fragment = {
  name: 'UiFormSchema',
  on: 'UIFormSchema',
  select: `
    order
    fields {
      isFrontOnly id widget hidden title defaultValue disabled hintMessage type encrypted error
      labels { key value }
      options { key value }
    }
  `,
}

/**
 * Each action carries a `schemaId` of its own, distinct from the `schemaId` of the form around it.
 */
export const formActionFragment: Fragment = {
  name: 'FormAction',
  on: 'PaymentActionButton',
  select: 'formParams { key value } schemaId',
}

export const registrationFormFragment: Fragment = {
  name: 'RegistrationForm',
  on: 'RegistrationForm',
  select: `
    uiFormSchema { ...UiFormSchema }
    formValidationSchema registrationType trigger formError formErrorCaption formSuccess validated hasFieldsErrors
    duplicateUser formName affiliateId stage priority failsCount schemaId formStep formProgress codeDeliveryMethod
    isPhoneVerificationRequired oAuthProvider
    sendSms { ...FormAction }
    goBack { ...FormAction }
  `,
  fragments: [uiFormSchemaFragment, formActionFragment],
}
