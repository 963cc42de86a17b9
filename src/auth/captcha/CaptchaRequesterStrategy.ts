/** The form that asks for a captcha. */
export enum CaptchaRequesterStrategy {
  RESTORE_PASSWORD = 'RESTORE_PASSWORD',
  REGISTRATION = 'REGISTRATION',
  LOGIN = 'LOGIN',
  DEFAULT = 'DEFAULT',
}
