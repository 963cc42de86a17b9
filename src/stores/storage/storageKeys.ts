/** The login type whose tab the login screen opens with. */
export const LOCAL_STORAGE_LOGIN_TAB_KEY = 'tovu_login_active-tab'

/** The record of the biometric-login offer. These keys survive a clearing of the cache. */
export enum BiometricAuthStorageKey {
  /** How often the offer was shown. */
  MODALS_COUNT = 'BiometricAuthModalsCount',
  /** The logins since then. */
  LOGINS_COUNT = 'BiometricAuthLoginsCount',
  FIRST_LOGIN_SKIPPED = 'BiometricAuthFirstLoginSkipped',
}

/** Session storage: a captcha challenge was shown since the last login. */
export const captchaChallengeWasShownKey = 'captchaChallengeWasShown'

/** Session storage: a native captcha check is under way, so an interruption can be noticed on resume. */
export const waitingNativeAndroidCaptchaKey = 'waiting--android-captcha'

/** The bets whose outcome is unknown. It survives a clearing of the cache, after which they would be placed a second time. */
export const OPEN_PLACEMENTS_STORAGE_KEY = 'slip_open_placements'

/** A payment of which the customer has yet to hear the outcome. It survives a clearing of the cache for the same reason. */
export const UNTOLD_PAYMENT_KEY = 'untoldPayment'

/** What the start asks the server ahead. */
export const START_MEMORY_KEY = 'startQuestions'
