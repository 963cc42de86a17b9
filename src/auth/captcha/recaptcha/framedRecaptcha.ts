/*
 * Holds what the page and the captcha frame have to agree on: the names of the query parameters,
 * the wrapper states and the post messages. Settings travel to the frame in its query, and
 * outcomes come back as messages. An error crosses as JSON text and is rebuilt here as a
 * CaptchaServiceError.
 */
import { CaptchaServiceError } from '@/auth/captcha/CaptchaServiceError'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isFunction, isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import type { QueryRecord } from '@/kernel/url/queryString'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'
import type { CaptchaProps } from './useRecaptchaV2'

export const captchaIframeWidgetName = 'captcha'

/**
 * The values are the parameter names as they appear in the address, so their spelling counts,
 * including the capital in AutoExecute.
 */
export enum CaptchaFramedWidgetProperties {
  SiteKey = 'siteKey',
  CaptchaType = 'captchaType',
  Theme = 'theme',
  AutoExecute = 'AutoExecute',
  Lang = 'lang',
  ApiUrl = 'apiUrl',
  Version = 'version',
  RecaptchaChallengeSelector = 'recaptchaChallengeSelector',
}

/** How much room the framed page wants: a challenge needs the whole screen. */
export enum ReCaptchaFramedWrapperState {
  None = 'None',
  Collapse = 'Collapse',
  Expand = 'Expand',
}

export class ReCaptchaPostMessageEvent extends PostMessageEvent {
  static readonly verify = new PostMessageEvent('captcha-verify')
  static readonly expired = new PostMessageEvent('captcha-expired')
  static readonly error = new PostMessageEvent<{ errorJSON?: string } | undefined>('captcha-error')
  static readonly reset = new PostMessageEvent('captcha-reset')
  static readonly execute = new PostMessageEvent('captcha-execute')
  static readonly wrapperState = new PostMessageEvent<{ state: ReCaptchaFramedWrapperState }>('captcha-wrapper-state')
}

/**
 * Gives one record for each parameter. The apiUrl is encoded because it can have a query of its
 * own: '/api.js?a=1' becomes '%2Fapi.js%3Fa%3D1', so its '?' and '=' cannot mix with those of the
 * frame's address.
 */
export function getAdditionalQueryStringParameters(props: CaptchaProps, language: string): QueryRecord[] {
  const keys = CaptchaFramedWidgetProperties
  return [
    { [keys.SiteKey]: props.siteKey },
    { [keys.CaptchaType]: props.captchaType },
    { [keys.Theme]: props.reCaptchaTheme },
    { [keys.AutoExecute]: String(props.autoExecute) },
    { [keys.Lang]: language },
    { [keys.RecaptchaChallengeSelector]: props.recaptchaChallengeSelector },
    { [keys.ApiUrl]: encodeURIComponent(props.apiUrl) },
    { [keys.Version]: getNativeAppConfig().wwwVersion },
  ]
}

/** The frame's failure as one of ours. It stays a captcha error that is shown, whatever the frame's fields say. */
export function parseFrameError(errorJSON = ''): CaptchaServiceError {
  const error = new CaptchaServiceError()
  // Text that does not give a record adds no fields, and the error keeps its defaults.
  const fields: unknown = Json.parse(errorJSON)
  for (const [key, value] of Object.entries(isRecord(fields) ? fields : {})) {
    // From {"name":"X","message":"No key","toJSON":1} only the message is copied: name is on the
    // list, and toJSON is a method of the error. Setting '__proto__' would change the prototype,
    // and the error would no longer be a CaptchaServiceError.
    const isOurs = ['name', 'code', 'silent', '__proto__'].includes(key) || isFunction(Reflect.get(error, key))
    if (!isOurs) Reflect.set(error, key, value)
  }
  return error
}
