/*
 * Types the requests and answers of password recovery by e-mail link and by phone code. Each way
 * builds its later inputs on an earlier one.
 */
import type { PhoneCodeMethod } from '@/api/enums/auth'
import type { Sparse } from '@/api/types/common'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import type { CodeChannel } from './pinCode'

interface CaptchaAnswers {
  captchaAnswer?: string | null
  /** The token of the invisible captcha. */
  captchaAnswerV3?: string | null
}

export type RecoveryResult = Sparse<{ result: boolean }>

export interface SendRestoreLinkInput extends CaptchaAnswers {
  email: string
}

export interface RestoreLinkInput {
  email: string
  /** The secret of the link. */
  uid: string
}

/**
 * Repeats the link's `email` and `uid`, so both must be kept until the new password is sent.
 */
export interface RestoreByEmailInput extends RestoreLinkInput {
  pwd: string
}

export interface SendRestoreCodeInput extends CaptchaAnswers {
  phone: PhoneNumberInput
}

/**
 * `codeDeliveryMethod` is the wider type: it needs narrowing before use as a `PhoneCodeMethod`.
 */
export type SendRestoreCodeResult = Sparse<{ formStep: PhoneCodeMethod; codeDeliveryMethod: CodeChannel }>

export interface CheckRestoreCodeInput extends SendRestoreCodeInput {
  sms: string
}

export interface RestoreByPhoneInput extends SendRestoreCodeInput {
  pwd: string
}
