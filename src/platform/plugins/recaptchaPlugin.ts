/** The phone's own reCAPTCHA check. */
export interface RecaptchaPlugin {
  /** Calls one of the two once, or neither when the customer leaves the check. */
  verify(siteKey: string, onSuccess: (token: string) => void, onFailure: (error: unknown) => void): void
}
