import type { LoginType, PinCodePlace } from '@/api/enums/auth'
import { flag, number, text, typed } from '@/api/site-config/shape'

/** Logging in, restoring access, and the PIN and one-time codes. */
export const loginShape = {
  /** The login tabs, in order. */
  loginTypes: [{ type: typed<LoginType>(), isDefault: flag }],
  isCasAuthEnabled: flag,
  isLogoutEnabled: flag,
  doRedirectGuestWithAccountToLogin: flag,
  redirectToLoginTimeout: number,
  formsEmailHintsEnabled: flag,
  formsEmailHints: [text],
  isEmailTabEnabledOnPasswordRestorePage: flag,
  isPhoneTabEnabledOnPasswordRestorePage: flag,
  /** Seconds. */
  untrustedDevicePasswordResetRedirectTimer: number,
  /** Seconds of the two-factor countdown. */
  g2svInactiveInterval: number,
  /** Empty switches the PIN off. */
  pinCodeRequestedPlaces: [typed<PinCodePlace>()],
  pinCodeModalShowLimit: number,
  pinCodeWrongAttemptsLimit: number,
  phoneCodeLengthSettings: { SMS: number, CALL_PASSWORD_CODE: number },
  phoneWrongAttemptsLimit: number,
  /** Seconds before another code may be asked for. */
  smsResendCodeTimer: number,
  isShieldEnabled: flag,
  helmetAPIUrl: text,
  helmetSiteId: text,
}

export const registrationShape = {
  isRegistrationDisabled: flag,
  isRegistrationAutologinEnabled: flag,
  isRegistrationFormCompactEnabled: flag,
  isRegistrationFormSocialPositionBottomEnabled: flag,
  isRegistrationHintMessageEnabled: flag,
  registrationHintMessageLink: text,
  isRegistrationShowLoginMessageEnabled: flag,
  /** Seconds that the forms wait for the attribution cookies. */
  registrationFormMaxPreloadTimeout: number,
  isSuggestedEmailRegistrationEnabled: flag,
  /** Seconds. */
  suggestedEmailRegistrationTimeout: number,
  showModalOnLeaveEnabled: flag,
  millisToSleepAfterCountryChange: number,
  idleRegistrationProps: {
    idleRedirectCount: number,
    idleTimeToRedirect: number,
    marketingLinkParam: text,
    marketingLinkIdleRedirect: number,
  },
}
