export enum ReCaptchaType {
  CHALLENGE_CHECKBOX = 'CHALLENGE_CHECKBOX',
  CHALLENGE_INVISIBLE = 'CHALLENGE_INVISIBLE',
  SCORE = 'SCORE',
}

export enum ReCaptchaTheme {
  DARK = 'dark',
  LIGHT = 'light',
}

export enum ReCaptchaSize {
  COMPACT = 'compact',
  NORMAL = 'normal',
  INVISIBLE = 'invisible',
}

/** The frame in which the provider shows a challenge. */
export const DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR = 'iframe[src*="bframe"]'

/** The global function that the provider's script calls when it is ready. */
export const reCaptchaApiLoadedCallbackName = 'reCaptchaApiLoadedCallback'
