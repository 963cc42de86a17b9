import type { OtpCodePlace } from '@/api/enums/auth'
import type { Sparse } from '@/api/types/common'
import type { CodeChannel } from './pinCode'

export interface SendOtpCodeInput {
  place?: OtpCodePlace
}

/** The channel "UNKNOWN" means that the code could not be delivered. */
export type SendOtpCodeResult = Sparse<{ result: string; codeDeliveryMethod: CodeChannel }>

export interface VerifyOtpCodeInput {
  code: string
  place: OtpCodePlace
}
