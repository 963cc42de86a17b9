/*
 * Loads the Tencent script and yields the constructor that it publishes on the global object. The
 * loader is wrapped by createVerificationService, and the widget code reaches the constructor
 * through that service.
 */
import { createVerificationService } from '@/auth/captcha/createVerificationService'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { ScriptElement } from '@/kernel/dom/ScriptElement'

export interface TencentCaptchaResult {
  /** 0 is a success, 2 a dismissal, anything else a failure. */
  ret: number
  ticket?: string
  randstr?: string
  errorCode?: number
  errorMessage?: string
}

export interface TencentCaptchaWidget {
  show(): void
  destroy(): void
}

type TencentCaptchaConstructor = new (
  container: HTMLElement,
  apiKey: string,
  onResult: (result: TencentCaptchaResult) => void,
  options: object,
) => TencentCaptchaWidget

declare global {
  var TencentCaptcha: TencentCaptchaConstructor | undefined
}

const LOAD_FAILURE = 'Unable to load Tencent captcha script'

/** A time-out of 0 means none. */
async function getTencentCaptchaScript(url: string, timeout = 0): Promise<TencentCaptchaConstructor> {
  const script = new ScriptElement({ src: url, name: 'tencentCaptcha', async: true, defer: true, appendTarget: 'head' })
  // `||` turns 0 into Infinity, so a time-out of 0 sets no limit, while 5000 rejects after five
  // seconds with a message ending in "in 5000ms".
  await promiseTimeout({
    promise: script.addScript().catch((cause: unknown) => Promise.reject(new Error(LOAD_FAILURE, { cause }))),
    timeout: timeout || Infinity,
    error: `${LOAD_FAILURE} in ${timeout}ms`,
  })
  // A tag can load without publishing the constructor, so a finished load is not yet taken as
  // success.
  if (typeof globalThis.TencentCaptcha === 'function') return globalThis.TencentCaptcha
  script.removeScript()
  throw new Error(LOAD_FAILURE)
}

export const TencentCaptchaService = /* @__PURE__ */ createVerificationService(getTencentCaptchaScript)
