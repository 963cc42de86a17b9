import type { CodeDeliveryMethod, PhoneCodeMethod, PinCodePlace, PinCodeState } from '@/api/enums/auth'

/** The channel on which a code went out. */
export type CodeChannel = CodeDeliveryMethod | PhoneCodeMethod

export interface PinCodeStatusResult {
  wasPinCodeSetOnce: boolean
  status: PinCodeState
  /** Milliseconds since the epoch, or a date text. */
  bannedUntil?: number | string | null
}

export interface PinCodeInput {
  code: string
}

export interface VerifyPinCodeInput extends PinCodeInput {
  place: PinCodePlace
}

export interface SendPinResetCodeInput {
  method: PhoneCodeMethod
}

export interface SendPinResetCodeResult {
  result: string
  codeDeliveryMethod?: CodeChannel | null
}

export interface ResetPinCodeInput {
  /** The secret of the link, or the code that was sent to the phone. */
  token: string
}
