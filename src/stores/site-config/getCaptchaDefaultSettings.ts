/*
 * Builds the captcha block that the site config store starts with, every captcha switched off. An
 * answer with a captcha block of its own replaces this one whole, so no default given here fills a
 * gap in the server's block.
 */
import { CaptchaStatus, CaptchaType, RecaptchaTheme } from '@/api/enums/auth'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'

/** What lets the login and registration screens work before the server's captcha settings have arrived. */
export function getCaptchaDefaultSettings(): SiteConfigBlock<'captcha'> {
  // Shared by the four providers below that take a time-out.
  const timeout = 10_000
  // Only for the providers that carry a switch for each screen.
  const nowhereEnabled = { loginEnabled: false, passwordRecoveryEnabled: false, registrationEnabled: false }

  return {
    loginCaptchaStatus: CaptchaStatus.OFF,
    passwordRecoveryCaptchaStatus: CaptchaStatus.OFF,
    registrationCaptchaStatus: CaptchaStatus.OFF,
    loginCaptchaType: CaptchaType.RECAPTCHA,
    passwordRecoveryCaptchaType: CaptchaType.RECAPTCHA,
    registrationCaptchaType: CaptchaType.RECAPTCHA,
    captchaSecuritySignEnabled: false,
    useIframeForCaptcha: false,
    captchaIframeUrl: '',
    recaptchaChallengeSelector: '',
    recaptcha: { theme: RecaptchaTheme.LIGHT, siteKeys: [], reCaptchaApiUrl: '' },
    recaptchaV3: { ...nowhereEnabled, timeout },
    smartCaptcha: { apiUrl: '', siteKeys: [], timeout },
    turnstileCaptcha: { ...nowhereEnabled, timeout },
    tencentCaptcha: { apiUrl: '', timeout },
  }
}
