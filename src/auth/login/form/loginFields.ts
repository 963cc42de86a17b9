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

/** The labels of the tabs and of their fields. */
export const LOGIN_LABEL_KEYS: Record<LoginType, string> = {
  [LoginType.PHONE]: 'TOVU_LOGIN_PHONE',
  [LoginType.EMAIL]: 'TOVU_LOGIN_EMAIL',
  [LoginType.ACCOUNT]: 'TOVU_LOGIN_ACCOUNT',
}

/** The login of each tab. */
export type LoginValues = Record<LoginType, LoginValue>

export function getDefaultLoginValue(): LoginValues {
  return { [LoginType.PHONE]: { prefix: '7', suffix: '' }, [LoginType.EMAIL]: '', [LoginType.ACCOUNT]: '' }
}
