/*
 * Builds the props of the Tencent captcha from the site configuration, the theme and the language,
 * and rebuilds them when one of these changes.
 */
import { computed } from 'vue'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useTheme } from '@/stores/theme/useTheme'
import type { TencentCaptchaProps } from './tencentCaptchaProps'

const DEFAULT_TIMEOUT_MS = 10_000

export function useTencentCaptcha() {
  const siteConfig = useSiteConfigStore()
  const i18n = useI18nStore()
  const { isDark } = useTheme()

  const tencentCaptchaProps = computed((): TencentCaptchaProps => {
    // Without a captcha section the key and addresses come out empty. `??` below lets a configured
    // time-out of 0 through, which the loader takes as no limit.
    const { tencentCaptcha, useIframeForCaptcha = false, captchaIframeUrl = '' } = siteConfig.captcha ?? {}
    return {
      apiKey: tencentCaptcha?.siteKey ?? '',
      apiUrl: tencentCaptcha?.apiUrl ?? '',
      enableDarkMode: isDark.value,
      userLanguage: i18n.lang,
      useIframeForCaptcha,
      captchaIframeUrl,
      type: 'Popup',
      timeout: tencentCaptcha?.timeout ?? DEFAULT_TIMEOUT_MS,
    }
  })

  return { tencentCaptchaProps }
}
