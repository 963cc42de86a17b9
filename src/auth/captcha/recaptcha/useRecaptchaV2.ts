import { CaptchaType, RecaptchaTheme } from '@/api/enums/auth'
import { getRecaptchaSiteKeyByCaptchaType } from '@/auth/captcha/captchaSettings'
import { Theme } from '@/kernel/enums/Theme'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR, ReCaptchaTheme } from './recaptchaOptions'

export interface CaptchaProps {
  /** The provider's key for this kind of captcha. */
  siteKey: string
  /** The kind of captcha. */
  captchaType: CaptchaType
  /** The colours of the provider's widget. */
  reCaptchaTheme: ReCaptchaTheme
  /** The check starts by itself, without a box to tick. */
  autoExecute: boolean
  /** The captcha runs in a page of the framed-widget application. */
  useIframeForCaptcha: boolean
  /** Only carried: the frame's address is that of the framed-widget application. */
  captchaIframeUrl: string
  /** The address of the provider's script. */
  apiUrl: string
  /** Finds the frame of a challenge; empty for the default. */
  recaptchaChallengeSelector: string
}

function mapTheme(theme: Theme): ReCaptchaTheme {
  if (theme === Theme.DARK) return ReCaptchaTheme.DARK
  if (theme === Theme.LIGHT) return ReCaptchaTheme.LIGHT
  throw new Error(`Unknown theme ${theme}`)
}

export function reCaptchaThemeConfigMapper(configured: RecaptchaTheme, appTheme: Theme = Theme.DARK): ReCaptchaTheme {
  switch (configured) {
    case RecaptchaTheme.DARK:
      return ReCaptchaTheme.DARK
    case RecaptchaTheme.LIGHT:
      return ReCaptchaTheme.LIGHT
    case RecaptchaTheme.UI_INVERT:
      return appTheme === Theme.DARK ? ReCaptchaTheme.LIGHT : ReCaptchaTheme.DARK
    case RecaptchaTheme.UI_MATCH:
      return mapTheme(appTheme)
    default:
      throw new Error(`ReCaptcha theme:${String(configured)} is not implemented`)
  }
}

export function useRecaptchaV2() {
  const siteConfig = useSiteConfigStore()

  function getCaptchaPropsByCaptchaType(captchaType: CaptchaType): CaptchaProps {
    const settings = siteConfig.captcha
    const selfStarting = [CaptchaType.INVISIBLE_RECAPTCHA, CaptchaType.YANDEX, CaptchaType.ANDROID_RECAPTCHA]
    return {
      siteKey: getRecaptchaSiteKeyByCaptchaType(captchaType, settings),
      captchaType,
      // The operator's choice is taken against the brand's dark theme, whichever theme the customer has chosen.
      reCaptchaTheme: reCaptchaThemeConfigMapper(settings?.recaptcha?.theme ?? RecaptchaTheme.LIGHT),
      autoExecute: selfStarting.includes(captchaType),
      useIframeForCaptcha: settings?.useIframeForCaptcha ?? false,
      captchaIframeUrl: settings?.captchaIframeUrl ?? '',
      apiUrl: settings?.recaptcha?.reCaptchaApiUrl ?? '',
      recaptchaChallengeSelector: settings?.recaptchaChallengeSelector ?? DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR,
    }
  }

  return { getCaptchaPropsByCaptchaType }
}
