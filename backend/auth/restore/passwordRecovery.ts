/*
 * Lets customers who forgot their password set a new one, by an e-mailed link or by a code sent to
 * their phone. On the e-mail way the link's secret goes along with each request and is redeemed
 * once the new password is stored. On the phone way the code is redeemed first, and the session
 * remembers whose it was until the password arrives. Both ways end in setPassword, which holds the
 * password rules.
 */
import { type CaptchaType, PhoneCodeMethod } from '@/api/enums/auth'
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
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import { type Customer, findCustomer } from '@backend/accounts/customers'
import { checkCaptcha } from '@backend/auth/captcha/captcha'
import { isSecretValid, redeemSecret, sendCode, sendLink } from '@backend/auth/codes/outbox'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { fieldSchemas } from '@backend/forms/formSchemas'

const ACCEPTED: RecoveryResult = { result: true }
/**
 * Used when the first code comes by a call; text messages leave the length to sendCode.
 */
const CALL_CODE_LENGTH = 4
const COMMON_PASSWORDS = ['password1', 'password123', 'qwerty123']

export interface RecoveryRules {
  /** When set, a link or a first code needs the answer to a captcha of this kind. */
  captchaType?: CaptchaType
  /** The first code comes by a call. */
  isByCall?: boolean
}

export const useRecoveryRules = defineState((): RecoveryRules => ({}))

/** The account whose code this visitor has entered. */
const usePassedCode = defineSessionState((): { customer?: Customer } => ({}))

const toNumber = ({ prefix, suffix }: PhoneNumberInput) => `+${prefix}${suffix}`
const envelopeTo = (to: string) => ({ to: to.toLowerCase(), purpose: 'password reset' })

/**
 * An unknown address and a bad secret give the same error. The secret is tested here without being
 * redeemed, because one link is checked when it is opened and again when the password is sent.
 */
function findByLink(call: Call, { email, uid }: RestoreLinkInput): Customer {
  const customer = findCustomer(call, email)
  if (customer && isSecretValid(call, envelopeTo(email), uid)) return customer
  throw new OperationError('EXPIRED', 'This link is no longer valid')
}

/**
 * Throws before anything is stored, so a refused password leaves the old one in force.
 */
function setPassword(customer: Customer, password: string) {
  const { minLength, maxLength, pattern } = fieldSchemas.newPassword
  if (password.length > maxLength) throw new OperationError('REQUIRED', 'This password is too long')
  if (password.length < minLength || !new RegExp(pattern).test(password)) {
    throw new OperationError(
      'PASSWORD_VALIDATION_FAILED',
      `Use ${minLength} or more characters, with a letter and a digit`,
    )
  }
  // Compared in lower case, so Password123 is refused as well.
  if (COMMON_PASSWORDS.includes(password.toLowerCase())) {
    throw new OperationError('COMMON_PASSWORD', 'This password is too easy to guess')
  }
  // Compares with the current password, the one that is kept.
  if (password === customer.password)
    throw new OperationError('PREVIOUS_PASSWORD_USED', 'You have used this password before')
  customer.password = password
}

/**
 * Does nothing for an unknown number, and the callers answer as if a code had been sent.
 */
function sendCodeIfKnown(call: Call, phone: PhoneNumberInput, length?: number) {
  if (findCustomer(call, toNumber(phone))) sendCode(call, envelopeTo(toNumber(phone)), length)
}

/** No answer tells whether an address or a number has an account. */
export const passwordRecoveryOperations = {
  sendRestorePasswordLinkToEmail({ email, captchaAnswer }: SendRestoreLinkInput, call: Call) {
    checkCaptcha(call, useRecoveryRules(call).captchaType, captchaAnswer)
    // The address goes into the link because the secret is later checked together with it. It is
    // encoded so that characters such as @ or / cannot break the path.
    if (findCustomer(call, email))
      sendLink(call, envelopeTo(email), (uid) => `/pwdreset/${uid}/${encodeURIComponent(email)}`)
    return ACCEPTED
  },

  checkRestorePasswordUid(link: RestoreLinkInput, call: Call) {
    findByLink(call, link)
    return ACCEPTED
  },

  doRestorePasswordByEmail({ pwd, ...link }: RestoreByEmailInput, call: Call) {
    // The password is set before the link is redeemed, so a visitor whose password is refused can
    // use the same link again.
    setPassword(findByLink(call, link), pwd)
    redeemSecret(call, envelopeTo(link.email), link.uid)
    return ACCEPTED
  },

  sendRestorePasswordSmsOrCallToPhone(
    { phone, captchaAnswer }: SendRestoreCodeInput,
    call: Call,
  ): SendRestoreCodeResult {
    const { captchaType, isByCall } = useRecoveryRules(call)
    checkCaptcha(call, captchaType, captchaAnswer)
    sendCodeIfKnown(call, phone, isByCall ? CALL_CODE_LENGTH : undefined)
    return { formStep: isByCall ? PhoneCodeMethod.CALL_PASSWORD_CODE : PhoneCodeMethod.SMS }
  },

  sendRestorePasswordSmsToPhone({ phone }: SendRestoreCodeInput, call: Call) {
    sendCodeIfKnown(call, phone)
    return ACCEPTED
  },

  checkRestorePasswordSms({ phone, sms }: CheckRestoreCodeInput, call: Call) {
    if (!redeemSecret(call, envelopeTo(toNumber(phone)), sms)) throw new OperationError('WRONG_CODE', 'Wrong code')
    // The code is used up now, so the session has to remember the customer for
    // doRestorePasswordByPhone.
    usePassedCode(call).customer = findCustomer(call, toNumber(phone))
    return ACCEPTED
  },

  doRestorePasswordByPhone({ phone, pwd }: RestoreByPhoneInput, call: Call) {
    const { customer } = usePassedCode(call)
    // The number sent with the password must lead to the very customer whose code was entered, not
    // to another account.
    if (!customer || customer !== findCustomer(call, toNumber(phone))) {
      throw new OperationError('EXPIRED', 'Please ask for a new code')
    }
    setPassword(customer, pwd)
    // Forgotten after the password was accepted: a refused one can be corrected without a new
    // code, but a second change needs one.
    delete usePassedCode(call).customer
    return ACCEPTED
  },
}
