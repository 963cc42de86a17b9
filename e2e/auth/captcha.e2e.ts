import type { Page } from '@playwright/test'
import { CaptchaStatus, CaptchaType } from '@/api/enums/auth'
import { CAPTCHA_CUSTOMER } from '@backend/auth/seededAccounts'
import { expect, test } from '../support/test'
import { closeDialog } from '../support/closeDialog'

const SERVICE_ERROR = 'The security check did not work. Please try again.'

const getCaptcha = (page: Page) => page.getByRole('dialog', { name: 'A quick security check' })
const getButton = (page: Page, name: string) => page.getByRole('button', { name })

const DEMAND = 'Please confirm that you are not a robot'

test('closing a demanded captcha frees the form, and solving it repeats the login with the token', async ({
  page,
  backend,
  loginPage,
}) => {
  await loginPage.open()
  await expect(page.locator('script[n^="recaptcha"]')).toHaveCount(0)
  await loginPage.submit(CAPTCHA_CUSTOMER)
  await expect(getButton(page, 'I am not a robot')).toBeVisible()
  await getCaptcha(page).getByRole('button', { name: 'Close' }).click()
  await closeDialog(page, DEMAND)
  expect(backend.inputsOf('doLogin')).toHaveLength(1)

  await loginPage.submit(CAPTCHA_CUSTOMER)
  await getButton(page, 'I am not a robot').click()
  await expect(loginPage.root).toHaveCount(0)
  expect(backend.inputsOf('doLogin')).toHaveLength(3)
  expect(backend.inputsOf('doLogin')[2]).toMatchObject({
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
  await expect(page.locator('script[src$="?render=local-score"][data-loaded]')).toBeAttached()
  await loginPage.submit()
  await getButton(page, 'Dismiss').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(backend.inputsOf('doLogin')).toEqual([])
  expect(await page.evaluate(() => sessionStorage.getItem('captchaChallengeWasShown'))).toBe('true')

  await loginPage.submit()
  await getButton(page, 'Solve the puzzle').click()
  await expect(loginPage.root).toHaveCount(0)
  expect(backend.inputsOf('doLogin')).toMatchObject([
    { captchaAnswer: expect.stringMatching(/^challenge-/), captchaAnswerV3: expect.stringMatching(/^login_submit-/) },
  ])
})

test('a script that fails three times ends in a message, and the next attempt loads it afresh', async ({
  page,
  loginPage,
}) => {
  let requests = 0
  await page.route('**/recaptcha-v2.js*', (route) => (++requests <= 3 ? route.abort() : route.continue()))
  await loginPage.open()
  await loginPage.submit(CAPTCHA_CUSTOMER)
  await closeDialog(page, SERVICE_ERROR)
  await closeDialog(page, DEMAND)
  expect(requests).toBe(3)

  await loginPage.submit(CAPTCHA_CUSTOMER)
  await getButton(page, 'I am not a robot').click()
  await expect(loginPage.root).toHaveCount(0)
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
  await expect(frame).toHaveAttribute(
    'src',
    /\/captcha\?auto-height=1&siteKey=local-checkbox&captchaType=RECAPTCHA&theme=light&AutoExecute=false&lang=en&.*apiUrl=http%3A.+&version=\d/,
  )
  await frame.contentFrame().getByRole('button', { name: 'I am not a robot' }).click()
  await frame.contentFrame().getByRole('button', { name: 'Solve the puzzle' }).click()
  await expect(loginPage.root).toHaveCount(0)
  expect(backend.inputsOf('doLogin')[1]).toMatchObject({ captchaAnswer: expect.stringMatching(/^framed-/) })
})

for (const useIframeForCaptcha of [false, true]) {
  test(`a demand for Tencent overrides the configured kind (framed: ${useIframeForCaptcha})`, async ({
    page,
    backend,
    loginPage,
  }) => {
    backend.patchSiteConfig({ captcha: { useIframeForCaptcha } })
    backend.setLoginSecrets({ captchaType: CaptchaType.TENCENT })
    const widget = useIframeForCaptcha ? page.frameLocator('iframe[name="tencent-captcha"]') : getCaptcha(page)
    await loginPage.open()
    await loginPage.submit()
    await widget.getByRole('button', { name: 'Dismiss' }).click()
    await closeDialog(page, DEMAND)

    await loginPage.submit()
    await widget.getByRole('button', { name: 'Solve the puzzle' }).click()
    await expect(loginPage.root).toHaveCount(0)
    expect(backend.inputsOf('doLogin')[2]).toMatchObject({
      captchaType: 'TENCENT',
      captchaAnswer: expect.stringMatching(/^[\w-]+::@abc$/),
    })
  })
}
