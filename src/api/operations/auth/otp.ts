import { defineMutation, type EmptyInput } from '@/api/documents/defineOperation'

/** Sends a one-time code by e-mail. */
export const doSendOtpCodeEmail = defineMutation<EmptyInput, unknown>({
  name: 'doSendOtpCodeEmail',
  path: 'otp.sendOtpCodeEmail',
  input: 'EmptyMutationRequest!',
  select: 'result',
})

/** Sends a one-time code to the phone. */
export const doSendOtpCodePhone = defineMutation<unknown, unknown>({
  name: 'doSendOtpCodePhone',
  path: 'otp.sendOtpCodePhone',
  input: 'SendOtpCodePhoneRequest!',
  select: 'result codeDeliveryMethod',
})

/** Checks a one-time code. */
export const doVerifyOtpCode = defineMutation<unknown, unknown>({
  name: 'doVerifyOtpCode',
  path: 'otp.verifyOtpCode',
  input: 'VerifyOtpCodeRequest!',
  select: 'result',
})
