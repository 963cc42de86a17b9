/*
 * Tests of the login with a password, from a guest being stopped at a customers' page to a login
 * that is passed over on the first launch. They also change customers within one page and log in
 * again through single sign-on. The evidence comes from three places: the header with the balance,
 * the browser's storage, and the sockets and inputs that the backend has recorded.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { callApp, expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

const CUSTOMERS_ONLY_PATH = '/profile/settings/two-factor-authentication'

const header = (page: Page) => page.getByRole('banner')
/**
 * Both storages are copied into plain objects and returned as one text, so a single search covers
 * keys and values alike.
 */
const readStoredTexts = (page: Page) =>
  page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]))

test('a guest is asked to log in, mistypes once, and lands on the wanted page', async ({ page, loginPage }) => {
  await openApp(page, CUSTOMERS_ONLY_PATH)
  await expect(page).toHaveURL(/#\/login$/)

  await loginPage.submit({ email: DEMO_CUSTOMER.email, password: 'Not-the-one1' })
  await expect(page.getByText('Wrong e-mail or password')).toBeVisible()
  await expect(loginPage.password).toHaveValue('')
  await expect(loginPage.login).toHaveValue(DEMO_CUSTOMER.email)
  expect(await readStoredTexts(page)).not.toContain('Not-the-one1')
  await expectAccessible(page, { within: ['#app'] })

  await loginPage.password.fill(DEMO_CUSTOMER.password)
  await loginPage.password.press('Enter')
  await expect(page).toHaveURL(`/#${CUSTOMERS_ONLY_PATH}`)
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain(DEMO_CUSTOMER.password)

  await page.reload()
  // The address is already the wanted one when the reload begins, so checking it means something
  // only after the app has started and could have redirected.
  await expectStarted(page)
  await expect(page).toHaveURL(`/#${CUSTOMERS_ONLY_PATH}`)
})

test('nothing of a customer is left for the next one', async ({ page, backend, loginPage }) => {
  // The activity reporter has a socket of its own, which guests use too.
  const getSubscribedSockets = () => backend.sockets().filter(({ subscriptions }) => subscriptions.length > 0)
  backend.patchRootSettings({ isNT: true })
  await loginPage.logIn({ nationalNumber: '4165550101', password: DEMO_CUSTOMER.password })
  await expect(header(page)).toContainText('1,000')
  await expect.poll(getSubscribedSockets).toHaveLength(1)

  await callApp(page, (app) => app.user.logout())
  // Waiting for zero shows that the logout itself ends the subscription. Without this step, the
  // single subscribed socket expected after the next login could still be the first customer's.
  await expect.poll(getSubscribedSockets).toHaveLength(0)
  await header(page).getByRole('button', { name: 'Log in' }).click()
  await loginPage.submit({ account: SECOND_CUSTOMER.login, password: SECOND_CUSTOMER.password })
  await expect(header(page)).toContainText('250')
  await expect.poll(getSubscribedSockets).toHaveLength(1)

  // The former customer's balance is changed first. Once 260 has reached the header, an update of
  // 777 that was still being delivered to this page would have had its chance to show.
  backend.setBalance(777)
  backend.setBalance(260, SECOND_CUSTOMER.email)
  await expect(header(page)).toContainText('260')
  await expect(header(page)).not.toContainText('1,000')
  await expect(page.locator('body')).not.toContainText(/777\.00|Ada Lindqvist/)
})

test('single sign-on saves a password and offers the login again', async ({ page, backend, loginPage }) => {
  backend.enableSingleSignOn()
  await loginPage.logIn()
  // Ends the login at the server while the browser keeps its own storage, so after the reload the
  // visitor is a guest whose form can still be filled in.
  backend.closeSessions()
  await page.reload()

  await header(page).getByRole('button', { name: 'Log in' }).click()
  await expect(loginPage.login).toHaveValue(DEMO_CUSTOMER.email)
  // The field shows seven asterisks in place of the password, and submitting them untouched must
  // still log the customer in.
  await expect(loginPage.password).toHaveValue('*******')
  await loginPage.submitButton.click()
  await expect(header(page)).toContainText('1,000')
  // One login came from the first form and one from the offered form; both went through doLoginCas
  // and none through doLogin.
  expect([backend.inputsOf('doLoginCas').length, backend.inputsOf('doLogin').length]).toEqual([2, 0])
})

test.describe('on the first launch', () => {
  test.use({ isFirstLaunch: true })

  test('the login can be passed over', async ({ page, backend, loginPage }) => {
    backend.patchSiteConfig({ mobileAppCordova: { isFlowLoginEnabled: true } })
    await openApp(page)
    await expect(page).toHaveURL(/#\/flow-login$/)
    await page.getByRole('button', { name: 'Continue as a guest' }).click()
    await expect(loginPage.root).toHaveCount(0)
  })
})
