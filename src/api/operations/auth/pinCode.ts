import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type {
  PinCodeInput,
  PinCodeStatusResult,
  ResetPinCodeInput,
  SendPinResetCodeInput,
  SendPinResetCodeResult,
  VerifyPinCodeInput,
} from '@/api/types/auth/pinCode'

/** Whether a PIN is set, and until when it is banned. */
export const getPinCodeStatus = defineQuery<NoInput, PinCodeStatusResult>({
  name: 'getPinCodeStatus',
  path: 'pinCode.getPinCodeStatus',
  select: 'wasPinCodeSetOnce status bannedUntil',
})

/** Sets the PIN. */
export const doCreatePinCode = defineMutation<PinCodeInput, Acknowledgement>({
  name: 'doCreatePinCode',
  path: 'pinCode.createPinCode',
  input: 'CreatePinCodeRequest!',
  select: 'result',
  sendOnce: false,
})

/** Checks the PIN before a protected action. */
export const doVerifyPinCode = defineMutation<VerifyPinCodeInput, Acknowledgement>({
  name: 'doVerifyPinCode',
  path: 'pinCode.verifyPinCode',
  input: 'VerifyPinCodeRequest!',
  sendOnce: true,
  select: 'result',
})

/** Removes the PIN. */
export const doDeletePinCode = defineMutation<PinCodeInput, Acknowledgement>({
  name: 'doDeletePinCode',
  path: 'pinCode.deletePinCode',
  input: 'DeletePinCodeRequest!',
  sendOnce: true,
  select: 'result',
})

/** Unlocks profile changes with the token of a passed PIN check. A mutation, despite its name. */
export const getAssertProfile = defineMutation<{ token: string }, Acknowledgement>({
  name: 'getAssertProfile',
  path: 'pinCode.assertProfile',
  input: 'AssertProfilePinCodeRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends a token for resetting the PIN by e-mail. A second letter would spoil the link of the first. */
export const sendRestorePinLinkToEmail = defineMutation<EmptyInput, Acknowledgement>({
  name: 'sendRestorePinLinkToEmail',
  path: 'pinCode.sendResetTokenEmail',
  input: 'EmptyMutationRequest!',
  select: 'result',
  sendOnce: true,
})

/** Sends a token for resetting the PIN to the phone. */
export const sendRestorePinLinkToPhone = defineMutation<SendPinResetCodeInput, SendPinResetCodeResult>({
  name: 'sendRestorePinLinkToPhone',
  path: 'pinCode.sendResetTokenPhone',
  input: 'SendResetTokenPhoneRequest!',
  select: 'result codeDeliveryMethod',
  sendOnce: false,
})

/** Resets the PIN with the token from the e-mail. */
export const resetPinCodeEmail = defineMutation<ResetPinCodeInput, Acknowledgement>({
  name: 'resetPinCodeEmail',
  path: 'pinCode.resetPinCodeEmail',
  input: 'ResetPinCodeRequest!',
  select: 'result',
  sendOnce: false,
})

/** Resets the PIN with the token sent to the phone. */
export const resetPinCodePhone = defineMutation<ResetPinCodeInput, Acknowledgement>({
  name: 'resetPinCodePhone',
  path: 'pinCode.resetPinCodePhone',
  input: 'ResetPinCodeRequest!',
  select: 'result',
  sendOnce: false,
})
