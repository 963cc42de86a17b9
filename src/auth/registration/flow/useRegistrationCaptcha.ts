/*
 * Collects the captcha tokens that a registration request carries and writes them into the form
 * data object that is passed in. passCaptcha gets them before a send: the main captcha first,
 * where it is enforced, then the V3 and Turnstile tokens. passDemandedCaptcha answers a refusal
 * with a new captcha of the demanded type. Both go through verify, which keeps its last answer in
 * a variable shared by the functions of one composable call, until a reset or a new demand drops
 * it.
 */
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import type { CaptchaType } from '@/api/enums/auth'
import { GqlApiCaptchaRequiredError } from '@/api/errors/subRequestErrors'
import { CaptchaRequesterStrategy } from '@/auth/captcha/CaptchaRequesterStrategy'
import { CaptchaServiceError, getCaptchaErrorMessage } from '@/auth/captcha/CaptchaServiceError'
import { getDemandedCaptchaType } from '@/auth/captcha/getDemandedCaptchaType'
import { useRecaptchaV3 } from '@/auth/captcha/recaptcha/useRecaptchaV3'
import { useCaptcha } from '@/auth/captcha/useCaptcha'
import { useTurnstileCaptcha } from '@/auth/captcha/useTurnstileCaptcha'
import { CustomCustomerFieldType } from '@/auth/registration/forms/registrationFieldNames'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import type { FormDataObject } from '@/forms/schema/formValues'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'

const { CAPTCHA_TOKEN, CAPTCHA_TYPE, CAPTCHA_TOKEN_V3, CAPTCHA_TOKEN_TURNSTILE } = CustomCustomerFieldType

/** Each function writes its tokens into the data that it is given, and tells whether the submit may go on. */
export function useRegistrationCaptcha() {
  const { isRegistrationCaptchaEnforced, registrationCaptchaType, startVerification } = useCaptcha()
  const { isRegistrationCaptchaV3Enabled, addRecaptchaV3TokenToFormData } = useRecaptchaV3()
  const { isRegistrationTurnstileCaptchaEnabled, addTurnstileTokenToFormData } = useTurnstileCaptcha()
  const { handleError } = useErrorHandler()
  /** The main form's answer also serves the phone check. */
  let cached: FormDataObject | undefined

  /** Throws when the captcha itself fails. */
  async function verify(formData: FormDataObject, forcedCaptchaType?: CaptchaType): Promise<boolean> {
    // While an answer is kept, no captcha starts and forcedCaptchaType has no effect, so a caller
    // that needs another type has to clear the cache first.
    if (!cached) {
      const { token, error } = await startVerification({
        captchaRequesterStrategy: CaptchaRequesterStrategy.REGISTRATION,
        forcedCaptchaType,
      })
      if (error) throw error
      // No token and no error stops the submit quietly. Nothing is cached, so the next try starts
      // the captcha again.
      if (!token) return false
      cached = { [CAPTCHA_TOKEN]: token, [CAPTCHA_TYPE]: forcedCaptchaType ?? registrationCaptchaType.value }
    }
    Object.assign(formData, cached)
    return true
  }

  async function addScoreTokens(formData: FormDataObject, needsFreshTokens: boolean, stage?: RegistrationStage) {
    // A token that the data already holds is kept unless fresh ones are asked for. With a V3 token
    // present and needsFreshTokens false, only the Turnstile token can still be fetched.
    const isWanted = (fieldName: string) => needsFreshTokens || !formData[fieldName]
    if (isRegistrationCaptchaV3Enabled.value && isWanted(CAPTCHA_TOKEN_V3)) {
      const action = stage === RegistrationStage.ChangePhone ? 'reg_change_phone_number' : 'reg_submit'
      await addRecaptchaV3TokenToFormData({ formData, fieldName: CAPTCHA_TOKEN_V3, captchaProps: { action } })
    }
    if (isRegistrationTurnstileCaptchaEnabled.value && isWanted(CAPTCHA_TOKEN_TURNSTILE)) {
      await addTurnstileTokenToFormData({ formData, fieldName: CAPTCHA_TOKEN_TURNSTILE })
    }
  }

  async function passCaptcha(formData: FormDataObject, stage?: RegistrationStage, needsFreshTokens = false) {
    try {
      // A captcha without an answer returns here, before any score token is requested. The phone
      // check takes the main answer but no score tokens.
      if (isRegistrationCaptchaEnforced.value && !(await verify(formData))) return false
      if (stage !== RegistrationStage.PhoneCheck) await addScoreTokens(formData, needsFreshTokens, stage)
      return true
    } catch (failure) {
      const originalError = normalizeError(failure)
      // A throw from any step above ends here and becomes false, so the caller gets one answer for
      // "do not submit".
      handleError(new CaptchaServiceError({ message: getCaptchaErrorMessage(), originalError }))
      return false
    }
  }

  /** Runs the captcha that a refusal asks for. False for any other refusal, and for a failure: the refusal is shown then. */
  async function passDemandedCaptcha(formData: FormDataObject, error: unknown): Promise<boolean> {
    if (!(error instanceof GqlApiCaptchaRequiredError)) return false
    // The old answer has to go first: verify would otherwise write it into the data again and
    // return true without running a captcha.
    cached = undefined
    return verify(formData, getDemandedCaptchaType(error)).catch((failure: unknown) => {
      logger.error('Registration captcha failed', failure)
      return false
    })
  }

  return { passCaptcha, passDemandedCaptcha, resetCaptchaData: () => void (cached = undefined) }
}
