/*
 * Serves the captcha scripts and framed captcha pages, tells the client where to load them, and
 * checks the answers that come back. The path constants feed both the settings and the routes, so
 * the addresses handed out are the ones served. Other operations, such as login, call
 * `checkCaptcha`, which throws to refuse a request and returns nothing when it may go on.
 */
import { CaptchaStatus, CaptchaType, RecaptchaTheme } from '@/api/enums/auth'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { defineState, type World } from '@backend/core/world'
import { addWidgetPage } from '@backend/widgets/widgetPage'
import { RECAPTCHA_V2_SCRIPT, RECAPTCHA_V3_SCRIPT, TENCENT_SCRIPT } from './captchaScripts'

const V2_PATH = '/outside/captcha/recaptcha-v2.js'
const V3_PATH = '/outside/captcha/recaptcha-v3.js'
const TENCENT_PATH = '/outside/captcha/tencent.js'

/**
 * One set for the whole world, shared by every captcha kind, so an answer spent under one kind is
 * refused under another as well.
 */
const useSpentAnswers = defineState(() => new Set<string>())

/** With a demanded kind, a request needs an answer. Any text passes, since no provider can be asked, but only once. */
export function checkCaptcha(world: World, captchaType: CaptchaType | undefined, answer?: string | null): void {
  if (!captchaType) return
  // An empty answer counts as a missing one. The error carries the kind, which tells the client
  // what captcha to show.
  if (!answer) throw new OperationError('CAPTCHA_NEEDED', 'Please confirm that you are not a robot', { captchaType })
  const spent = useSpentAnswers(world)
  if (spent.has(answer)) throw new OperationError('INVALID_CAPTCHA', 'The security check has expired', { captchaType })
  // Marked as spent only after the check above. The first request with 'checkbox-k3x' passes, and
  // a second with the same text gets INVALID_CAPTCHA.
  spent.add(answer)
}

export const captcha = defineSubject({
  name: 'captcha',

  // The version 3 address travels in the startup settings, while those of version 2 and Tencent
  // are in the site config below.
  startupSettings: ({ origin }) => ({ MIRK_RECAPTCHA_SCRIPT_URL: origin + V3_PATH }),

  siteConfig: ({ origin }) => ({
    captcha: {
      loginCaptchaStatus: CaptchaStatus.ON,
      registrationCaptchaStatus: CaptchaStatus.ON,
      passwordRecoveryCaptchaStatus: CaptchaStatus.ON,
      recaptcha: {
        theme: RecaptchaTheme.LIGHT,
        reCaptchaApiUrl: origin + V2_PATH,
        siteKeys: [
          { captchaType: CaptchaType.RECAPTCHA, key: 'local-checkbox' },
          { captchaType: CaptchaType.INVISIBLE_RECAPTCHA, key: 'local-invisible' },
          { captchaType: CaptchaType.ANDROID_RECAPTCHA, key: 'local-android' },
        ],
      },
      recaptchaV3: { siteKey: 'local-score' },
      tencentCaptcha: { apiUrl: origin + TENCENT_PATH, siteKey: 'local-tencent' },
    },
  }),

  routes(app) {
    const scripts = { [V2_PATH]: RECAPTCHA_V2_SCRIPT, [V3_PATH]: RECAPTCHA_V3_SCRIPT, [TENCENT_PATH]: TENCENT_SCRIPT }
    for (const [path, script] of Object.entries(scripts)) {
      app.get(path, (c) => c.body(script, 200, { 'Content-Type': 'text/javascript' }))
    }

    // The box only opens the puzzle and asks for room with 'Expand'. Solving it emits the answer
    // first and 'Collapse' after it. The answer is fixed for a given `clientId`, so `checkCaptcha`
    // accepts it once.
    addWidgetPage(app, 'captcha', {
      body: '<button id="box">I am not a robot</button><button id="puzzle" hidden>Solve the puzzle</button>',
      script: `
        const [box, puzzle] = document.querySelectorAll('button')
        box.onclick = () => {
          box.hidden = true
          puzzle.hidden = false
          emit('captcha-wrapper-state', { state: 'Expand' })
        }
        puzzle.onclick = () => {
          emit('captcha-verify', { captchaResponse: 'framed-' + clientId })
          emit('captcha-wrapper-state', { state: 'Collapse' })
        }`,
    })
    addWidgetPage(app, 'tencent-captcha', {
      body: '<button>Solve the puzzle</button> <button>Dismiss</button>',
      script: `
        const [puzzle, dismiss] = document.querySelectorAll('button')
        puzzle.onclick = () => emit('verify', { captchaResponse: 'framed-' + clientId + '::@abc' })
        dismiss.onclick = () => emit('cancel')`,
    })
  },
})
