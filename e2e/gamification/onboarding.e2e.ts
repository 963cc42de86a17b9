/*
 * Walks the onboarding slides in a browser page while a controllable backend records the calls it
 * gets. A test patches a customer flag, removes slides or plants a fault, opens the app, taps its
 * way through, and judges the outcome by the address and the recorded saves. Much of it is about
 * history: the helpers go from the profile to the bonuses and through the slides, and Back has to
 * come out before the feature.
 */
import type { Page } from '@playwright/test'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import type { Backend } from '@backend/startBackend'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })
const savedFlags = (backend: Backend) => backend.inputsOf('setAdditionalPropsUser')
/**
 * Mirrors the input of one save: flag('X') gives { config: 'X', value: { value: true } }.
 * Comparing whole lists of these with toEqual also catches a save too many or in another order.
 */
const flag = (config: string, value = true) => ({ config, value: { value } })

async function openBonusesFromProfile(page: Page) {
  await page.getByRole('main').getByText('My bonuses').tap()
}

/**
 * Starts and ends on the bonuses page, so it can be called twice in a row. Waiting for the address
 * at the end keeps the next history step from starting before the slides are left.
 */
async function readAboutBonuses(page: Page) {
  await page.getByRole('banner').getByRole('button', { name: /about/i }).tap()
  await button(page, 'Skip').tap()
  await expect(page).toHaveURL(/#\/bonuses$/)
}

/** The phone's Back, which also stops at what looks like the same page. */
async function pressPhoneBack(page: Page) {
  // The address can be the same before and after Back, so the entry's number is compared instead:
  // from 5 the poll waits for 4. Number() is needed because a string expression is evaluated
  // without a known type.
  const position = await page.evaluate('history.state.position')
  await page.goBack()
  await expect.poll(() => page.evaluate('history.state.position')).toBe(Number(position) - 1)
}

test.beforeEach(({ logIn }) => logIn())

test('an onboarding opens once; however often it is read, Back leads to the page before the feature', async ({
  page,
  backend,
}) => {
  backend.patchCustomerConfig({ HIDE_ON_BOARDING_PAGE: false })
  await openApp(page, '/live')
  await page.goto('/#/profile')
  await openBonusesFromProfile(page)
  await expect(heading(page, 'All your bonuses in one place')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  await button(page, 'Skip').tap()
  await expect(page).toHaveURL(/#\/bonuses$/)
  expect(savedFlags(backend)).toEqual([flag('HIDE_ON_BOARDING_PAGE')])
  await button(page, 'Back').tap()
  await expect(page).toHaveURL(/#\/profile$/)

  // Reopened at will, it leaves the feature twice in the history.
  await openBonusesFromProfile(page)
  await page.getByRole('banner').getByRole('button', { name: /about/i }).tap()
  await button(page, 'Next').tap()
  // A ratio of 1 waits until the whole heading is in view, so a slide still moving in does not
  // pass.
  await expect(heading(page, 'Mind the clock')).toBeInViewport({ ratio: 1 })
  await button(page, 'Next').tap()
  await button(page, 'Start again').tap()
  await expect(heading(page, 'All your bonuses in one place')).toBeInViewport()
  await button(page, 'Skip').tap()
  await expect(page).toHaveURL(/#\/bonuses$/)
  await button(page, 'Back').tap()
  await expect(page).toHaveURL(/#\/profile$/)

  await test.step('also after the phone’s own Back', async () => {
    await openBonusesFromProfile(page)
    await readAboutBonuses(page)
    await readAboutBonuses(page)
    await pressPhoneBack(page)
    await button(page, 'Back').tap()
    await expect(page).toHaveURL(/#\/profile$/)

    await openBonusesFromProfile(page)
    await readAboutBonuses(page)
    await pressPhoneBack(page)
    await pressPhoneBack(page)
    await expect(page).toHaveURL(/#\/profile$/)
    await openBonusesFromProfile(page)
    await readAboutBonuses(page)
    await button(page, 'Back').tap()
    await expect(page).not.toHaveURL(/#\/bonuses$/)
    await expect(page).toHaveURL(/#\/profile$/)
  })
})

test('without slides the feature opens, and nothing counts as seen', async ({ page, backend }) => {
  backend.patchCustomerConfig({ HIDE_ON_BOARDING_PAGE: false })
  backend.removeOnboardingSlides(OnboardingIdsEnum.BONUSES)
  await openApp(page, '/bonuses')
  await expect(heading(page, 'My bonuses')).toBeVisible()
  expect(savedFlags(backend)).toEqual([])

  await page.goto('/#/live')
  await page.goto('/#/onboarding/nonsense')
  // Shows that the unknown id did reach the backend, so the return to /live is the app's answer to
  // an onboarding it has asked for.
  await expect.poll(() => backend.inputsOf('getOnboarding')).toContainEqual(expect.objectContaining({ id: 'nonsense' }))
  await expect(page).toHaveURL(/#\/live$/)
})

test('the path to VIP opens its onboarding once, though the flag is not saved, and asks for an upright phone', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/setAdditionalPropsUser/)
  backend.patchCustomerConfig({ IS_PATH_TO_VIP_ONBOARDING_SHOWN: false })
  // With the save refused, the flag stays false at the backend, so the onboarding could open again
  // on the way out. The end of the test shows that Skip leads to the levels and Back to /live all
  // the same.
  backend.addFault({ operation: 'setAdditionalPropsUser', error: { errorCode: 'REFUSED' } })
  await openApp(page, '/live')
  await (await openSideMenu(page)).getByText('Path to VIP').tap()
  await expect(heading(page, 'Your path to VIP')).toBeVisible()

  const notice = page.getByRole('alert').filter({ hasText: 'hold your phone upright' })
  // The sides are swapped to turn the phone, 400 by 800 becoming 800 by 400. The exclamation mark
  // relies on a fixed viewport, as viewportSize() is null without one.
  const { width, height } = page.viewportSize()!
  await expect(button(page, 'Next')).toBeVisible()
  await expect(notice).toBeHidden()
  await page.setViewportSize({ width: height, height: width })
  await notice.getByRole('button', { name: 'Close' }).tap()
  await expect(notice).toBeHidden()
  await page.setViewportSize({ width, height })

  await button(page, 'Skip').tap()
  await expect(button(page, 'See all levels')).toBeVisible()
  await button(page, 'Back').tap()
  await expect(page).toHaveURL(/#\/live$/)
})

test('the referral onboarding ends by joining and writes no flag; the others write their own, also false', async ({
  page,
  backend,
}) => {
  await openApp(page, '/onboarding/referral-program')
  // It cannot be skipped.
  await button(page, 'Skip').tap()
  await expect(page.getByText('By joining you accept the')).toBeVisible()
  await button(page, 'Join the programme').tap()
  await expect(page).not.toHaveURL(/onboarding/)
  expect(backend.inputsOf('doConfirmations')).toHaveLength(1)
  expect(savedFlags(backend)).toEqual([])

  // Opening these by address is enough to write their flags, with no Skip. Each heading is awaited
  // before the next address, which keeps the saves in the order listed below; autoShow=false turns
  // the last value into false.
  await page.goto('/#/loyalty/onboarding')
  await expect(heading(page, 'Your path to VIP')).toBeVisible()
  await page.goto('/#/onboarding/zeraduro')
  await expect(heading(page, 'Play and collect points')).toBeVisible()
  await page.goto('/#/onboarding/bonuses?autoShow=false')

  await expect
    .poll(() => savedFlags(backend))
    .toEqual([
      flag('IS_PATH_TO_VIP_ONBOARDING_SHOWN'),
      flag('HIDE_ON_BOARDING_ON_ORVO_SHOP_PAGE'),
      flag('HIDE_ON_BOARDING_PAGE', false),
    ])
})
