import { computed } from 'vue'
import { beginCaptchaVerification, logCaptchaStage } from '@/auth/captcha/captchaLog'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const LOG_STAGE = 'useRecaptchaV3'
const DEFAULT_TIMEOUT_MS = 10_000

// Most sites have the captcha off.
const importScriptLoader = () => import('./recaptchaV3Script')

export interface RecaptchaV3TokenRequest<Data> {
  formData: Data
  captchaProps: { action?: string }
  fieldName: string
}

/** The invisible, score-based token that a form may send beside the answer to a visible captcha. */
export function useRecaptchaV3() {
  const siteConfig = useSiteConfigStore()
  const { performOnLoad } = useOnAppContentLoadedCallback()
  const { isLoggedIn } = useIsLoggedIn()
  const settings = computed(() => siteConfig.captcha?.recaptchaV3 ?? {})

  /** Loads only what is not there yet. */
  async function loadScript() {
    const loader = await importScriptLoader()
    await loader.RecaptchaV3Container.init(
      `${getNativeAppConfig().recaptchaScriptUrl}?render=${settings.value.siteKey ?? ''}`,
    )
    return loader
  }

  function loadAhead() {
    logCaptchaStage(LOG_STAGE, 'loading implementation')
    // The guest may never need a token; a form that does need one loads again, and reports the failure itself.
    loadScript().catch((error: unknown) => logger.warn('Unable to load reCAPTCHA v3', error))
  }

  function initRecaptchaV3() {
    const { loginEnabled, registrationEnabled, passwordRecoveryEnabled } = settings.value
    if (isLoggedIn.value || !(loginEnabled || registrationEnabled || passwordRecoveryEnabled)) return
    performOnLoad(loadAhead)
  }

  /** Writes the token into the given record. Rejects when the script cannot be loaded or does not answer in time. */
  async function addRecaptchaV3TokenToFormData<Data extends object>({
    formData,
    captchaProps: { action },
    fieldName,
  }: RecaptchaV3TokenRequest<Data>): Promise<Data> {
    beginCaptchaVerification()
    logCaptchaStage(LOG_STAGE, `requesting token, action=${action || 'none'}`)
    const timeout = settings.value.timeout ?? DEFAULT_TIMEOUT_MS
    try {
      const { getRecaptchaV3Token, RecaptchaV3Container } = await promiseTimeout({ promise: loadScript(), timeout })
      const token = await getRecaptchaV3Token({
        captchaInstance: RecaptchaV3Container.grecaptchaInstance,
        siteKey: settings.value.siteKey,
        timeout,
        action,
      })
      logCaptchaStage(LOG_STAGE, `token received, length=${token.length}`)
      return token ? Object.assign(formData, { [fieldName]: token }) : formData
    } catch (error) {
      logCaptchaStage(LOG_STAGE, `token request failed, error=${normalizeError(error).message}`)
      throw error
    }
  }

  return {
    isLoginCaptchaV3Enabled: computed(() => !!settings.value.loginEnabled),
    isRegistrationCaptchaV3Enabled: computed(() => !!settings.value.registrationEnabled),
    isPasswordRecoveryEnabledV3Enabled: computed(() => !!settings.value.passwordRecoveryEnabled),
    initRecaptchaV3,
    addRecaptchaV3TokenToFormData,
  }
}
