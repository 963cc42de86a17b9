/*
 * Tells each form whether its captcha is enforced and of which kind, and runs a check on request.
 * The flags and kinds are computed from the site configuration, so they follow it when it loads or
 * changes. startVerification settles the kind, hands it to initiateCaptchaVerification and returns
 * that result after logging it; enforcement is not looked at there, so the caller decides whether
 * a check is due.
 */
import { computed } from 'vue'
import { CaptchaStatus, CaptchaType } from '@/api/enums/auth'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { beginCaptchaVerification, logCaptchaStage } from './captchaLog'
import { CaptchaRequesterStrategy } from './CaptchaRequesterStrategy'
import { getCaptchaType, getRecaptchaSiteKeyByCaptchaType } from './captchaSettings'
import { initiateCaptchaVerification } from './initiateCaptchaVerification'
import { describeVerificationResult, type VerificationResult } from './verificationResult'

const LOG_STAGE = 'useCaptcha'

export interface VerificationRequest {
  captchaRequesterStrategy: CaptchaRequesterStrategy
  /** The kind that the server has demanded; it replaces the configured one. */
  forcedCaptchaType?: CaptchaType | null
}

export function useCaptcha() {
  const siteConfig = useSiteConfigStore()

  // "ON" enforces nothing: as with "OFF", a captcha then runs only when the server demands one.
  const isEnforced = (field: `${'login' | 'registration' | 'passwordRecovery'}CaptchaStatus`) =>
    computed(() => siteConfig.captcha?.[field] === CaptchaStatus.ENFORCED)

  /** Runs one captcha. It never rejects: a failure and a dismissal are results too. */
  async function startVerification({
    captchaRequesterStrategy: strategy,
    forcedCaptchaType,
  }: VerificationRequest): Promise<VerificationResult> {
    // `||` lets null and undefined alike fall back to the form's configured kind, which is read at
    // the time of the call. With TURNSTILE forced on the login form, the login setting is not
    // consulted.
    const captchaType = forcedCaptchaType || getCaptchaType(strategy)
    beginCaptchaVerification()
    logCaptchaStage(
      LOG_STAGE,
      `start, strategy=${strategy}, type=${captchaType}, forcedType=${forcedCaptchaType || 'none'}`,
    )

    // The Android key is looked up for every kind, so the callee has it at hand without reading
    // the configuration itself.
    const result = await initiateCaptchaVerification({
      captchaType,
      androidCaptchaSiteKey: getRecaptchaSiteKeyByCaptchaType(CaptchaType.ANDROID_RECAPTCHA, siteConfig.captcha),
    })
    logCaptchaStage(LOG_STAGE, describeVerificationResult(result))
    return result
  }

  // Refs and not plain values, because a form may call this before the configuration has arrived;
  // a value copied at that moment would stay at its early state.
  return {
    isLoginCaptchaEnforced: isEnforced('loginCaptchaStatus'),
    isRegistrationCaptchaEnforced: isEnforced('registrationCaptchaStatus'),
    isPasswordRecoveryCaptchaEnforced: isEnforced('passwordRecoveryCaptchaStatus'),
    loginCaptchaType: computed(() => getCaptchaType(CaptchaRequesterStrategy.LOGIN)),
    registrationCaptchaType: computed(() => getCaptchaType(CaptchaRequesterStrategy.REGISTRATION)),
    passwordRecoveryCaptchaType: computed(() => getCaptchaType(CaptchaRequesterStrategy.RESTORE_PASSWORD)),
    startVerification,
  }
}
