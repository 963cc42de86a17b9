/*
 * Carries a password restore from the first request to the new password, keeping its progress in
 * the shared restore state. By e-mail, a sent link leads to a `willVerified` pair of address and
 * uid, which a check turns into the verified pair. By phone, a sent code sets the current phone,
 * and a passed code makes it the verified one. Setting the password takes the verified values from
 * the state, not from the form, so the steps have to run in this order.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PhoneCodeMethod } from '@/api/enums/auth'
import { ValidationSchema } from '@/api/enums/settings'
import {
  checkRestorePasswordSms,
  checkRestorePasswordUid,
  doRestorePasswordByEmail,
  doRestorePasswordByPhone,
  sendRestorePasswordLinkToEmail,
  sendRestorePasswordSmsOrCallToPhone,
  sendRestorePasswordSmsToPhone,
} from '@/api/operations/auth/passwordRecovery'
import type { RecoveryResult, SendRestoreCodeInput } from '@/api/types/auth/passwordRecovery'
import type { CodeChannel } from '@/api/types/auth/pinCode'
import { passCode, sendCode as sendCodeFor } from '@/auth/contacts/sendCode'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import { AppError } from '@/kernel/errors/app/AppError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useI18n } from '@/stores/i18n/useI18n'
import { updateAuthPasswordOf } from '@/stores/storage/authData'
import { readText, RestorePasswordFieldName as Field, toPhoneRecord } from './restoreFields'
import { useRestoreState } from './useRestoreState'

type Submitted = Pick<FormOutput, 'formData'>

/**
 * Stops a step whose predecessor has not run, before any request is sent. Null, the `false` of a
 * refused link and an empty string all count as missing.
 */
function need<Value>(value: Value | null | false, what: string): Value {
  if (!value) throw new AppError({ originalError: new Error(`Couldn't find ${what}`) })
  return value
}

/** Only an explicit false is a refusal: an answer need not carry the flag. */
function assertAccepted(answer: RecoveryResult | null | undefined, message?: string): void {
  // A null answer or one without `result` passes. The error is marked as not loggable, since a
  // refusal is an expected outcome.
  if (answer?.result === false) throw new AppError({ message, loggable: false })
}

const readCaptcha = ({ formData }: Submitted) => ({ captchaAnswer: readText(formData, Field.CAPTCHA_TOKEN) })

/**
 * For the two first sends. The e-mail resend, the code check and the new password by phone pass on
 * `captchaAnswer` alone.
 */
function readBothCaptchas(output: Submitted) {
  return { ...readCaptcha(output), captchaAnswerV3: readText(output.formData, Field.CAPTCHA_ANSWER_V3) }
}

/** One password restore, by a link or by a code. A refused request changes nothing and reaches the caller. */
export const useRestorePasswordStore = defineStore('restore-password', () => {
  const client = useGraphqlClient()
  const forms = useFormsStore()
  const { $t } = useI18n()
  const state = useRestoreState()

  /** Never fails: a failure becomes `mainFormErrorMessage`. */
  async function fetchMainFormSchemas() {
    // Cleared first, so that a successful retry does not leave the old message standing.
    state.mainFormErrorMessage.value = null
    // Each load catches its own error, so one failure does not keep `Promise.all` from waiting for
    // the other schema. If both fail, the later message stays.
    const load = (name: ValidationSchema) =>
      forms.fetchSchema(name).catch((error) => void (state.mainFormErrorMessage.value = normalizeError(error).message))
    await Promise.all([
      load(ValidationSchema.RESTORE_PASSWORD_SEND_LINK_TO_EMAIL),
      load(ValidationSchema.RESTORE_PASSWORD_SEND_SMS_TO_PHONE),
    ])
  }

  async function sendRestorePasswordLinkToEmailStore(output: Submitted) {
    // A missing address goes out as an empty string, which leaves the verdict to the server.
    const email = readText(output.formData, Field.EMAIL) ?? ''
    await sendRestorePasswordLinkToEmail(client, { options: { email, ...readBothCaptchas(output) } })
    state.setEmail(email)
  }

  async function resendRestorePasswordLinkToEmail(output: Submitted) {
    // Goes to the address of the first send, whatever the form holds by now.
    const email = need(state.currentEmail.value, 'email for resend restore link')
    await sendRestorePasswordLinkToEmail(client, { options: { email, ...readCaptcha(output) } })
  }

  /** Never fails on the server's account: a rejected link becomes state. */
  async function verifyRestorePasswordUid() {
    // These two checks stand outside the promise chain below, so a missing address or uid does
    // reject.
    const email = need(state.willVerifiedEmail.value, 'email for verify uid')
    const uid = need(state.willVerifiedUid.value, 'uid for verify uid')
    // The second `then` catches a failed request as well as the refusal thrown in the first one.
    // An accepted link gives undefined.
    const refusal = await checkRestorePasswordUid(client, { options: { email, uid } })
      .then((answer) => assertAccepted(answer, $t('TOVU_DEVICE_RECOVER_OLD_LINK')))
      .then(() => undefined, toAbstractError)
    // An accepted link stores the uid itself and a refused one stores `false`, which differs from
    // the null of a link not yet checked. The message and code below are reset to null on success.
    state.setVerifiedUid(!refusal && uid)
    state.setVerifiedEmail(!refusal && email)
    state.setFetchInitErrorMessage(refusal?.message ?? null)
    state.setFetchInitErrorCode(refusal?.code.toString() ?? null)
  }

  async function doRestorePasswordByEmailStore({ formData }: Submitted) {
    const email = need(state.verifiedEmail.value, 'email for change password')
    const uid = need(state.verifiedUid.value, 'uid for change password')
    const pwd = readText(formData, Field.PASSWORD) ?? ''
    // The refusal has to be thrown before the key store is touched, or a password that the server
    // did not take would be filled in at the next login.
    assertAccepted(await doRestorePasswordByEmail(client, { options: { pwd, email, uid } }))
    // The login page, which comes next, fills itself in from the key store.
    await updateAuthPasswordOf(email, pwd)
  }

  // Runs after every successful send, first or repeated, and starts the wait for the next resend
  // anew. A send that names no channel counts as a message.
  function noteSentCode(method: PhoneCodeMethod | null, channel?: CodeChannel | null) {
    state.setPhoneCodeMethod(method)
    state.setRetrySmsCodeTime(state.smsResendCodeTimer.value)
    state.codeDeliveryMethod.value = channel ?? PhoneCodeMethod.SMS
  }

  /** The server chooses between a message and a call. */
  async function sendCode(options: SendRestoreCodeInput) {
    const answer = await sendCodeFor((repeat) => sendRestorePasswordSmsOrCallToPhone(client, { options }, repeat))
    // Only after the send: a failed one leaves the earlier phone and timer as they were.
    state.setPhone(options.phone)
    noteSentCode(answer?.formStep ?? null, answer?.codeDeliveryMethod)
  }

  function requestRestorePasswordSms(output: Submitted) {
    return sendCode({ phone: toPhoneRecord(output.formData[Field.PHONE]), ...readBothCaptchas(output) })
  }

  async function resendRestorePasswordSms({ method }: { method?: PhoneCodeMethod }) {
    const options = { phone: need(state.currentPhone.value, 'phone for resend code'), captchaAnswer: null }
    // The method asked for wins over that of the last code. After a call, a resend without a
    // method goes back to the server's choice, while one with `SMS` forces a message.
    if ((method ?? state.phoneCheckType.value) !== PhoneCodeMethod.SMS) return sendCode(options)
    await sendCodeFor((repeat) => sendRestorePasswordSmsToPhone(client, { options }, repeat))
    noteSentCode(PhoneCodeMethod.SMS, PhoneCodeMethod.SMS)
  }

  async function checkRestorePasswordSmsStore(output: Submitted) {
    // Taken from the state, so the number that becomes verified is the one the code was sent to.
    const phone = need(state.currentPhone.value, 'phone for check sms')
    const sms = readText(output.formData, Field.CODE) ?? ''
    const options = { phone, sms, ...readCaptcha(output) }
    assertAccepted(await passCode((repeat) => checkRestorePasswordSms(client, { options }, repeat)))
    state.setVerifiedPhone(phone)
  }

  async function doRestorePasswordByPhoneStore(output: Submitted) {
    // The verified phone, not the current one: a number whose code has not passed cannot get this
    // far.
    const phone = need(state.verifiedPhone.value, 'phone for change password')
    const pwd = readText(output.formData, Field.PASSWORD) ?? ''
    assertAccepted(await doRestorePasswordByPhone(client, { options: { phone, pwd, ...readCaptcha(output) } }))
    // The key store knows a phone login as one string, such as `+14165550101`, so the record is
    // converted before the comparison.
    await updateAuthPasswordOf(getPhoneString(phone), pwd)
  }

  // `isMainFormReady` asks for both schemas, whichever tab is open, so it stays false while either
  // is missing.
  return {
    ...state,
    isMainFormReady: computed(() => Boolean(forms.restoreBySendSms && forms.restoreBySendLinkToEmail)),
    fetchMainFormSchemas,
    sendRestorePasswordLinkToEmailStore,
    resendRestorePasswordLinkToEmail,
    verifyRestorePasswordUid,
    doRestorePasswordByEmailStore,
    requestRestorePasswordSms,
    resendRestorePasswordSms,
    checkRestorePasswordSmsStore,
    doRestorePasswordByPhoneStore,
  }
})
