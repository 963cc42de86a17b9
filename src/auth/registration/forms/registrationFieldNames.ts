import { CustomerFieldType } from '@/api/enums/auth'

export enum RegistrationFieldName {
  PHONE = 'phone',
  EMAIL = 'email',
  PASSWORD = 'password',
  BONUS_CODE = 'bonusCode',
  SMS_CODE = 'code',
  /** The form step that the data belongs to. */
  STEP = 'step',
  MODAL = 'modal',
  STEP_MODIFIER = 'resendSmsStepModifier',
}

/** Keys of a registration's form data that are not among the customer's fields. */
export enum CustomCustomerFieldType {
  CAPTCHA_TOKEN = 'CAPTCHA_ANSWER',
  CAPTCHA_TOKEN_V3 = 'CAPTCHA_ANSWER_V3',
  CAPTCHA_TYPE = 'CAPTCHA_TYPE',
  CAPTCHA_TOKEN_TURNSTILE = 'CAPTCHA_ANSWER_TURNSTILE',
  PHONE_INPUT_PREFIX = 'PHONE_INPUT/prefix',
  PHONE_INPUT_SUFFIX = 'PHONE_INPUT/suffix',
  PHONE_INPUT_COUNTRY = 'PHONE_INPUT/countryCode',
}

/** An account keeps its country and currency for good, so they are settled with the number that gets the code. */
export const PHONE_FIELDS: readonly string[] = [
  CustomerFieldType.PHONE_INPUT,
  CustomerFieldType.COUNTRY_SELECT,
  CustomerFieldType.CURRENCY_SELECT,
]
