/*
 * Turns the captcha part of the site config into tabs of labelled rows. Each tab's getRows picks
 * its own part of the config and returns the values unformatted, so showing undefined, lists or
 * flags is up to the caller. Nothing is kept between calls: a changed config shows once getRows is
 * called with it.
 */
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'

/**
 * Rows keep the order in which getRows writes them. A heading is also the key, so it must be
 * unique within its tab, or the later value replaces the earlier one.
 */
interface CaptchaTab {
  id: string
  label: string
  /** The headings, each with its value. */
  getRows: (captcha: SiteConfigBlock<'captcha'>) => Record<string, unknown>
}

/** The settings of each provider, under the names by which the testers know them. */
export const CAPTCHA_TABS: readonly CaptchaTab[] = [
  {
    id: 'General',
    label: 'General',
    // Reads settings that lie directly on the captcha config, while each of the other tabs reads
    // one provider's block.
    getRows: (captcha) => ({
      'Login status:': captcha.loginCaptchaStatus,
      'Registration status:': captcha.registrationCaptchaStatus,
      'Password recovery status:': captcha.passwordRecoveryCaptchaStatus,
      'Login type:': captcha.loginCaptchaType,
      'Registration type:': captcha.registrationCaptchaType,
      'Password recovery type:': captcha.passwordRecoveryCaptchaType,
      'Captcha iframe URL': captcha.captchaIframeUrl,
      'Render captcha in iframe': captcha.useIframeForCaptcha,
      'Captcha security sign enabled': captcha.captchaSecuritySignEnabled,
    }),
  },
  {
    id: 'ReCaptchaV2',
    label: 'ReCaptcha V2',
    // A provider's block may be absent. The optional chaining then still yields the three
    // headings, each with undefined, instead of throwing.
    getRows: ({ recaptcha }) => ({
      'API url': recaptcha?.reCaptchaApiUrl,
      'Site keys': recaptcha?.siteKeys,
      Theme: recaptcha?.theme,
    }),
  },
  {
    id: 'ReCaptchaV3',
    label: 'ReCaptcha V3',
    // The colons are part of the keys, so anything that looks a row up by its heading must include
    // them.
    getRows: ({ recaptchaV3 }) => ({
      'Login enabled:': recaptchaV3?.loginEnabled,
      'Password recovery enabled:': recaptchaV3?.passwordRecoveryEnabled,
      'Registration enabled:': recaptchaV3?.registrationEnabled,
      'Site key': recaptchaV3?.siteKey,
      Timeout: recaptchaV3?.timeout,
    }),
  },
  {
    id: 'Turnstile',
    label: 'Turnstile',
    getRows: ({ turnstileCaptcha }) => ({
      'Login enabled:': turnstileCaptcha?.loginEnabled,
      'Password recovery enabled:': turnstileCaptcha?.passwordRecoveryEnabled,
      'Registration enabled:': turnstileCaptcha?.registrationEnabled,
      'Site key': turnstileCaptcha?.siteKey,
      'API url': turnstileCaptcha?.apiUrl,
      Timeout: turnstileCaptcha?.timeout,
    }),
  },
  {
    id: 'Tencent',
    label: 'Tencent',
    // Has no switches per form, unlike the ReCaptcha V3 and Turnstile tabs.
    getRows: ({ tencentCaptcha }) => ({
      'API url': tencentCaptcha?.apiUrl,
      'Site key': tencentCaptcha?.siteKey,
      Timeout: tencentCaptcha?.timeout,
    }),
  },
]
