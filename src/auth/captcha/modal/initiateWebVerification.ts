/*
 * Runs a web captcha in a modal: it looks up the props for the captcha type, opens the modal with
 * them and returns the promise of its result.
 */
import type { CaptchaType } from '@/api/enums/auth'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { useRecaptchaV2 } from '@/auth/captcha/recaptcha/useRecaptchaV2'
import type { VerificationResult } from '@/auth/captcha/verificationResult'
import CaptchaModal from './CaptchaModal.vue'
import { awaitCaptchaModal, createCaptchaModal } from './createCaptchaModal'

/**
 * Not an async function: an error in the lookup or in opening the dialog is thrown at the caller
 * directly, not given as a rejected promise.
 */
export function initiateWebVerification(captchaType: CaptchaType): Promise<VerificationResult> {
  const props = useRecaptchaV2().getCaptchaPropsByCaptchaType(captchaType)
  const { autoExecute, useIframeForCaptcha, apiUrl } = props
  logCaptchaStage(
    'initiateWebVerification',
    `props resolved, type=${captchaType}, autoExecute=${autoExecute}, iframe=${useIframeForCaptcha}, apiUrl=${apiUrl}`,
  )
  return awaitCaptchaModal(createCaptchaModal(CaptchaModal, props), {
    captchaType,
    logIdentifier: 'TheCaptchaVerificationWatcher',
  })
}
