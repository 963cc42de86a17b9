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
/** The script has been loading since the first page. */
const SCRIPT_TIMEOUT_MS = 3000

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
    // A form that needs a token loads again.
    loadScript().catch((error: unknown) => logger.warn('Unable to load reCAPTCHA v3', error))
  }

  function initRecaptchaV3() {
    const { loginEnabled, registrationEnabled, passwordRecoveryEnabled } = settings.value
    if (isLoggedIn.value || !(loginEnabled || registrationEnabled || passwordRecoveryEnabled)) return
    performOnLoad(loadAhead)
  }

  async function getToken(action?: string): Promise<string> {
    const timeout = settings.value.timeout ?? DEFAULT_TIMEOUT_MS
    const { getRecaptchaV3Token, RecaptchaV3Container } = await promiseTimeout({
      promise: loadScript(),
      timeout: Math.min(timeout, SCRIPT_TIMEOUT_MS),
    })
    const captchaInstance = RecaptchaV3Container.grecaptchaInstance
    return getRecaptchaV3Token({ captchaInstance, siteKey: settings.value.siteKey, timeout, action })
  }

  /**
   * Writes the token into the given record. Where the provider is out of reach the form goes without: the server can
   * still ask for a visible captcha.
   */
  async function addRecaptchaV3TokenToFormData<Data extends object>({
    formData,
    captchaProps: { action },
    fieldName,
  }: RecaptchaV3TokenRequest<Data>): Promise<Data> {
    beginCaptchaVerification()
    logCaptchaStage(LOG_STAGE, `requesting token, action=${action || 'none'}`)
    try {
      const token = await getToken(action)
      logCaptchaStage(LOG_STAGE, `token received, length=${token.length}`)
      if (token) Object.assign(formData, { [fieldName]: token })
    } catch (error) {
      logCaptchaStage(LOG_STAGE, `token request failed, error=${normalizeError(error).message}`)
    }
    return formData
  }

  return {
    isLoginCaptchaV3Enabled: computed(() => !!settings.value.loginEnabled),
    isRegistrationCaptchaV3Enabled: computed(() => !!settings.value.registrationEnabled),
    isPasswordRecoveryEnabledV3Enabled: computed(() => !!settings.value.passwordRecoveryEnabled),
    initRecaptchaV3,
    addRecaptchaV3TokenToFormData,
  }
}
