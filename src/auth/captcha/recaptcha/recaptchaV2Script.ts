import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { isFunction, isRecord } from '@/kernel/guards/guards'
import { createRecaptchaContainer, SCRIPT_PATIENCE_MS } from './createRecaptchaContainer'
import { reCaptchaApiLoadedCallbackName, type ReCaptchaSize, type ReCaptchaTheme } from './recaptchaOptions'

export interface ReCaptchaRenderOptions {
  sitekey: string
  size: ReCaptchaSize
  theme?: ReCaptchaTheme
  callback?: (token: string) => void
  'expired-callback'?: () => void
  'error-callback'?: () => void
}

export interface ReCaptchaV2Instance {
  /** Gives the widget's id. Without one the other two act on the first widget of the page, which may be long gone. */
  render(element: HTMLElement, options: ReCaptchaRenderOptions): unknown
  reset(widgetId?: unknown): void
  execute(widgetId?: unknown): unknown
}

function isReCaptchaV2Instance(value: unknown): value is ReCaptchaV2Instance {
  return isRecord(value) && isFunction(value.render)
}

/** The address must name the global callback in its "onload": the script is ready only when it calls that. */
async function getRecaptchaV2Script(url: string): Promise<ReCaptchaV2Instance> {
  const script = new ScriptElement({ src: url, name: 'recaptchaV2', async: true, defer: true, appendTarget: 'head' })
  try {
    const ready = new Promise((resolve, reject) => {
      Reflect.set(window, reCaptchaApiLoadedCallbackName, resolve)
      script.addScript().catch(reject)
    })
    await promiseTimeout({ promise: ready, timeout: SCRIPT_PATIENCE_MS })
    const instance = globalThis.grecaptcha
    if (!isReCaptchaV2Instance(instance)) throw new Error('Unexpected ReCaptchaV2Instance value')
    globalThis.grecaptcha = undefined
    return instance
  } catch (error) {
    // Left in the page, the element would pass for loaded, and the next try would wait for ever.
    script.removeScript()
    throw error
  } finally {
    Reflect.deleteProperty(window, reCaptchaApiLoadedCallbackName)
  }
}

export const RecaptchaV2Container = /* @__PURE__ */ createRecaptchaContainer({
  getRecaptchaScript: getRecaptchaV2Script,
})
