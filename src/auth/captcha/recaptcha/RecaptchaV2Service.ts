/*
 * Loads the version 2 script and drives a widget made with it. The order is init, then render,
 * then execute or reset, since each needs what the one before it has left behind. The container
 * holds the loaded instance, while the service keeps the id of the last rendered widget and the
 * selector of the challenge. A second render replaces that id, so execute and reset act on the
 * newest widget.
 */
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { CaptchaServiceError } from '@/auth/captcha/CaptchaServiceError'
import { sleep } from '@/kernel/async/sleep'
import { isFunction } from '@/kernel/guards/guards'
import type { RecaptchaContainer } from './createRecaptchaContainer'
import { DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR } from './recaptchaOptions'
import { type ReCaptchaRenderOptions, RecaptchaV2Container, type ReCaptchaV2Instance } from './recaptchaV2Script'
import { RecaptchaV3Container } from './recaptchaV3Script'
import { isVisibleInDOM } from '@/kernel/dom/elements'

const LOG_STAGE = 'RecaptchaV2Service'
/**
 * Counts all tries, the first one included.
 */
const LOAD_TRIES = 3
const V3_CHECK_INTERVAL_MS = 300

/** The two scripts publish under one name, so they must never load at the same time. */
async function waitForCaptchaV3IsReady(v3: RecaptchaContainer<unknown>): Promise<void> {
  if (!v3.isLoading) return
  logCaptchaStage('waitForCaptchaV3IsReady', 'v3 is still loading, waiting')
  // A load that ends after 1000 ms is noticed at the check at 1200 ms. Only isLoading is looked
  // at, so a failed load of version 3 also lets version 2 go on.
  while (v3.isLoading) await sleep(V3_CHECK_INTERVAL_MS)
  logCaptchaStage('waitForCaptchaV3IsReady', 'v3 ready')
}

/** The provider shows and hides a challenge by this element, two levels above its frame. */
function getChallengeParentElement(selector: string): Element | undefined {
  return document.querySelector(selector)?.parentElement?.parentElement ?? undefined
}

export function createRecaptchaV2Service(
  container: RecaptchaContainer<ReCaptchaV2Instance>,
  v3: RecaptchaContainer<unknown>,
) {
  let challengeSelector = DEFAULT_RECAPTCHA_CHALLENGE_SELECTOR
  let widgetId: unknown

  // Attempts count from 1 and follow each other without a pause. Each waits for version 3 again,
  // as that may have started loading in the meantime. When attempt 3 fails, its error is wrapped
  // and thrown, and the errors of the first two are dropped.
  async function load(apiUrl: string, attempt: number): Promise<void> {
    try {
      await waitForCaptchaV3IsReady(v3)
      await container.init(apiUrl)
      logCaptchaStage(LOG_STAGE, 'script loaded')
    } catch (originalError) {
      logCaptchaStage(LOG_STAGE, `script load attempt ${attempt}/${LOAD_TRIES} failed`)
      if (attempt < LOAD_TRIES) return load(apiUrl, attempt + 1)
      const log = `Unable to load captcha script at ${apiUrl} after ${LOAD_TRIES} tries`
      throw new CaptchaServiceError({ log, originalError })
    }
  }

  // Guards each call on the instance: before a successful init there is none, and this throws. For
  // reset and execute the caller gets that throw at once, for the async render as a rejection.
  function instanceFor(operation: keyof ReCaptchaV2Instance): ReCaptchaV2Instance {
    const instance = container.grecaptchaInstance
    if (!instance || !isFunction(instance[operation])) {
      throw new Error(
        `RecaptchaV2Service: unable to ${operation}. There is no captchaInstance or ${operation} is not a function`,
      )
    }
    logCaptchaStage(LOG_STAGE, operation)
    return instance
  }

  return {
    async init({ recaptchaChallengeSelector, apiUrl }: { recaptchaChallengeSelector?: string; apiUrl: string }) {
      // A loaded script is kept, so a later call does not load again, whatever address it names,
      // and the selector stays as it was.
      if (container.grecaptchaInstance) return logCaptchaStage(LOG_STAGE, 'script already loaded, reusing instance')
      if (recaptchaChallengeSelector) challengeSelector = recaptchaChallengeSelector
      logCaptchaStage(LOG_STAGE, `loading script, apiUrl=${apiUrl}`)
      await load(apiUrl, 1)
    },
    async render(element: HTMLElement, options: ReCaptchaRenderOptions) {
      // The id is typed as unknown, and await takes a plain value and a promise alike.
      widgetId = await instanceFor('render').render(element, options)
    },
    reset: () => instanceFor('reset').reset(widgetId),
    execute: () => instanceFor('execute').execute(widgetId),
    isChallengeVisible(): boolean {
      const element = getChallengeParentElement(challengeSelector)
      // No challenge in the page counts as not visible.
      return !!element && isVisibleInDOM(element)
    },
  }
}

export const RecaptchaV2Service = /* @__PURE__ */ createRecaptchaV2Service(RecaptchaV2Container, RecaptchaV3Container)
