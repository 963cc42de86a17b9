/*
 * Covers the landing pages around VIP: the fast track at /vip with its identity and deposit steps,
 * early access at /previp, and a bare survey page. Site settings and customer data decide what the
 * visitor finds there, so tests that change them halfway go through about:blank before opening the
 * app again. The long first test instead keeps one app running through registration, steps, logout
 * and another login, to see that the first customer's VIP state is not left over.
 */
import type { Page } from '@playwright/test'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { TEST_CARDS } from '@backend/payments/testCards'
import { depositPages } from '../payments/depositPages'
import { attach, goTo } from '../profile/profilePages'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * Looks inside main alone, so a button of the same name in the header is not found.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('main').getByRole('button', { name, exact: true })
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name })

test('a guest registers from the fast track, takes its steps, and the next customer finds no VIP', async ({
  page,
  backend,
}) => {
  test.slow()
  const email = 'vera@example.com'
  backend.patchRootSettings({ isNT: true })
  backend.patchSiteConfig({ vip: { isVipFastTrackSmallBannerEnabled: true } })
  await openApp(page)
  await page.getByRole('link', { name: /The fast track to VIP/ }).tap()
  await expect(heading(page, 'Welcome to the VIP club')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })

  await button(page, 'Register').tap()
  await button(page, 'E-mail').tap()
  await page.locator('input[name="EMAIL"]').fill(email)
  await page.locator('input[name="PASSWORD"]').fill('Lantern-42')
  await page.locator('input[name="TERMS_CHECKBOX"]').press('Space')
  await button(page, 'Create account').tap()
  await expect(page).toHaveURL(/#\/vip$/)

  // It comes up over the next button.
  const notice = page.locator('.snack-bar').filter({ hasText: 'Your account is open' })
  await notice.getByRole('button', { name: 'Close' }).tap()
  await button(page, 'Confirm my identity').tap()
  await attach(page, 'passport.pdf')
  await button(page, 'Send documents').tap()
  await button(page, 'Done').tap()
  await goTo(page, '/vip')
  await expect(page.getByRole('main').getByRole('status')).toContainText('We are checking your documents')
  await expect(page.getByRole('listitem').filter({ hasText: 'Confirm your identity' })).toContainText('In progress')
  // The check is settled at the backend while the app stays open; with the deposit of 100 as the
  // other step, the page then declares the customer a VIP.
  backend.finishReview(email)

  await button(page, 'Make a deposit').tap()
  const deposit = depositPages(page)
  await deposit.choose('Bank card')
  await deposit.typeAmount('100')
  await deposit.payByNewCard(TEST_CARDS.paid)
  await deposit.closeSuccess(/100/)
  await goTo(page, '/vip')
  await expect(heading(page, 'You are a VIP')).toBeVisible()
  await expect(button(page, 'Become a VIP')).toHaveCount(0)

  // Logging out and in by way of the app's own code avoids a reload, which would clear the memory
  // and hide a state kept from the first customer.
  await callApp(page, (app) => app.user.logout())
  await goTo(page, '/vip')
  await expect(heading(page, 'Welcome to the VIP club')).toBeVisible()
  await callApp(page, (app, ben) => app.user.login(ben), {
    username: SECOND_CUSTOMER.email,
    password: SECOND_CUSTOMER.password,
  })
  await expect(button(page, 'Confirm my identity')).toBeVisible()
  await expect(heading(page, 'You are a VIP')).toHaveCount(0)
})

test('a failed fast track offers another try; the buttons scroll to what they name, the tabs follow a swipe', async ({
  page,
  backend,
  logIn,
}) => {
  backend.addFault({ operation: 'getState', error: { errorCode: 'TECH' } })
  await logIn()
  await openApp(page, '/vip')
  await expect(button(page, 'Try again')).toBeVisible()
  backend.clearFaults()
  await button(page, 'Try again').tap()
  await expect(button(page, 'Confirm my identity')).toBeVisible()

  await button(page, 'Read more').tap()
  await expect(heading(page, 'What members get')).toBeInViewport()

  const tab = (name: string) => page.getByRole('tab', { name })
  // A tap while the page still scrolls may cut the slides' scrolling short, or leave the page above them.
  await expect(async () => {
    // An instant scroll gives each try the same starting point. The 3000 ms limit ends a failed
    // try early enough for toPass to begin another.
    await heading(page, 'What members get').evaluate((title) => title.scrollIntoView({ behavior: 'instant' }))
    await tab('Luxury').tap()
    await expect(heading(page, 'Closed tournaments')).toBeInViewport({ ratio: 1, timeout: 3000 })
  }).toPass()
  await expect(tab('Luxury')).toHaveAttribute('aria-selected', 'true')
  // Moves the row as a swipe would, back to its first slide, and the selected tab has to follow
  // without a tap.
  await page.locator('.scrolls-sideways').evaluate((row) => row.scrollTo({ left: 0 }))
  await expect(tab('Money')).toHaveAttribute('aria-selected', 'true')

  await button(page, 'What does the VIP club cost?').tap()
  await expect(page.getByText('Membership is free')).toBeVisible()
  await button(page, 'Do limits still apply to me?').tap()
  await expect(page.getByText('Membership is free')).toHaveCount(0)

  await button(page, 'Become a VIP').last().tap()
  await expect(heading(page, /^The fast track$/)).toBeInViewport()
})

test('without the fast track a guest is led to the deposits by way of the login', async ({
  page,
  backend,
  loginPage,
}) => {
  backend.patchSiteConfig({ vip: { isVipFastTrackEnabled: false } })
  await openApp(page, '/vip')
  // The tap leads a guest to the login first; the deposits open after it, so the destination is
  // kept across the login.
  await button(page, 'Become a VIP').first().tap()
  await loginPage.submit()
  await expect(page).toHaveURL(/#\/deposits$/)
})

test('only whom the operator has chosen sees the way in, and joins once the server has saved it', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/previp')
  await expect(heading(page, 'Page not found')).toBeVisible()

  backend.patchCustomerData({ isPrevip: true })
  await page.goto('about:blank')
  await openApp(page, '/previp')
  await expect(heading(page, 'Yours from today')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  // A page wider than the viewport would scroll sideways; equal widths rule that out.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(page.viewportSize()?.width)
  // Refuses one save, so the try by the second button gets through. 'Activated' must not show
  // before a save has succeeded.
  backend.addFault({
    operation: 'setAdditionalPropsUser',
    times: 1,
    error: { errorCode: 'BUSY', message: 'Try later' },
  })
  await button(page, 'Get early access').tap()
  await closeDialog(page, 'Try later')
  await expect(page.getByText('Activated')).toHaveCount(0)

  await button(page, 'Join the programme').tap()
  await expect(page.getByText('Activated')).toBeVisible()
  // After a reload the app's memory is empty, so the Play button rests on what the backend has
  // saved.
  await page.reload()
  await button(page, 'Play').first().tap()
  await expect(page).toHaveURL(/#\/casino/)
})

test('a guest finds no early access, and a survey page, which holds the logo alone, only while it is on', async ({
  page,
  backend,
}) => {
  await openApp(page, '/previp')
  await expect(heading(page, 'Page not found')).toBeVisible()
  await goTo(page, '/survey')
  await expect(heading(page, 'Page not found')).toBeVisible()

  backend.patchSiteConfig({ landing: { isLandingPlainEnabled: true } })
  await page.goto('about:blank')
  await openApp(page, '/survey')
  // The logo carries no text, so an empty text and a single link are what the bare page amounts
  // to.
  await expect(page.locator('#app')).toHaveText('')
  await expect(page.getByRole('link')).toHaveCount(1)
})
