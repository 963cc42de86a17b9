import { LoginType } from '@/api/enums/auth'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'

export enum LoginFieldName {
  LOGIN = 'login',
  PASSWORD = 'password',
  /** The save-password box of single sign-on. */
  CHECKBOX = 'checkbox',
  CAPTCHA_TYPE = 'captchaType',
  CAPTCHA_TOKEN = 'captchaAnswer',
  FINGERPRINT = 'fingerprint',
  LOGIN_SUFFIX = 'login/suffix',
  LOGIN_PREFIX = 'login/prefix',
  CAPTCHA_V3 = 'captchaAnswerV3',
}

/** Fills the password field of a login whose password only the single-sign-on server knows. */
export const CAS_FAKE_PASSWORD = '*******'

export type LoginValue = string | Partial<FormPhoneValue>

/** The login of each tab. */
export type LoginValues = Record<LoginType, LoginValue>

export function getDefaultLoginValue(): LoginValues {
  return { [LoginType.PHONE]: { prefix: '7', suffix: '' }, [LoginType.EMAIL]: '', [LoginType.ACCOUNT]: '' }
}
