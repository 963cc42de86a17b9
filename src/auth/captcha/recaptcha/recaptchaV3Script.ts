/*
 * Loads the score-based reCAPTCHA script and asks the loaded instance for tokens.
 * getRecaptchaV3Script adds the tag and lets takeInstance wait for the provider's global to become
 * complete, all under one time limit. It is the loader that RecaptchaV3Container is built with,
 * and getRecaptchaV3Token then works on an instance handed in by its caller, under a separate time
 * limit.
 */
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { isFunction, isRecord } from '@/kernel/guards/guards'
import { createRecaptchaContainer, SCRIPT_PATIENCE_MS } from './createRecaptchaContainer'

export interface ReCaptchaV3Instance {
  ready(callback: () => void): void
  execute(siteKey: string | undefined, options: { action?: string }): PromiseLike<string>
}

const LOAD_FAILURE = 'Unable to load Recaptcha V3 Script'

/** The script first publishes only `ready`, and the rest once it has fetched its own parts. */
function hasReadyHook(value: unknown): value is Pick<ReCaptchaV3Instance, 'ready'> {
  return isRecord(value) && isFunction(value.ready)
}

function isReCaptchaV3Instance(value: unknown): value is ReCaptchaV3Instance {
  return isRecord(value) && isFunction(value.ready) && isFunction(value.execute)
}

async function takeInstance(script: ScriptElement): Promise<ReCaptchaV3Instance> {
  await script.addScript().catch((cause: unknown) => Promise.reject(new Error(LOAD_FAILURE, { cause })))
  const published = globalThis.grecaptcha
  if (!hasReadyHook(published)) throw new Error(LOAD_FAILURE)
  // The global is read again after this wait, because `execute` may be missing from the object
  // that was there when the tag finished loading.
  await new Promise<void>((resolve) => published.ready(resolve))

  const instance = globalThis.grecaptcha
  if (!isReCaptchaV3Instance(instance)) throw new Error('Unexpected grecaptcha value')
  // Clearing the global leaves the returned reference as the one to use, and frees the name for
  // another script that publishes itself there.
  globalThis.grecaptcha = undefined
  return instance
}

async function getRecaptchaV3Script(url: string): Promise<ReCaptchaV3Instance | undefined> {
  // Nothing is added to a page that is being prerendered. The undefined result is a valid outcome
  // here, but getRecaptchaV3Token refuses to work with it.
  if (isPrerendering()) return undefined
  const script = new ScriptElement({ src: url, name: 'recaptchaV3', async: true, defer: true, appendTarget: 'head' })
  try {
    return await promiseTimeout({ promise: takeInstance(script), timeout: SCRIPT_PATIENCE_MS })
  } catch (error) {
    // Runs after a time-out as well as after a failed load, so that a failed tag does not stay in
    // the head.
    script.removeScript()
    throw error
  }
}

export const RecaptchaV3Container = /* @__PURE__ */ createRecaptchaContainer({
  getRecaptchaScript: getRecaptchaV3Script,
})

export async function getRecaptchaV3Token(request: {
  captchaInstance: ReCaptchaV3Instance | undefined
  timeout: number
  siteKey?: string
  action?: string
}): Promise<string> {
  const { captchaInstance, timeout, siteKey, action } = request
  if (!captchaInstance) throw new Error('there is no CaptchaV3 is instance')

  const promise = new Promise<string>((resolve) => {
    // The provider's refusals carry nothing to show, so the time-out reports them.
    captchaInstance.ready(() => captchaInstance.execute(siteKey, { action }).then(resolve, () => {}))
  })
  return promiseTimeout({ promise, timeout, error: `Failed to get ReCaptchaV3 token in ${timeout}ms` })
}
