/*
 * Walks through the offer of a biometric login on a simulated phone, in both versions of the
 * onboarding. The phone's plugins are supplied before each test, so they are in place when the app
 * starts. The first test carries one token from the offer through a logout and a new login to its
 * removal in the settings; the second declines and expects no trace of it.
 */
import type { Page } from '@playwright/test'
import { DisplayType } from '@/api/enums/notifications'
import { news } from '@testing/notifications/sampleNotifications'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { expectStarted } from '../support/openApp'
import { expect, test } from '../support/test'
import { button, createPhone } from './phone'

const offer = (page: Page) => page.getByRole('dialog').filter({ hasText: 'Log in with a touch' })

test.beforeEach(({ supplyPlugins }) => supplyPlugins(createPhone))

test('the offer is accepted, the prompt logs in, and the settings switch it off', async ({
  page,
  backend,
  loginPage,
}) => {
  // Sent before the login, so that the message is already waiting when the offer opens. The snack
  // bar has to stay away until the offer and its confirmation are closed.
  backend.notify(news('Held back', { displayType: DisplayType.SNACKBAR }))
  await loginPage.logIn()
  await expect(offer(page)).toBeVisible()
  await expect(page.locator('.snack-bar')).toHaveCount(0)
  await button(page, 'Switch on').tap()
  await closeDialog(page, 'Biometric login is on')
  await expect(page.locator('.snack-bar')).toContainText('Held back')
  await page.locator('.snack-bar').getByRole('button', { name: 'Close' }).tap()

  await page.goto('/#/profile')
  await page.getByRole('main').getByRole('button', { name: 'Log out' }).tap()
  await button(page, 'Log in').first().tap()
  await expect(page.getByRole('banner')).toContainText('1,000')
  // The login must send the very input with which the feature was enabled. As both sides are
  // arrays, their lengths must agree too.
  expect(backend.inputsOf('doLoginFingerprint')).toMatchObject(backend.inputsOf('enableFingerprintLogin'))

  await page.goto('/#/profile/settings')
  const row = page.getByRole('switch', { name: 'Biometric login' })
  await expect(row).toBeChecked()
  await page.getByText('Biometric login').tap()
  await expect(row).not.toBeChecked()
  // A rejected read is turned into 'none', so the poll ends only when the key store no longer
  // gives out the token.
  await expect
    .poll(() => page.evaluate(() => NativePlugins?.keyStore?.get('biometricAuthToken').catch(() => 'none')))
    .toBe('none')
})

test('the second version offers it on a whole screen, and only after a login', async ({ page, backend, loginPage }) => {
  backend.patchSiteConfig({ onboarding: { onboardingV2Status: true } })
  await loginPage.logIn()
  await expect(offer(page)).toContainText('Biometric login')
  await expectAccessible(page, { within: ['[role=dialog]'] })
  await button(page, 'Not now').tap()
  await expect(offer(page)).toHaveCount(0)

  backend.notify(news('At once', { displayType: DisplayType.SNACKBAR }))
  // The reload is a start with a session but without a login. The snack bar shows at once because
  // no offer holds it back this time.
  await page.reload()
  await expectStarted(page)
  await expect(page.locator('.snack-bar')).toContainText('At once')
  expect(backend.inputsOf('enableFingerprintLogin')).toEqual([])
})
