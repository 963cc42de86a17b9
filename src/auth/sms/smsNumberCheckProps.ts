import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'

export interface SmsNumberCheckProps {
  /** The number that the code went to, as it is to be shown. */
  phone?: string
  /** The address that the code went to. */
  email?: string
  /** The code form's schema. */
  schema: FormSchema
  /** With an `order`, a code that the phone reads from a message fills the first field. */
  uiSchema: FormUiSchema
  customErrors?: FormCustomErrors | null
  /** The code is being checked. */
  isPending?: boolean
  /** The block stands on a sheet. */
  isInModal?: boolean
  /** Seconds until another code may be asked for. Without it the button shows at once. */
  showButtonTime?: number
  /** Seconds until the owner is told to offer another way. */
  hintTimeout?: number
  /** The seconds left, when the owner counts them too. */
  timeLeft?: number
  /** The code comes by a call. */
  isNewTel?: boolean
  /** The code restores the PIN. */
  isPin?: boolean
  /** The code went to the e-mail address. */
  isEmailVerification?: boolean
  /** The label of the link that changes the number; without one there is no link. */
  changePhoneLabel?: string
  /** The channel on which the code went out. */
  codeDeliveryMethod?: string | null
}

export type SmsNumberCheckEvents = {
  'show-hint-with-email-redirect': [isShown: true]
  'retry-button-click': []
  'change-phone': []
  'change-email': []
  /** Only without validation errors. */
  submit: [output: FormOutput]
  input: [output: FormOutput]
  blur: [output: FormOutput]
}
