/** What the customer logs in with: account number, e-mail or phone. */
export enum LoginType {
  ACCOUNT = 'ACCOUNT',
  EMAIL = 'EMAIL',
  PHONE = 'PHONE',
}

/**
 * How a customer registered: full registration or a simplified one by e-mail, phone or social account. The server may
 * know more values.
 */
export enum CustomerRegistrationType {
  FULL = 'FULL',
  SIMPLE_EMAIL = 'SIMPLE_EMAIL',
  SIMPLE_PHONE = 'SIMPLE_PHONE',
  SIMPLE_SOCIAL_V2 = 'SIMPLE_SOCIAL_V2',
}

/** Where a registration stands on the server: at the main form, or waiting for a code by message or by call. */
export enum RegistrationFormStep {
  Initial = 'INITIAL',
  Sms = 'SMS',
  CallPasswordCode = 'CALL_PASSWORD_CODE',
}

/** Field kinds of the registration and profile forms that the server describes. */
export enum CustomerFieldType {
  ACCEPTED_OFFER = 'ACCEPTED_OFFER',
  ACCEPTED_PDA = 'ACCEPTED_PDA',
  ADDRESS = 'ADDRESS',
  ADVERTISING_CONSENT = 'ADVERTISING_CONSENT',
  AGE_CONFIRMATION = 'AGE_CONFIRMATION',
  BIRTH_DATE = 'BIRTH_DATE',
  BONUS_CODE = 'BONUS_CODE',
  CITY = 'CITY',
  COUNTRY_SELECT = 'COUNTRY_SELECT',
  CPF = 'CPF',
  CURRENCY_SELECT = 'CURRENCY_SELECT',
  DAILY_DEPOSIT_LIMIT = 'DAILY_DEPOSIT_LIMIT',
  DOCUMENT_COUNTRY_SELECT = 'DOCUMENT_COUNTRY_SELECT',
  DOCUMENT_ISSUE_AGENCY = 'DOCUMENT_ISSUE_AGENCY',
  DOCUMENT_ISSUE_DATE = 'DOCUMENT_ISSUE_DATE',
  DOCUMENT_NUMBER = 'DOCUMENT_NUMBER',
  DOCUMENT_TYPE_SELECT = 'DOCUMENT_TYPE_SELECT',
  EMAIL = 'EMAIL',
  FIRST_NAME = 'FIRST_NAME',
  GAMBLING_RULES_CONSENT = 'GAMBLING_RULES_CONSENT',
  LAST_NAME = 'LAST_NAME',
  LOYALTY_PARTICIPATION_CONSENT = 'LOYALTY_PARTICIPATION_CONSENT',
  MIDDLE_NAME = 'MIDDLE_NAME',
  MOBILE_CARD_PERSONAL_DATA_CONSENT = 'MOBILE_CARD_PERSONAL_DATA_CONSENT',
  MOBILE_OPERATORS_SERVICES_DATA_CONSENT = 'MOBILE_OPERATORS_SERVICES_DATA_CONSENT',
  NICKNAME = 'NICKNAME',
  OLD_PASSWORD = 'OLD_PASSWORD',
  OPTIONAL_INSTANT = 'OPTIONAL_INSTANT',
  PASSWORD = 'PASSWORD',
  PERSONAL_DATA_PROCESSING_CONSENT = 'PERSONAL_DATA_PROCESSING_CONSENT',
  PERSONAL_NUMBER = 'PERSONAL_NUMBER',
  PHONE_INPUT = 'PHONE_INPUT',
  PROMO_CODE = 'PROMO_CODE',
  REGISTRATION_CODE = 'REGISTRATION_CODE',
  SUBSCRIBE = 'SUBSCRIBE',
  TERMS_CHECKBOX = 'TERMS_CHECKBOX',
}

/** Captcha kinds that the site configuration may select. */
export enum CaptchaType {
  ANDROID_RECAPTCHA = 'ANDROID_RECAPTCHA',
  DISTORTED_NUMBERS = 'DISTORTED_NUMBERS',
  INVISIBLE_RECAPTCHA = 'INVISIBLE_RECAPTCHA',
  RECAPTCHA = 'RECAPTCHA',
  RECAPTCHA_V3 = 'RECAPTCHA_V3',
  TENCENT = 'TENCENT',
  TURNSTILE = 'TURNSTILE',
  YANDEX = 'YANDEX',
  YANDEX_CHECKBOX = 'YANDEX_CHECKBOX',
}

/** Whether a guarded action (login, registration, password recovery) asks for a captcha. */
export enum CaptchaStatus {
  ENFORCED = 'ENFORCED',
  OFF = 'OFF',
  ON = 'ON',
}

/** Captcha theme: dark, light, the opposite of the application's theme (UI_INVERT) or the same (UI_MATCH). */
export enum RecaptchaTheme {
  DARK = 'DARK',
  LIGHT = 'LIGHT',
  UI_INVERT = 'UI_INVERT',
  UI_MATCH = 'UI_MATCH',
}

/** How a confirmation code reaches the customer's phone. */
export enum PhoneCodeMethod {
  CALL_PASSWORD_CODE = 'CALL_PASSWORD_CODE',
  EXTERNAL_SMS = 'EXTERNAL_SMS',
  SMS = 'SMS',
}

/** Messenger through which a registration code was delivered. The server may know more values. */
export enum CodeDeliveryMethod {
  TELEGRAM = 'TELEGRAM',
  UNKNOWN = 'UNKNOWN',
  WHATSAPP = 'WHATSAPP',
}

/** Outside accounts that a customer can link or log in with. The server may know more values. */
export enum OAuthProvider {
  APPLE = 'APPLE',
  GOOGLE = 'GOOGLE',
  TELEGRAM = 'TELEGRAM',
}

/** The action for which a PIN is asked. */
export enum PinCodePlace {
  LOGIN = 'LOGIN',
  PIN_CODE_AT_LOGIN_SETTING = 'PIN_CODE_AT_LOGIN_SETTING',
  PLAY_TIME_CONTROL = 'PLAY_TIME_CONTROL',
  PROFILE_SETTINGS = 'PROFILE_SETTINGS',
  SELF_EXCLUSION = 'SELF_EXCLUSION',
  UNKNOWN = 'UNKNOWN',
  WITHDRAWAL = 'WITHDRAWAL',
}

/** State of the customer's PIN. */
export enum PinCodeState {
  BANNED = 'BANNED',
  INITIAL = 'INITIAL',
  RESET = 'RESET',
  SET = 'SET',
  UNKNOWN = 'UNKNOWN',
}

/** The action for which a one-time code is asked. The server may know more values. */
export enum OtpCodePlace {
  WITHDRAWAL = 'WITHDRAWAL',
}
