import { type EmitFn, onBeforeUnmount, onMounted, shallowRef } from 'vue'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { CaptchaServiceError } from '@/auth/captcha/CaptchaServiceError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { stringifyQuery } from '@/kernel/url/queryString'
import {
  DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR,
  reCaptchaApiLoadedCallbackName,
  ReCaptchaSize,
  type ReCaptchaTheme,
  ReCaptchaType,
} from './recaptchaOptions'
import type { ReCaptchaRenderOptions } from './recaptchaV2Script'
import { RecaptchaV2Service } from './RecaptchaV2Service'
import { isVisibleInDOM } from '@/kernel/dom/elements'

const LOG_STAGE = 'VReCaptcha'

const debug = /* @__PURE__ */ getDebugLogger('captcha:recaptcha')

export interface VReCaptchaProps {
  /** The provider's key for this kind of captcha. */
  siteKey?: string
  /** The colours of the provider's widget. */
  theme?: ReCaptchaTheme
  /** A box to tick, or an invisible check. */
  type?: ReCaptchaType
  /** The address of the provider's script. */
  apiUrl: string
  /** The language of the provider's texts. */
  language?: string
  /** Starts the check as soon as the widget is drawn. */
  autoExecute?: boolean
  /** Finds the frame of a challenge. */
  recaptchaChallengeSelector?: string
}

export type VReCaptchaEvents = {
  verify: [payload: { captchaResponse: string }]
  expired: []
  error: [error: CaptchaServiceError]
  render: []
  'challenge-is-closed': []
  'challenge-is-opened': []
}

export function getConfiguredApiUrl({ apiUrl, language = '' }: VReCaptchaProps): string {
  const query = stringifyQuery({ onload: reCaptchaApiLoadedCallbackName, hl: language })
  return `${apiUrl}${apiUrl.includes('?') ? '&' : '?'}${query}`
}

function getVRecaptchaWidgetSize({ type }: VReCaptchaProps): ReCaptchaSize {
  return type === ReCaptchaType.CHALLENGE_INVISIBLE ? ReCaptchaSize.INVISIBLE : ReCaptchaSize.NORMAL
}

function getSettledReCaptchaOptions({ siteKey, theme }: VReCaptchaProps, size: ReCaptchaSize): ReCaptchaRenderOptions {
  return { sitekey: siteKey ?? '', size, theme }
}

export function useVReCaptcha(props: VReCaptchaProps, emit: EmitFn<VReCaptchaEvents>) {
  const container = shallowRef<HTMLElement>()
  const size = getVRecaptchaWidgetSize(props)
  const selector = props.recaptchaChallengeSelector || DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR
  const log = (message: string) => logCaptchaStage(LOG_STAGE, message)
  let isChallengeOpen = false

  // The provider does not say when the customer dismisses a challenge; it only hides the challenge's frame.
  const observer = new MutationObserver((records) => {
    for (const { type, target } of records) {
      const challenge = type === 'attributes' && target instanceof Element && target.querySelector(selector)
      if (!challenge || isVisibleInDOM(challenge) === isChallengeOpen) continue
      isChallengeOpen = !isChallengeOpen
      if (isChallengeOpen) emit('challenge-is-opened')
      else emit('challenge-is-closed')
    }
  })

  function reportError(failure?: unknown) {
    const error =
      failure instanceof CaptchaServiceError
        ? failure
        : new CaptchaServiceError({ originalError: normalizeError(failure) })
    error.payload = { reCaptchaSize: size, siteKey: props.siteKey ?? '' }
    debug('%s', `error=${String(error)}`)
    emit('error', error)
  }

  function onToken(token: string) {
    log(`token received, length=${token.length}`)
    emit('verify', { captchaResponse: token })
  }

  function onExpired() {
    // The token of a widget that is gone expires too, and a reset would then hit the widget that followed it.
    if (!container.value) return
    log('token expired, resetting widget')
    RecaptchaV2Service.reset()
    reportError()
    emit('expired')
  }

  async function start() {
    const apiUrl = getConfiguredApiUrl(props)
    log(`init start, apiUrl=${apiUrl}`)
    await RecaptchaV2Service.init({ apiUrl, recaptchaChallengeSelector: selector })
    log('init done')
    // The customer may have closed the dialog while the script was loading.
    if (!container.value) return

    await RecaptchaV2Service.render(container.value, {
      ...getSettledReCaptchaOptions(props, size),
      callback: onToken,
      'expired-callback': onExpired,
      'error-callback': () => reportError(),
    })
    log(`render done, size=${size}`)
    emit('render')
    if (!props.autoExecute) return

    log('auto execute start')
    await RecaptchaV2Service.execute()
    log('auto execute done')
  }

  onMounted(() => {
    log('created, starting challenge observer')
    observer.observe(document.body, { childList: true, attributes: true, subtree: true, attributeOldValue: true })
    start().catch((error: unknown) => {
      log('mount failed')
      reportError(error)
    })
  })
  onBeforeUnmount(() => observer.disconnect())

  return { container, reset: RecaptchaV2Service.reset, execute: RecaptchaV2Service.execute }
}
