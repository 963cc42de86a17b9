/*
 * Opens the Tencent captcha in a modal and turns the way it closes into a verification result.
 */
import { CaptchaType } from '@/api/enums/auth'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { awaitCaptchaModal, createCaptchaModal } from '@/auth/captcha/modal/createCaptchaModal'
import type { VerificationResult } from '@/auth/captcha/verificationResult'
import TencentCaptchaModal from './TencentCaptchaModal.vue'
import { useTencentCaptcha } from './useTencentCaptcha'

export function initiateTencentCaptchaVerification(): Promise<VerificationResult> {
  // Reading `.value` once gives the modal a snapshot: a theme or language that changes while it is
  // open does not reach it through these props.
  const props = useTencentCaptcha().tencentCaptchaProps.value
  logCaptchaStage('initiateTencentCaptchaVerification', `opening modal, iframe=${props.useIframeForCaptcha}`)
  return awaitCaptchaModal(createCaptchaModal(TencentCaptchaModal, props), {
    captchaType: CaptchaType.TENCENT,
    logIdentifier: 'TencentCaptcha',
    unexpectedErrorMessage: 'TencentCaptcha: unexpected verification result',
  })
}
