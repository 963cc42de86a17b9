import type { CaptchaType, LoginType } from '@/api/enums/auth'
import type { Sparse } from '@/api/types/common'

/** What every kind of login may say about the device, the captcha and the login tab. */
export type LoginContext = Sparse<{
  loginType: LoginType
  captchaType: CaptchaType
  captchaAnswer: string
  captchaAnswerV3: string
  fingerprint: string
  fpjsVisitorId: string
  cordovaDeviceUUID: string
  appGUID: string
  helmetDeviceId: string
  helmetId: string
}>

export interface LoginInput extends LoginContext {
  username: string
  password: string
}

export interface LoginSsoInput extends LoginContext {
  username: string
  ssoLoginTicket: string
  savePassword?: boolean | null
}

export interface LoginFingerprintInput extends LoginInput {
  deviceUUID?: string | null
  deviceSecret?: string | null
}

export interface LoginG2svInput extends LoginContext {
  tfaCode: string
  tfaFailCount?: number
  /** The seconds that were left for typing the code. */
  tfaLoginDuration?: number
}

export interface LoginPinCodeInput extends LoginContext {
  pinCode: string
  iosIdentifierForVendor?: string | null
  iosIDFA?: string | null
  appsflyerId?: string | null
}

export interface LoginResult {
  phoneIdentificationRequired: boolean
  showFortuneWheelWindow: boolean
}

export interface LoginPinCodeResult {
  customerData: { customerLogin: string } | null
}
