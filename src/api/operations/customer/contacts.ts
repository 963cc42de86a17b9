import { defineMutation, type EmptyInput } from '@/api/documents/defineOperation'
import type { VerificationObjectType } from '@/api/enums/verification'
import type { Acknowledgement } from '@/api/types/common'
import type {
  SendPhoneCodeInput,
  SendPhoneCodeResult,
  VerifyPhoneCodeInput,
  VerifyPhoneCodeResult,
} from '@/api/types/customer/phoneCodes'
import type { EmailChangeInput } from '@/api/types/customer/profile'

/** Sends a confirmation code to a new e-mail address. */
export const sendConfirmationCodeEmail = defineMutation<EmailChangeInput, Acknowledgement>({
  name: 'sendConfirmationCodeEmail',
  path: 'customer.sendConfirmationCodeEmail',
  input: 'EmailChangeRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends the verification e-mail again, with the kind of proof asked for. */
export const resendVerificationEmailV2 = defineMutation<
  { verificationObjectType: VerificationObjectType },
  Acknowledgement
>({
  name: 'resendVerificationEmailV2',
  path: 'customer.resendVerificationEmailV2',
  input: 'EmailResendRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends a confirmation code to the customer's phone. */
export const sendPhoneConfirmationCode = defineMutation<EmptyInput, Acknowledgement>({
  name: 'sendPhoneConfirmationCode',
  path: 'customer.sendPhoneConfirmationCode',
  input: 'EmptyMutationRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends a confirmation code to a new phone number. */
export const sendPhoneVerificationCode = defineMutation<SendPhoneCodeInput, SendPhoneCodeResult>({
  name: 'sendPhoneVerificationCode',
  path: 'customer.sendPhoneVerificationCode',
  input: 'ChangePhoneRequest!',
  select: 'phoneCodeMethod codeDeliveryMethod',
  sendOnce: false,
})

/** Checks the phone code; the answer may ask for an identity check. */
export const verifyPhoneCode = defineMutation<VerifyPhoneCodeInput, VerifyPhoneCodeResult>({
  name: 'verifyPhoneCode',
  path: 'customer.verifyPhoneCode',
  input: 'VerifyPhoneRequest!',
  select: 'anchorIgnore result status strategy sumsubToken { token purseMask }',
  sendOnce: true,
})
