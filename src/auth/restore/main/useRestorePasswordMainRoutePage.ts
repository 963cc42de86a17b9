/*
 * Sends the requests that start a password restore: the letter, its repetition and the SMS. The
 * first letter and the SMS pass through submit, which remembers the login, may ask for a captcha
 * up front and holds isPending for the whole run. All three then go through
 * sendPastCaptchaDemands, which repeats a request when the server answers with a demand for a
 * captcha. Other errors end in handleError.
 */
import { onBeforeUnmount, ref } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { type CaptchaType, LoginType } from '@/api/enums/auth'
import { GqlApiCaptchaRequiredError } from '@/api/errors/subRequestErrors'
import { CaptchaRequesterStrategy } from '@/auth/captcha/CaptchaRequesterStrategy'
import { getDemandedCaptchaType } from '@/auth/captcha/getDemandedCaptchaType'
import { useRecaptchaV3 } from '@/auth/captcha/recaptcha/useRecaptchaV3'
import { useCaptcha } from '@/auth/captcha/useCaptcha'
import { useTurnstileCaptcha } from '@/auth/captcha/useTurnstileCaptcha'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { hasBlockingErrors, RestorePasswordFieldName as Field, type RestoreType } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import type { ResendSubmit } from './restoreEvents'

type Send = (formData: FormDataObject) => Promise<void>

export function useRestorePasswordMainRoutePage() {
  const store = useRestorePasswordStore()
  const login = useLoginStore()
  const analytics = useRestorePasswordAnalytics()
  const { isPasswordRecoveryCaptchaEnforced, startVerification } = useCaptcha()
  const { isPasswordRecoveryEnabledV3Enabled, addRecaptchaV3TokenToFormData } = useRecaptchaV3()
  const { addTurnstileTokenToFormData } = useTurnstileCaptcha()
  const { handleError } = useErrorHandler()
  const isPending = ref(false)

  /** Puts the answer into the data. False when the visitor closes the captcha, or when it fails. */
  async function solveCaptcha(formData: FormDataObject, forcedCaptchaType?: CaptchaType): Promise<boolean> {
    const captchaRequesterStrategy = CaptchaRequesterStrategy.RESTORE_PASSWORD
    const { token, error } = await startVerification({ captchaRequesterStrategy, forcedCaptchaType })
    if (error) handleError(error)
    if (token) formData[Field.CAPTCHA_TOKEN] = token
    return Boolean(token)
  }

  // Calls itself after each solved captcha, since the server may demand another. It ends when the
  // request succeeds, when it fails for a different reason, or when a captcha yields no token.
  async function sendPastCaptchaDemands(formData: FormDataObject, send: Send): Promise<void> {
    try {
      await send(formData)
    } catch (error) {
      if (!(error instanceof GqlApiCaptchaRequiredError)) throw error
      // The captcha type named by the error is forced. If the visitor closes it, the server's
      // demand is thrown on, so that the caller still learns that nothing was sent.
      if (!(await solveCaptcha(formData, getDemandedCaptchaType(error)))) throw error
      // The token has been written into the same formData object, so the repeated request carries
      // it.
      await sendPastCaptchaDemands(formData, send)
    }
  }

  async function addScoreToken(formData: FormDataObject, action: string) {
    if (!isPasswordRecoveryEnabledV3Enabled.value) return
    await addRecaptchaV3TokenToFormData({ formData, fieldName: Field.CAPTCHA_ANSWER_V3, captchaProps: { action } })
  }

  async function submit(type: RestoreType, output: FormOutput, send: Send) {
    // Reported before the checks, so clicks on an invalid or busy form count as well.
    analytics.continueClick(type)
    if (isPending.value || hasBlockingErrors(output)) return
    // Tokens are added below, and the copy keeps them out of the form's own output.
    const formData = { ...output.formData }
    // For the way back to this form, and to the login.
    login.rememberLogin(type, formData[type === LoginType.PHONE ? Field.PHONE : Field.EMAIL])
    isPending.value = true
    try {
      // Closing this captcha ends the attempt quietly, as nothing has been sent yet; finally still
      // releases the flag.
      if (isPasswordRecoveryCaptchaEnforced.value && !(await solveCaptcha(formData))) return
      await sendPastCaptchaDemands(formData, send)
    } catch (error) {
      handleError(error)
    } finally {
      isPending.value = false
    }
  }

  function sendUidWrapped(output: FormOutput) {
    // The score token is added inside the callback, so a repetition after a captcha asks for it
    // anew instead of sending the earlier one again.
    return submit(LoginType.EMAIL, output, async (formData) => {
      await addScoreToken(formData, 'restore_password_email')
      await store.sendRestorePasswordLinkToEmailStore({ formData })
    })
  }

  function sendSmsWrapped(output: FormOutput) {
    return submit(LoginType.PHONE, output, async (formData) => {
      await addScoreToken(formData, 'restore_password_sms')
      // Here too the token is fetched on each attempt. It has a field of its own, apart from the
      // token of a solved captcha.
      await addTurnstileTokenToFormData({ formData, fieldName: Field.CAPTCHA_TOKEN_TURNSTILE })
      await store.requestRestorePasswordSms({ formData })
    })
  }

  // Unlike submit, it neither remembers the login nor asks for a captcha or a score token
  // beforehand; a captcha comes up only if the server demands it.
  async function resendRestorePasswordLinkToEmail({ formOutput, onSuccess }: ResendSubmit) {
    if (isPending.value || hasBlockingErrors(formOutput)) return
    isPending.value = true
    const resend: Send = (formData) => store.resendRestorePasswordLinkToEmail({ formData })
    await sendPastCaptchaDemands({ ...formOutput.formData }, resend)
      .then(onSuccess, handleError)
      .finally(() => (isPending.value = false))
  }

  // Leaving the page drops the unfinished restore, so a later visit doesn't resume it from the
  // store.
  onBeforeUnmount(() => store.clearCurrentRestoreData())

  return { store, isPending, sendUidWrapped, sendSmsWrapped, resendRestorePasswordLinkToEmail }
}
