/*
 * Runs the Tencent captcha in a frame and passes its messages on as the component's own events.
 * The props go in through query parameters of the frame's address, and the answers come back over
 * the message bus that useCaptchaFrame keeps, so a parent can listen to the same three events as
 * for the unframed widget.
 */
import { computed, type EmitFn } from 'vue'
import { useCaptchaFrame } from '@/auth/captcha/useCaptchaFrame'
import type { QueryRecord } from '@/kernel/url/queryString'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import type { VTencentCaptchaEvents, VTencentCaptchaProps } from './tencentCaptchaProps'

const tencentCaptchaIframeWidgetName = 'tencent-captcha'

/**
 * The values are the parameter names in the frame's address, so renaming one changes what the
 * framed page receives.
 */
enum TencentCaptchaFramedWidgetProperties {
  ApiKey = 'apiKey',
  ApiUrl = 'apiUrl',
  Type = 'type',
  EnableDarkMode = 'enableDarkMode',
  UserLanguage = 'userLanguage',
}

class TencentCaptchaPostMessageEvent extends PostMessageEvent {
  static readonly verify = new PostMessageEvent('verify')
  static readonly error = new PostMessageEvent('error')
  static readonly cancel = new PostMessageEvent('cancel')
}

/**
 * A query carries only text: a truthy dark mode becomes '1', false or undefined becomes an empty
 * string, and a missing type or language is sent empty too. A further prop needs an entry both
 * here and in the enum.
 */
function propsToAdditionalQueryStringParameters(props: VTencentCaptchaProps): QueryRecord[] {
  const keys = TencentCaptchaFramedWidgetProperties
  return [
    { [keys.ApiUrl]: props.apiUrl },
    { [keys.ApiKey]: props.apiKey },
    { [keys.Type]: props.type ?? '' },
    { [keys.UserLanguage]: props.userLanguage ?? '' },
    { [keys.EnableDarkMode]: props.enableDarkMode ? '1' : '' },
  ]
}

export function useVTencentCaptchaIframe(props: VTencentCaptchaProps, emit: EmitFn<VTencentCaptchaEvents>) {
  // One name serves both to build the address and to find the frame's window, so the frame element
  // has to carry it as well.
  const iframeName = tencentCaptchaIframeWidgetName

  return {
    iframeName,
    iframeWidgetSrc: useFramedWidgetUrl(iframeName),
    additionalQueryStringParameters: computed(() => propsToAdditionalQueryStringParameters(props)),
    ...useCaptchaFrame(iframeName, 'VTencentCaptchaIframe', (bus) => {
      // The payload is forwarded untouched, so whoever handles `verify` has to check its shape.
      bus.on(TencentCaptchaPostMessageEvent.verify, (payload) => emit('verify', payload))
      bus.on(TencentCaptchaPostMessageEvent.cancel, () => emit('cancel'))
      bus.on(TencentCaptchaPostMessageEvent.error, (error) => emit('error', error))
    }),
  }
}
