/*
 * Drives the login form through captchas that are demanded after an attempt or enforced before it,
 * shown in the page or in a frame. Each test configures the backend, submits the form, and closes
 * or solves the widget. The form disappearing is taken as a successful login, and the recorded
 * doLogin inputs then show how many requests went out and which answer they carried.
 */
import type { FrameLocator, Locator, Page } from '@playwright/test'
import { CaptchaStatus, CaptchaType } from '@/api/enums/auth'
import { CAPTCHA_CUSTOMER } from '@backend/auth/seededAccounts'
import { expect, test } from '../support/test'
import { closeDialog } from '../support/closeDialog'

const SERVICE_ERROR = 'The security check did not work. Please try again.'

const getCaptcha = (page: Page) => page.getByRole('dialog', { name: 'A quick security check' })
const getButton = (page: Page, name: string) => page.getByRole('button', { name })

const DEMAND = 'Please confirm that you are not a robot'

/** A tap inside a frame does not wait by itself until the sheet around it stands still. */
async function tapInWidget(page: Page, widget: Locator | FrameLocator, name: string) {
  // A trial click waits until the button is visible, still and able to receive the click, but does
  // not press it, so the sheet stays open.
  await getCaptcha(page).getByRole('button', { name: 'Close' }).click({ trial: true })
  await widget.getByRole('button', { name }).click()
}

test('a demanded captcha loads on the attempt after a failure, frees the form when closed, and repeats the login when solved', async ({
  page,
  backend,
  loginPage,
}) => {
  let requests = 0
  // Requests 1 to 3 are aborted and the fourth goes through. The first submit uses up exactly
  // three, so its captcha cannot load, while the next submit gets a working script.
  await page.route('**/recaptcha-v2.js*', (route) => (++requests <= 3 ? route.abort() : route.continue()))
  await loginPage.open()
  await expect(page.locator('script[n^="recaptcha"]')).toHaveCount(0)
  await loginPage.submit(CAPTCHA_CUSTOMER)
  await closeDialog(page, SERVICE_ERROR)
  await closeDialog(page, DEMAND)
  expect(requests).toBe(3)

  await loginPage.submit(CAPTCHA_CUSTOMER)
  await expect(getButton(page, 'I am not a robot')).toBeVisible()
  await getCaptcha(page).getByRole('button', { name: 'Close' }).click()
  await closeDialog(page, DEMAND)
  // Two submits, two requests: closing the captcha does not send the login again.
  expect(backend.inputsOf('doLogin')).toHaveLength(2)

  await loginPage.submit(CAPTCHA_CUSTOMER)
  await getButton(page, 'I am not a robot').click()
  await expect(loginPage.root).toHaveCount(0)
  // The third submit adds two requests, one that meets the demand and one that repeats the login
  // after the solving: 2 + 2 = 4. The answer is therefore in the entry with index 3.
  expect(backend.inputsOf('doLogin')).toHaveLength(4)
  expect(backend.inputsOf('doLogin')[3]).toMatchObject({
    captchaType: 'RECAPTCHA',
    captchaAnswer: expect.stringMatching(/^checkbox-/),
  })
})

test('an enforced invisible captcha runs before the first request, beside the score token', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.patchSiteConfig({
    captcha: {
      loginCaptchaStatus: CaptchaStatus.ENFORCED,
      loginCaptchaType: CaptchaType.INVISIBLE_RECAPTCHA,
      recaptchaV3: { loginEnabled: true },
    },
  })
  await loginPage.open()
  // The request at the end is expected to carry a score token, so the form is not submitted before
  // the script that provides it is marked as loaded.
  await expect(page.locator('script[src$="?render=local-score"][data-loaded]')).toBeAttached()
  await loginPage.submit()
  await getButton(page, 'Dismiss').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // An enforced captcha comes before the request, so dismissing it leaves the list empty, unlike
  // the demanded one, where the first request has already gone out.
  expect(backend.inputsOf('doLogin')).toEqual([])
  expect(await page.evaluate(() => sessionStorage.getItem('captchaChallengeWasShown'))).toBe('true')

  await loginPage.submit()
  await getButton(page, 'Solve the puzzle').click()
  await expect(loginPage.root).toHaveCount(0)
  // Matching against an array checks its length too: exactly one request was sent, and it holds
  // both answers.
  expect(backend.inputsOf('doLogin')).toMatchObject([
    { captchaAnswer: expect.stringMatching(/^challenge-/), captchaAnswerV3: expect.stringMatching(/^login_submit-/) },
  ])
})

test('a framed captcha gets its settings in the address and keeps its page while it expands', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.patchSiteConfig({ captcha: { useIframeForCaptcha: true } })
  await loginPage.open()
  await loginPage.submit(CAPTCHA_CUSTOMER)
  const frame = page.locator('iframe[name="captcha"]')
  // The listed settings must come in this order, while .* leaves room for others after lang. The
  // apiUrl has to be percent-encoded, with http%3A standing for "http:".
  await expect(frame).toHaveAttribute(
    'src',
    /\/captcha\?auto-height=1&siteKey=local-checkbox&captchaType=RECAPTCHA&theme=light&AutoExecute=false&lang=en&.*apiUrl=http%3A.+&version=\d/,
  )
  await tapInWidget(page, frame.contentFrame(), 'I am not a robot')
  await frame.contentFrame().getByRole('button', { name: 'Solve the puzzle' }).click()
  await expect(loginPage.root).toHaveCount(0)
  // Entry 0 is the request that met the demand, and entry 1 is the repeat with the answer from the
  // frame.
  expect(backend.inputsOf('doLogin')[1]).toMatchObject({ captchaAnswer: expect.stringMatching(/^framed-/) })
})

test('a demand for Tencent overrides the configured kind, in the page and in a frame', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.setLoginSecrets({ captchaType: CaptchaType.TENCENT })
  for (const [useIframeForCaptcha, widget] of [
    [false, getCaptcha(page)],
    [true, page.frameLocator('iframe[name="tencent-captcha"]')],
  ] as const) {
    await test.step(`framed: ${useIframeForCaptcha}`, async () => {
      backend.patchSiteConfig({ captcha: { useIframeForCaptcha } })
      // Ends the login of the previous round, which would otherwise carry over into the framed
      // one.
      await page.context().clearCookies()
      // Leaving for a blank page discards the running app, so the next open starts it anew with
      // the patched settings. A change of the hash alone would keep the document alive.
      await page.goto('about:blank')
      await loginPage.open()
      await loginPage.submit()
      await tapInWidget(page, widget, 'Dismiss')
      await closeDialog(page, DEMAND)

      // The recorded inputs keep growing over both rounds, so the position is taken just before
      // the submit. If the dismissed attempt left 1 entry, the new submit's first request is entry
      // 1 and its repeat with the answer is entry 2, which is earlier + 1.
      const earlier = backend.inputsOf('doLogin').length
      await loginPage.submit()
      await tapInWidget(page, widget, 'Solve the puzzle')
      await expect(loginPage.root).toHaveCount(0)
      expect(backend.inputsOf('doLogin')[earlier + 1]).toMatchObject({
        captchaType: 'TENCENT',
        captchaAnswer: expect.stringMatching(/^[\w-]+::@abc$/),
      })
    })
  }
})
