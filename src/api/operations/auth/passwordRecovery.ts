import { defineMutation } from '@/api/documents/defineOperation'

/** Sends a link for restoring the password by e-mail. */
export const sendRestorePasswordLinkToEmail = defineMutation<unknown, unknown>({
  name: 'sendRestorePasswordLinkToEmail',
  path: 'pwdRecoveryEmail.sendUid',
  input: 'PwdRecoveryEmailSendUidInput!',
  select: 'result',
})

/** Checks the one-time id of such a link. */
export const checkRestorePasswordUid = defineMutation<unknown, unknown>({
  name: 'checkRestorePasswordUid',
  path: 'pwdRecoveryEmail.isValidUid',
  input: 'PwdRecoveryEmailCheckUidInput!',
  select: 'result',
})

/** Sets a new password with the id of the link. */
export const doRestorePasswordByEmail = defineMutation<unknown, unknown>({
  name: 'doRestorePasswordByEmail',
  path: 'pwdRecoveryEmail.changePwdByEmail',
  input: 'PwdRecoveryEmailChangePwdInput!',
  select: 'result',
})

/** Sends a code for restoring the password by SMS. */
export const sendRestorePasswordSmsToPhone = defineMutation<unknown, unknown>({
  name: 'sendRestorePasswordSmsToPhone',
  path: 'pwdRecoveryPhone.sendSms',
  input: 'PwdRecoveryPhoneSendSmsInput!',
  select: 'result',
})

/** Sends the code in the way that the server chooses, and answers which. */
export const sendRestorePasswordSmsOrCallToPhone = defineMutation<unknown, unknown>({
  name: 'sendRestorePasswordSmsOrCallToPhone',
  path: 'pwdRecoveryPhone.sendPasswordResetVerificationCode',
  input: 'PwdRecoveryPhoneSendSmsInput!',
  select: 'formStep codeDeliveryMethod',
})

/** Checks the code that was sent to the phone. */
export const checkRestorePasswordSms = defineMutation<unknown, unknown>({
  name: 'checkRestorePasswordSms',
  path: 'pwdRecoveryPhone.checkSms',
  input: 'PwdRecoveryPhoneCheckSmsInput!',
  select: 'result',
})

/** Sets a new password with that code. */
export const doRestorePasswordByPhone = defineMutation<unknown, unknown>({
  name: 'doRestorePasswordByPhone',
  path: 'pwdRecoveryPhone.changePwdByPhone',
  input: 'PwdRecoveryPhoneChangePwdInput!',
  select: 'result',
})
