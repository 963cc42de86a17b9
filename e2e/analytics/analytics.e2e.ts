/*
 * Browser tests of what the app reports about a visitor: tag-manager entries, touchpoints, crash
 * reports and saved logs. One side is read in the page, from window.dataLayer, and the other from
 * what the backend fixture has recorded. Counters and crash reporting are switched on at the
 * backend before the app opens. Two of the tests then search the records for a password or for a
 * secret taken from the address.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { EVENTS } from '@backend/line/fixtures'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * The expression goes over as text and runs in the page, with JSON.stringify turning the event
 * name into a quoted literal. A missing dataLayer counts as 0, so polling may begin before the app
 * has created it.
 */
const countEntries = (page: Page, event: string) =>
  page.evaluate(`(window.dataLayer ?? []).filter((entry) => entry.event === ${JSON.stringify(event)}).length`)

test("each page reports one visit and has its own title, and a partner's link leaves one touchpoint", async ({
  page,
  backend,
}) => {
  backend.enableCounters(['tag-manager'])
  await openApp(page, `${EVENTS.live.path}?retid=15&utm_source=partner-x`)
  await expect(page).toHaveTitle(`${EVENTS.live.name}: odds | Mirk`)
  await expect.poll(() => countEntries(page, 'pageVisit')).toBe(1)
  await expect.poll(() => backend.touchpoints()).toHaveLength(1)

  await page.goto('/#/live')
  await expect(page).toHaveTitle('Live betting | Mirk')
  await expect.poll(() => countEntries(page, 'pageVisit')).toBe(2)
  // The second pageVisit has been waited for above, so these plain reads show that a change of
  // page adds no second parentDomain, sportEvent or touchpoint.
  expect(await countEntries(page, 'parentDomain')).toBe(1)
  expect(await countEntries(page, 'sportEvent')).toBe(1)
  expect(backend.touchpoints()).toHaveLength(1)
  // The two lookaheads accept the values in either order, and \b keeps 15 from matching inside a
  // longer number such as 150.
  expect(JSON.stringify(backend.touchpoints())).toMatch(/^(?=.*\b15\b)(?=.*partner-x)/)
})

test('a session that has expired gives one dialog, and then the login', async ({ page, backend, logIn }) => {
  backend.patchSiteConfig({ sportEvents: { sportLineUpdateInterval: 1 } })
  await logIn()
  await openApp(page, EVENTS.live.path)
  await expect(page).toHaveTitle(`${EVENTS.live.name}: odds | Mirk`)

  // The next poll of the customer's favourites is refused.
  await page.context().clearCookies()
  const dialog = page.getByRole('alertdialog').or(page.getByRole('dialog'))
  await expect(dialog).toHaveCount(1)
  await dialog.getByRole('button').last().tap()
  await expect(page).toHaveURL(/#\/login/)
})

test('what is reported after a failed login holds no password', async ({ page, backend, loginPage, allowProblems }) => {
  allowProblems(/A later crash/)
  backend.enableCrashReporting()
  backend.addFault({ operation: 'doLogin', error: { errorCode: 'TECHNICAL_ERROR' } })
  await loginPage.open()
  await loginPage.submit()

  await expect(page.getByRole('alertdialog').or(page.getByRole('dialog'))).toBeVisible()
  // The login shows its failure itself. The next report carries it along, among the steps that led there.
  await page.evaluate("setTimeout(() => { throw new Error('A later crash') })")
  // An error thrown from a timer is uncaught in the page and does not reject the evaluate call.
  // Waiting for a report matters, because the two searches below would also pass on an empty list.
  await expect.poll(() => backend.crashReports()).not.toEqual([])
  const reports = () => [...backend.crashReports(), ...backend.inputsOf('doSaveLog')]
  expect(JSON.stringify(reports())).not.toContain(DEMO_CUSTOMER.password)
  expect(JSON.stringify(reports())).not.toContain(btoa(DEMO_CUSTOMER.password))
})

test('no counter loads on an address with a secret, and no record holds the secret', async ({ page, backend }) => {
  const secret = 'kept-to-itself'
  const readRecords = () => page.evaluate('JSON.stringify([window.dataLayer, window.ym?.a])')
  // Gives a pair: ['undefined', false] while neither counter has started, ['function', true] once
  // both have.
  const getCounters = () =>
    page.evaluate("[typeof window.ym, (window.dataLayer ?? []).some((entry) => entry.event === 'gtm.js')]")
  backend.enableCounters()
  // The clock has to be replaced before the app sets its timers; runFor can then pass thirty
  // seconds at once.
  await page.clock.install()
  await openApp(page, `/pwdreset/123/${secret}?utm_source=mail`)
  await expect(page.getByText('This link is no longer valid')).toBeVisible()
  await expect.poll(() => JSON.stringify(backend.touchpoints())).toContain('/pwdreset/*/*')
  // Counters wait for the first paint on any page.
  await page.clock.runFor(30_000)
  expect(await getCounters()).toEqual(['undefined', false])

  await page.getByRole('button', { name: 'Try again' }).tap()
  // The same counters do start once the visitor has moved on, so the result above was not just a
  // setup in which they never load.
  await expect.poll(getCounters).toEqual(['function', true])
  expect(await readRecords()).not.toContain(secret)
  expect(
    JSON.stringify([backend.touchpoints(), backend.activityFrames(), backend.inputsOf('doSaveLog')]),
  ).not.toContain(secret)
})
