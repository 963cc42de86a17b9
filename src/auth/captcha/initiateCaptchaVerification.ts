/*
 * Runs a captcha of the requested kind and gives its outcome as a VerificationResult. The kind
 * picks one of three routes, and the module of that route is imported at that moment. A failure on
 * the way, in the import or in the route itself, becomes a result with status ERROR, so callers
 * look at the status and need no catch of their own.
 */
import { CaptchaType } from '@/api/enums/auth'
import { logCaptchaStage } from './captchaLog'
import { CaptchaServiceError, getCaptchaErrorMessage } from './CaptchaServiceError'
import { type VerificationResult, VerificationResultStatus } from './verificationResult'

const LOG_STAGE = 'initiateCaptchaVerification'

interface CaptchaChoice {
  captchaType: CaptchaType
  androidCaptchaSiteKey: string
}

// Most logins meet no captcha, so each kind loads only when it is wanted.
async function takeRoute({ captchaType, androidCaptchaSiteKey }: CaptchaChoice): Promise<VerificationResult> {
  if (captchaType === CaptchaType.ANDROID_RECAPTCHA) {
    logCaptchaStage(LOG_STAGE, 'route=android')
    const { initiateAndroidVerification } = await import('./initiateAndroidVerification')
    return initiateAndroidVerification(androidCaptchaSiteKey)
  }
  if (captchaType === CaptchaType.TENCENT) {
    logCaptchaStage(LOG_STAGE, 'route=tencent')
    const { initiateTencentCaptchaVerification } = await import('./tencent/initiateTencentCaptchaVerification')
    return initiateTencentCaptchaVerification()
  }
  logCaptchaStage(LOG_STAGE, 'route=web')
  const { initiateWebVerification } = await import('./modal/initiateWebVerification')
  // Unlike the other two routes, this one takes whatever kinds are left, so it has to be told
  // which.
  return initiateWebVerification(captchaType)
}

export function initiateCaptchaVerification(choice: CaptchaChoice): Promise<VerificationResult> {
  // takeRoute is async, so even a synchronous throw inside a route arrives here as a rejection.
  return takeRoute(choice).catch((originalError: unknown) => ({
    status: VerificationResultStatus.ERROR,
    error: new CaptchaServiceError({
      message: getCaptchaErrorMessage(),
      originalError,
      payload: { captchaType: choice.captchaType },
    }),
  }))
}
