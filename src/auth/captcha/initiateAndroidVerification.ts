/*
 * Runs the native captcha check and turns its callbacks into one promise of a
 * `VerificationResult`; a failed check arrives as an error status, not as a rejection. The
 * resolver, the storage flag and the `resume` listener together mark a check as waiting, and they
 * are cleared together. If the app resumes while the flag is still set, the check ends as
 * canceled.
 */
import { CaptchaType } from '@/api/enums/auth'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import type { RecaptchaPlugin } from '@/platform/plugins/recaptchaPlugin'
import { getPlugin } from '@/platform/shellPlugins'
import { captchaChallengeWasShownKey, waitingNativeAndroidCaptchaKey } from '@/stores/storage/storageKeys'
import { logCaptchaStage } from './captchaLog'
import { CaptchaServiceError, getCaptchaErrorMessage } from './CaptchaServiceError'
import { isCaptchaToken, type VerificationResult, VerificationResultStatus } from './verificationResult'

const LOG_STAGE = 'initiateAndroidVerification'

/**
 * Also serves as the identity of the current check: `finish` compares it with its own `resolve`.
 */
let resolveRecaptchaPromise: ((result: VerificationResult) => void) | undefined

/**
 * The plugin is looked up at the moment of the call, so a lookup that throws is caught in
 * `initiateAndroidVerification`.
 */
const verifyAndroidRecaptcha: RecaptchaPlugin['verify'] = (siteKey, onSuccess, onFailure) =>
  getPlugin('recaptcha').verify(siteKey, onSuccess, onFailure)

/** A customer who leaves the native check gets no answer from it: the app merely comes back to the foreground. */
function checkIfCaptchaChallengeWasInterrupted() {
  if (useSessionStorageManager().getItem(waitingNativeAndroidCaptchaKey)) {
    logCaptchaStage(LOG_STAGE, 'app resumed while waiting for native captcha, canceling')
    // Must come before the clearing, which drops the resolver; otherwise the promise would stay
    // pending.
    resolveRecaptchaPromise?.({ status: VerificationResultStatus.CANCELED })
  }
  clearCaptchaInterruptionCheck()
}

function clearCaptchaInterruptionCheck() {
  useSessionStorageManager().removeItem(waitingNativeAndroidCaptchaKey)
  document.removeEventListener('resume', checkIfCaptchaChallengeWasInterrupted)
  resolveRecaptchaPromise = undefined
}

export function initiateAndroidVerification(siteKey: string): Promise<VerificationResult> {
  const message = getCaptchaErrorMessage()
  const captchaType = CaptchaType.ANDROID_RECAPTCHA
  logCaptchaStage(LOG_STAGE, `start, siteKey set=${Boolean(siteKey)}`)

  const session = useSessionStorageManager()
  session.setItem(captchaChallengeWasShownKey, 'true')
  // The flag and the listener are set before the native call, so a resume during the check finds
  // both in place.
  session.setItem(waitingNativeAndroidCaptchaKey, 'true')
  document.addEventListener('resume', checkIfCaptchaChallengeWasInterrupted)

  return new Promise((resolve) => {
    resolveRecaptchaPromise = resolve

    function finish(result: VerificationResult) {
      // The late answer of an abandoned check must not end the watch over the next one.
      if (resolveRecaptchaPromise === resolve) clearCaptchaInterruptionCheck()
      // Does nothing once the promise is settled. If check A was canceled and B is waiting, a late
      // answer to A leaves B's watch alone and changes no result.
      resolve(result)
    }

    function onSuccess(token: unknown) {
      logCaptchaStage(LOG_STAGE, `native callback, token valid=${isCaptchaToken(token)}`)
      if (isCaptchaToken(token)) return finish({ status: VerificationResultStatus.SUCCESS, token })
      // An answer that is not a token still settles the promise, as an error that carries the
      // received value.
      const error = new CaptchaServiceError({
        message,
        log: `[${LOG_STAGE}]: unknown response`,
        payload: { captchaType, captchaToken: token },
      })
      finish({ status: VerificationResultStatus.ERROR, error })
    }

    function onFailure(failure: unknown) {
      const originalError = normalizeError(failure)
      logCaptchaStage(LOG_STAGE, `native error=${originalError.message}`)
      const error = new CaptchaServiceError({ message, originalError, payload: { captchaType } })
      finish({ status: VerificationResultStatus.ERROR, error })
    }

    try {
      verifyAndroidRecaptcha(siteKey, onSuccess, onFailure)
    } catch (error) {
      // A synchronous throw takes the same path as a native failure. Uncaught, it would reject the
      // promise and leave the flag and the listener behind.
      onFailure(error)
    }
  })
}
