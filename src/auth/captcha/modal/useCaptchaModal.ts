/*
 * Decides when a captcha modal closes and with what value. A token, an error and a closed
 * challenge each schedule a delayed close, and the first one to fire emits its value and cancels
 * the rest. The handlers share one list of pending timers, which is also cleared before the
 * component unmounts. Wrapper states don't close anything; they switch the dialog's full height.
 */
import { type EmitFn, onBeforeUnmount } from 'vue'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { ReCaptchaFramedWrapperState } from '@/auth/captcha/recaptcha/framedRecaptcha'
import { RecaptchaV2Service } from '@/auth/captcha/recaptcha/RecaptchaV2Service'
import { isRecord } from '@/kernel/guards/guards'
import { Timer } from '@/kernel/time/Timer'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import type { BaseModalEvents } from '@/ui-kit/modals/dialogs/useBaseModalActions'

const LOG_STAGE = 'CaptchaModal'

/** The provider takes its challenge away with an animation, which needs the widget to stay that long. */
const empiricalEmitCloseDelayMs = 500

export type CaptchaModalEvents = BaseModalEvents & {
  'suffix-click': []
  'challenge-is-closed': []
  'challenge-is-opened': []
}

/**
 * The id comes as a function, so it is read when a wrapper state arrives and not at setup.
 */
export function useCaptchaModal(dialogId: () => string, emit: EmitFn<CaptchaModalEvents>) {
  const dialogs = useDialogsStore()
  const log = (message: string) => logCaptchaStage(LOG_STAGE, message)
  const timers: number[] = []

  // splice(0) empties the list and gives the removed ids in one step, so the list is ready for new
  // timers.
  const stopTimers = () => timers.splice(0).forEach(Timer.clearTimeout)

  // A challenge still visible after 500 ms earns one more wait. The retry no longer looks at it,
  // so the modal closes after 1000 ms at the latest, even if the challenge stays.
  function closeLater(value?: { captchaResponse: unknown }, isRetry = false) {
    const close = () => {
      if (!isRetry && RecaptchaV2Service.isChallengeVisible()) {
        log('challenge still visible, delaying close once more')
        return closeLater(value, true)
      }
      log(`emitting modal close, isRetry=${isRetry}`)
      // The first close decides. Another would be taken for an answer to the next dialog of the queue.
      stopTimers()
      emit('button-click', { action: DialogAction.MODAL_CLOSE, value })
    }
    timers.push(Timer.setTimeout(close, empiricalEmitCloseDelayMs))
  }

  onBeforeUnmount(stopTimers)

  return {
    onVerify(payload: unknown) {
      log('verify received from widget')
      // A solved challenge closes too, and can do so before its token comes.
      stopTimers()
      // A payload that is not a record still closes the modal, with an undefined captchaResponse.
      closeLater({ captchaResponse: isRecord(payload) ? payload.captchaResponse : undefined })
    },
    onError(error: Error) {
      log(`error received from widget, error=${error.message}`)
      closeLater({ captchaResponse: error })
    },
    onChallengeClosed() {
      log('challenge closed by user')
      // No value means a dismissal. The delay leaves time for a late token, which cancels this
      // close and sets its own.
      closeLater()
      emit('challenge-is-closed')
    },
    onWrapperState(state: ReCaptchaFramedWrapperState) {
      log(`wrapper state=${state}`)
      if (state === ReCaptchaFramedWrapperState.Expand) dialogs.setFullHeight(dialogId(), true)
      if (state === ReCaptchaFramedWrapperState.Collapse) dialogs.setFullHeight(dialogId(), false)
    },
  }
}
