/*
 * Types the two steps of confirming a phone number, sending a code and then checking it; both
 * inputs carry the phone, as the first answer returns no id to link them.
 */
import type { PhoneCodeMethod } from '@/api/enums/auth'
import type { Sparse } from '@/api/types/common'
import type { CodeChannel } from '@/api/types/auth/pinCode'

export interface PhoneNumberInput {
  prefix: string
  suffix: string
}

export interface SendPhoneCodeInput {
  phone: PhoneNumberInput
  phoneCodeMethod: PhoneCodeMethod
  /** The token of a passed PIN check. */
  profileSessionToken?: string | null
}

export type SendPhoneCodeResult = Sparse<{ phoneCodeMethod: PhoneCodeMethod; codeDeliveryMethod: CodeChannel }>

export interface VerifyPhoneCodeInput {
  phone: PhoneNumberInput
  code: string
}

export type VerifyPhoneCodeResult = Sparse<{
  anchorIgnore: boolean
  result: string
  /** "NEEDS_VERIFICATION" when documents must confirm the change. */
  status: string
  strategy: string
  /**
   * `token` may be unset even when this object is present.
   */
  sumsubToken: Sparse<{ token: string; purseMask: string }>
}>
