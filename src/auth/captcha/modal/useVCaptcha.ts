/*
 * Connects a captcha widget, shown in a frame or rendered directly, to the events of the component
 * that holds it. Messages from the frame arrive on a bus and go through the same handlers that are
 * returned for the direct widget, so both modes log and emit alike. The frame's query and the
 * direct widget's props are both derived from one set of captcha props and the current language.
 */
import { computed, type EmitFn, onBeforeUnmount, ref } from 'vue'
import { CaptchaType } from '@/api/enums/auth'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { getCaptchaErrorMessage } from '@/auth/captcha/CaptchaServiceError'
import {
  captchaIframeWidgetName,
  getAdditionalQueryStringParameters,
  parseFrameError,
  ReCaptchaFramedWrapperState,
  ReCaptchaPostMessageEvent,
} from '@/auth/captcha/recaptcha/framedRecaptcha'
import { ReCaptchaType } from '@/auth/captcha/recaptcha/recaptchaOptions'
import type { CaptchaProps } from '@/auth/captcha/recaptcha/useRecaptchaV2'
import type { VReCaptchaProps } from '@/auth/captcha/recaptcha/useVReCaptcha'
import { useCaptchaFrame } from '@/auth/captcha/useCaptchaFrame'
import { logger } from '@/kernel/logging/logger'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { captchaChallengeWasShownKey } from '@/stores/storage/storageKeys'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'

const LOG_STAGE = 'VCaptcha'

export type VCaptchaEvents = {
  /** `{ captchaResponse }`, unchecked: it may come from the frame. */
  verify: [payload: unknown]
  expired: []
  'wrapper-state': [state: ReCaptchaFramedWrapperState]
  error: [error: Error]
  'challenge-is-closed': []
  'challenge-is-opened': []
}

function log(message: string) {
  logCaptchaStage(LOG_STAGE, message)
}

/** The other kinds exist only in the frame. Without one the dialog stays empty until the customer closes it. */
function findReCaptchaType(captchaType: CaptchaType): ReCaptchaType | undefined {
  switch (captchaType) {
    case CaptchaType.RECAPTCHA:
      return ReCaptchaType.CHALLENGE_CHECKBOX
    case CaptchaType.INVISIBLE_RECAPTCHA:
    // The Android kind gets the invisible widget when it is rendered here.
    case CaptchaType.ANDROID_RECAPTCHA:
      return ReCaptchaType.CHALLENGE_INVISIBLE
    default:
      log(`unexpected captchaType=${captchaType}`)
      logger.error(`Unexpected state captchaType:${captchaType}`)
      return undefined
  }
}

export function useVCaptcha(props: CaptchaProps, emit: EmitFn<VCaptchaEvents>) {
  const i18n = useI18nStore()
  const frameUrl = useFramedWidgetUrl(captchaIframeWidgetName)
  const expanded = ref(false)

  // A computed value runs only when it is read, so a kind that exists only in the frame logs no
  // error as long as these props are not asked for. The result is undefined for such a kind, and a
  // change of language builds the props anew.
  const directProps = computed((): VReCaptchaProps | undefined => {
    const { siteKey, reCaptchaTheme: theme, autoExecute, apiUrl, recaptchaChallengeSelector } = props
    const type = findReCaptchaType(props.captchaType)
    return type && { type, theme, language: i18n.lang, siteKey, autoExecute, apiUrl, recaptchaChallengeSelector }
  })

  function onVerify(payload: unknown) {
    log('verify from widget')
    emit('verify', payload)
  }

  function onExpired() {
    log('token expired')
    emit('expired')
  }

  function onError(error: Error) {
    // The original text has to be logged before the next line overwrites it. The error object
    // itself is changed, so whoever else holds it sees the general message too, while its other
    // fields stay.
    if (error.message) log(`captcha error=${error.message}`)
    error.message = getCaptchaErrorMessage()
    emit('error', error)
  }

  function onChallengeClosed() {
    log('challenge closed')
    emit('challenge-is-closed')
  }

  function onChallengeOpened() {
    log('challenge opened')
    emit('challenge-is-opened')
    // The mark goes to session storage, so it outlasts this component.
    useSessionStorageManager().setItem(captchaChallengeWasShownKey, 'true')
  }

  const { createPostMessage, listenPostMessage } = useCaptchaFrame(captchaIframeWidgetName, LOG_STAGE, (bus) => {
    log('listening, mode=iframe')
    bus.on(ReCaptchaPostMessageEvent.verify, onVerify)
    bus.on(ReCaptchaPostMessageEvent.expired, onExpired)
    // The payload may be missing altogether, hence the optional chaining. parseFrameError takes
    // undefined for an empty text and still gives an error to emit.
    bus.on(ReCaptchaPostMessageEvent.error, (payload) => {
      log(`error from iframe, raw=${payload?.errorJSON}`)
      onError(parseFrameError(payload?.errorJSON))
    })
    bus.on(ReCaptchaPostMessageEvent.wrapperState, ({ state }) => {
      log(`wrapper state=${state}`)
      // Only Expand counts as expanded. None and Collapse both set this to false, while the
      // emitted state keeps them apart.
      expanded.value = state === ReCaptchaFramedWrapperState.Expand
      emit('wrapper-state', state)
    })
  })

  // The component has to call this once its iframe is there, because nothing else here calls
  // createPostMessage.
  function onFrameMounted() {
    log(`iframe mounted, widget=${captchaIframeWidgetName}`)
    createPostMessage()
  }

  onBeforeUnmount(() => log('unmounting'))

  return {
    expanded,
    frameUrl,
    frameQuery: computed(() => getAdditionalQueryStringParameters(props, i18n.lang)),
    directProps,
    onFrameMounted,
    listenPostMessage,
    onVerify,
    onExpired,
    onError,
    onChallengeClosed,
    onChallengeOpened,
  }
}
