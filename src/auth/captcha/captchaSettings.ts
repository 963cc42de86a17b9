/*
 * Reads from the site configuration which captcha a form uses and which site key belongs to a
 * kind, with a fallback for each.
 */
import { CaptchaType } from '@/api/enums/auth'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CaptchaRequesterStrategy } from './CaptchaRequesterStrategy'

export function getCaptchaType(strategy: CaptchaRequesterStrategy): CaptchaType {
  const settings = useSiteConfigStore().captcha
  const configured = {
    [CaptchaRequesterStrategy.LOGIN]: settings?.loginCaptchaType,
    [CaptchaRequesterStrategy.REGISTRATION]: settings?.registrationCaptchaType,
    [CaptchaRequesterStrategy.RESTORE_PASSWORD]: settings?.passwordRecoveryCaptchaType,
    [CaptchaRequesterStrategy.DEFAULT]: undefined,
  }
  // `DEFAULT` lands on this fallback, and so does every other form while the settings are absent.
  return configured[strategy] ?? CaptchaType.RECAPTCHA
}

/** An empty text when the kind has no key. */
export function getRecaptchaSiteKeyByCaptchaType(
  captchaType: CaptchaType,
  settings: SiteConfigBlock<'captcha'> | undefined,
): string {
  // If a kind is listed twice, the first entry wins.
  return settings?.recaptcha?.siteKeys?.find((entry) => entry.captchaType === captchaType)?.key ?? ''
}
