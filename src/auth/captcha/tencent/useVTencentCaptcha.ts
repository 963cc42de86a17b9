/*
 * Runs one Tencent check inside a component and reports its end through events. startVerification
 * loads the script, builds the widget in the container and shows it; the provider later calls
 * onResult, which sorts the outcome by `ret`. The container must be mounted by the time the script
 * is ready, and the widget is kept so that destroy can reach it.
 */
import { type EmitFn, shallowRef } from 'vue'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { VTencentCaptchaEvents, VTencentCaptchaProps } from './tencentCaptchaProps'
import { type TencentCaptchaResult, TencentCaptchaService, type TencentCaptchaWidget } from './TencentCaptchaService'

const LOG_STAGE = 'VTencentCaptcha'
const SOLVED = 0
const CLOSED_BY_USER = 2

const debug = /* @__PURE__ */ getDebugLogger('captcha:tencent')

/**
 * A code of 1001 alone gives "Error code: 1001, message: none". A code of 0 without a message
 * counts as no detail and gives the general text.
 */
function describeFailure({ errorCode, errorMessage }: TencentCaptchaResult): string {
  if (!errorCode && !errorMessage) return 'UNEXPECTED ERROR'
  return `Error code: ${errorCode ?? 0}, message: ${errorMessage ?? 'none'}`
}

export function useVTencentCaptcha(props: VTencentCaptchaProps, emit: EmitFn<VTencentCaptchaEvents>) {
  const captchaContainer = shallowRef<HTMLElement>()
  const widget = shallowRef<TencentCaptchaWidget>()
  const log = (message: string) => logCaptchaStage(LOG_STAGE, message)

  function onResult(result: TencentCaptchaResult) {
    if (result.ret === CLOSED_BY_USER) {
      log('closed by user')
      emit('cancel')
    } else if (result.ret === SOLVED) {
      log('ticket received')
      // The payload has a single field for the answer, so both parts travel in one string: ticket
      // "a" and randstr "b" become "a::b".
      emit('verify', { captchaResponse: `${result.ticket}::${result.randstr}` })
    } else {
      const failure = describeFailure(result)
      log(`failed, ret=${result.ret}, ${failure}`)
      // A check that ran and failed still goes out as `verify`, with an Error in place of the
      // token. The `error` event is left for a widget that could not be started.
      emit('verify', { captchaResponse: new Error(failure) })
    }
  }

  async function startVerification() {
    // The address and the time-out are for the loader and the key is a constructor argument of its
    // own; what remains becomes the provider's options.
    const { apiKey, apiUrl, timeout, ...options } = props
    debug('%s', `start verification, apiKey=${apiKey}, apiUrl=${apiUrl}`)
    try {
      await TencentCaptchaService.init(apiUrl, timeout)
      log('init done')
      const Captcha = TencentCaptchaService.instance
      // Looked at only after the wait, since the container can disappear while the script loads.
      if (!Captcha || !captchaContainer.value) {
        throw new Error('TencentCaptchaService was not initialized or no captchaContainer provided')
      }
      // Props that were not given are left out instead of being passed as undefined; false and
      // empty strings stay, as they are real choices.
      const givenOptions = Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined))
      widget.value = new Captcha(captchaContainer.value, apiKey, onResult, givenOptions)
      widget.value.show()
      log('widget shown')
    } catch (error) {
      log(`init failed, error=${normalizeError(error).message}`)
      emit('error', error)
    }
  }

  function destroy() {
    log('destroying widget')
    widget.value?.destroy()
  }

  return { captchaContainer, widget, startVerification, destroy }
}
