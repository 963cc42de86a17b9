import { defineMutation, type EmptyInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { SendOtpCodeInput, SendOtpCodeResult, VerifyOtpCodeInput } from '@/api/types/auth/otp'

/** Sends a one-time code by e-mail. */
export const doSendOtpCodeEmail = defineMutation<EmptyInput, Acknowledgement>({
  name: 'doSendOtpCodeEmail',
  path: 'otp.sendOtpCodeEmail',
  input: 'EmptyMutationRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends a one-time code to the phone. */
export const doSendOtpCodePhone = defineMutation<SendOtpCodeInput, SendOtpCodeResult>({
  name: 'doSendOtpCodePhone',
  path: 'otp.sendOtpCodePhone',
  input: 'SendOtpCodePhoneRequest!',
  select: 'result codeDeliveryMethod',
  sendOnce: false,
})

/** Checks a one-time code. */
export const doVerifyOtpCode = defineMutation<VerifyOtpCodeInput, Acknowledgement>({
  name: 'doVerifyOtpCode',
  path: 'otp.verifyOtpCode',
  input: 'VerifyOtpCodeRequest!',
  select: 'result',
  sendOnce: false,
})
