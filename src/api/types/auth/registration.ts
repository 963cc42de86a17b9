import type { CustomerRegistrationType, RegistrationFormStep } from '@/api/enums/auth'
import type { Sparse } from '@/api/types/common'
import type { CustomerData } from '@/api/types/customer/customerData'
import type { FormParam, UiFormSchema } from '@/api/types/forms'

/** One step of a registration, as the server lays it out. */
export type RegistrationForm = Sparse<{
  uiFormSchema: UiFormSchema
  /** A JSON Schema, as text. */
  formValidationSchema: string
  registrationType: CustomerRegistrationType
  formName: string
  schemaId: string
  /** The lower number is preferred. */
  priority: number
  formStep: RegistrationFormStep
  /** Per cent. */
  formProgress: number
  formError: string
  hasFieldsErrors: boolean
  /** A `PhoneCodeMethod` or a `CodeDeliveryMethod`. */
  codeDeliveryMethod: string
  isPhoneVerificationRequired: boolean
  /** Set on the form of a social registration. */
  oAuthProvider: string
  goBack: Sparse<{ schemaId: string; formParams: FormParam[] }>
}>

export type AvailableFormsResult = Sparse<{
  forms: RegistrationForm[]
  regBannerUrl: string
  isExcludedCountry: boolean
}>

export interface SimpleRegistrationInput {
  cordovaDeviceUUID?: string
  appGUID?: string
  appsflyerId: string
  firebaseInstallationId: string
  registrationType: CustomerRegistrationType
  schemaId: string
  /** A key may come twice: as entered, and as the server last sent it. */
  formParams: FormParam[]
  formName?: string
  helmetDeviceId?: string
  helmetId?: string
}

export interface RegisterInput {
  simpleRegistration?: SimpleRegistrationInput
}

export type RegistrationResult = Sparse<{
  /** "SUCCESS" once the account exists. */
  result: string
  /** The next step, or the same one with its errors. */
  form: RegistrationForm
  generatedPassword: string
  customerData: CustomerData
  /** The account was already there, and the server has logged its owner in. */
  autoLoginPerformed: boolean
}>
