import { defineMutation } from '@/api/documents/defineOperation'
import type {
  CheckRestoreCodeInput,
  RecoveryResult,
  RestoreByEmailInput,
  RestoreByPhoneInput,
  RestoreLinkInput,
  SendRestoreCodeInput,
  SendRestoreCodeResult,
  SendRestoreLinkInput,
} from '@/api/types/auth/passwordRecovery'

/** Sends a link for restoring the password by e-mail. */
export const sendRestorePasswordLinkToEmail = defineMutation<SendRestoreLinkInput, RecoveryResult>({
  name: 'sendRestorePasswordLinkToEmail',
  path: 'pwdRecoveryEmail.sendUid',
  input: 'PwdRecoveryEmailSendUidInput!',
  select: 'result',
  sendOnce: false,
})

/** Checks the one-time id of such a link. */
export const checkRestorePasswordUid = defineMutation<RestoreLinkInput, RecoveryResult>({
  name: 'checkRestorePasswordUid',
  path: 'pwdRecoveryEmail.isValidUid',
  input: 'PwdRecoveryEmailCheckUidInput!',
  select: 'result',
  sendOnce: false,
})

/** Sets a new password with the id of the link. */
export const doRestorePasswordByEmail = defineMutation<RestoreByEmailInput, RecoveryResult>({
  name: 'doRestorePasswordByEmail',
  path: 'pwdRecoveryEmail.changePwdByEmail',
  input: 'PwdRecoveryEmailChangePwdInput!',
  select: 'result',
  sendOnce: true,
})

/** Sends a code for restoring the password by SMS. */
export const sendRestorePasswordSmsToPhone = defineMutation<SendRestoreCodeInput, RecoveryResult>({
  name: 'sendRestorePasswordSmsToPhone',
  path: 'pwdRecoveryPhone.sendSms',
  input: 'PwdRecoveryPhoneSendSmsInput!',
  select: 'result',
  sendOnce: false,
})

/** Sends the code in the way that the server chooses, and answers which. */
export const sendRestorePasswordSmsOrCallToPhone = defineMutation<SendRestoreCodeInput, SendRestoreCodeResult>({
  name: 'sendRestorePasswordSmsOrCallToPhone',
  path: 'pwdRecoveryPhone.sendPasswordResetVerificationCode',
  input: 'PwdRecoveryPhoneSendSmsInput!',
  select: 'formStep codeDeliveryMethod',
  sendOnce: false,
})

/** Checks the code that was sent to the phone. */
export const checkRestorePasswordSms = defineMutation<CheckRestoreCodeInput, RecoveryResult>({
  name: 'checkRestorePasswordSms',
  path: 'pwdRecoveryPhone.checkSms',
  input: 'PwdRecoveryPhoneCheckSmsInput!',
  select: 'result',
  sendOnce: false,
})

/** Sets a new password with that code. */
export const doRestorePasswordByPhone = defineMutation<RestoreByPhoneInput, RecoveryResult>({
  name: 'doRestorePasswordByPhone',
  path: 'pwdRecoveryPhone.changePwdByPhone',
  input: 'PwdRecoveryPhoneChangePwdInput!',
  select: 'result',
  sendOnce: true,
})
