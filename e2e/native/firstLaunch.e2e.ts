/*
 * Covers what the app shows on its very first launch, in the old onboarding and in the newer
 * welcome page, and where the customer ends up afterwards. Each test sets the site config and the
 * plugins first and opens the app last, since both decide which steps appear. A link may come
 * during the steps or with the launch itself, and is opened only when they are over. Three of the
 * tests then start the app again to show that the steps do not return.
 */
import type { Page } from '@playwright/test'
import { StartupOnboardingPostScreen } from '@/api/enums/onboarding'
import { ApiTheme } from '@/api/enums/settings'
import { expectAccessible } from '../support/expectAccessible'
import { createLaunchLink } from '../support/linkPlugins'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { button, createPhone, followLink } from './phone'

const WELCOME = { onboardingV2Status: true, onboardingPostScreen: StartupOnboardingPostScreen.LOGIN }

/**
 * The heading is awaited before the tap because several steps share the label "Next". Without it,
 * a quick second tap could land on the step that is just leaving.
 */
async function pass(page: Page, heading: string, label = 'Next') {
  await expect(page.getByRole('heading', { name: heading })).toBeVisible()
  await button(page, label).tap()
}

/**
 * Going to another hash does not restart a loaded page, so the reload is what makes this a second
 * launch. Still being on /bets afterwards means that no onboarding took over.
 */
async function expectPlainStart(page: Page) {
  await page.goto('/#/bets')
  await page.reload()
  await expectStarted(page)
  await expect(page).toHaveURL(/#\/bets/)
}

test.use({ isFirstLaunch: true })

test('the first version holds a link to its end, and its consent follows the login', async ({
  page,
  backend,
  loginPage,
  supplyPlugins,
}) => {
  backend.patchSiteConfig({
    mobileAppCordova: { isStartScreenBonusEnabled: true },
    settings: { themes: [{ id: ApiTheme.AUTO }] },
    pushNotifications: { isStartOnboardingEnabled: true },
  })
  await supplyPlugins(createPhone)
  await openApp(page)
  await expect(page.getByText('Each bonus shows its conditions')).toBeVisible()
  // The link arrives while the first step is on screen. The remaining steps must still pass in
  // turn, and /live opens only after the last of them.
  await followLink(page, { path: '/live' })
  await pass(page, 'A bonus to start with')
  await page.getByRole('radio', { name: 'Light' }).tap()
  await expect(page.locator('html')).toHaveClass(/app__theme--light/)
  await pass(page, 'Choose your look')
  await pass(page, 'Stay in the game', 'Enable notifications')
  await expect(page).toHaveURL(/#\/live$/)

  await expectPlainStart(page)
  // The permission was given before anybody was logged in, so the backend can tie the consent and
  // the token to a customer only now.
  await loginPage.logIn()
  await expect.poll(() => backend.pushStateOf()).toMatchObject({ hasConsent: true, tokens: ['phone-token'] })
})

test('the welcome page shows its steps in order and ends on the configured screen', async ({
  page,
  backend,
  loginPage,
  supplyPlugins,
}) => {
  backend.patchSiteConfig({ onboarding: WELCOME })
  await supplyPlugins(createPhone)
  await openApp(page)
  await expectAccessible(page, { within: ['main'] })
  await pass(page, 'Welcome to Mirk')
  await pass(page, 'Stay in the game', 'Enable notifications')
  await pass(page, 'Log in with a touch')
  await pass(page, 'A bonus to start with')
  await pass(page, 'How the bonus works', 'Get started')

  // The last step leads to the login screen, as `onboardingPostScreen` asks, so the form can be
  // submitted without opening it first.
  await loginPage.submit()
  await expect.poll(() => backend.pushStateOf().hasConsent).toBe(true)
  await expectPlainStart(page)
})

test('without plugins, or with silent ones, their steps are left out, and Skip opens the launching link', async ({
  page,
  backend,
  supplyPlugins,
}) => {
  backend.patchSiteConfig({ onboarding: WELCOME })
  // The biometric check never settles and no push plugin is supplied. A launch that waited for
  // either without a limit would hang here, while this one goes from the welcome straight to the
  // bonus.
  await supplyPlugins(() => ({ biometrics: { isAvailable: () => new Promise(() => {}), prompt: async () => {} } }))
  await supplyPlugins(createLaunchLink, { path: '/live' })
  await openApp(page)
  await pass(page, 'Welcome to Mirk')
  await pass(page, 'A bonus to start with', 'Skip')
  await expect(page).toHaveURL(/#\/live$/)
})

test('a customer goes straight on, and the launch is stored', async ({ page, backend, context, logIn }) => {
  backend.patchSiteConfig({ onboarding: WELCOME })
  await logIn()
  await openApp(page, '/live')
  await expect(page).toHaveURL(/#\/live$/)
  await expect.poll(() => page.evaluate(() => NativePlugins?.keyStore?.get('IS_FIRST_LAUNCH'))).toBe('false')
  // Without the cookies the session can no longer explain a plain start, which leaves the stored
  // launch flag to do so.
  await context.clearCookies()
  await expectPlainStart(page)
})
