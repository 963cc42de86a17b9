import { useRecaptchaV3 } from './recaptcha/useRecaptchaV3'
import { useTurnstileCaptcha } from './useTurnstileCaptcha'

/** Prepares the scripts of the captchas that a guest's forms may need. */
export default function initCaptchas(): void {
  useRecaptchaV3().initRecaptchaV3()
  useTurnstileCaptcha().initTurnstileCaptcha()
}
