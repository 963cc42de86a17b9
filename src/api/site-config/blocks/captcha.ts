/*
 * Describes the captcha settings. Login, password recovery and registration each have a status and
 * a type of their own, and a block per provider adds script addresses, keys and time limits.
 */
import type { CaptchaStatus, CaptchaType, RecaptchaTheme } from '@/api/enums/auth'
import { flag, number, text, typed } from '@/api/site-config/shape'

/**
 * `recaptcha` and `smartCaptcha` list their keys by captcha type, while the other providers have a
 * single key. `recaptchaV3` and `turnstileCaptcha` also carry a switch for each of the three
 * forms.
 */
export const captchaShape = {
  loginCaptchaStatus: typed<CaptchaStatus>(),
  passwordRecoveryCaptchaStatus: typed<CaptchaStatus>(),
  registrationCaptchaStatus: typed<CaptchaStatus>(),
  loginCaptchaType: typed<CaptchaType>(),
  passwordRecoveryCaptchaType: typed<CaptchaType>(),
  registrationCaptchaType: typed<CaptchaType>(),
  captchaSecuritySignEnabled: flag,
  useIframeForCaptcha: flag,
  captchaIframeUrl: text,
  recaptchaChallengeSelector: text,
  recaptcha: {
    theme: typed<RecaptchaTheme>(),
    siteKeys: [{ captchaType: typed<CaptchaType>(), key: text }],
    reCaptchaApiUrl: text,
  },
  recaptchaV3: {
    loginEnabled: flag,
    passwordRecoveryEnabled: flag,
    registrationEnabled: flag,
    siteKey: text,
    timeout: number,
  },
  smartCaptcha: { apiUrl: text, siteKeys: [{ captchaType: typed<CaptchaType>(), key: text }], timeout: number },
  turnstileCaptcha: {
    apiUrl: text,
    loginEnabled: flag,
    passwordRecoveryEnabled: flag,
    registrationEnabled: flag,
    siteKey: text,
    timeout: number,
  },
  tencentCaptcha: { apiUrl: text, siteKey: text, timeout: number },
}
