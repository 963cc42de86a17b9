/*
 * Browser tests of a customer's own choices: notification switches, privacy switches and the list
 * of ways to reach the site. A test sets up the backend through `backend`, opens the app and works
 * through it by role and visible text, then checks what the page shows and, in places, what the
 * backend recorded. Faults and patched customer data have to be in place before the step that
 * meets them. The last test begins as a guest and logs in halfway.
 */
import type { Page } from '@playwright/test'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PROBE, watchForSecrets } from '../auth/watchForSecrets'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { button, dialog, field, goTo } from './profilePages'

const SUBSCRIPTIONS = '/profile/settings/subscriptions'

/**
 * A string name matches any part of the accessible name, ignoring case, so a switch is also found
 * when its name goes on with a description. Two switches sharing the words would make a click
 * fail, as Playwright acts on a single match.
 */
const toggle = (page: Page, name: string) => page.getByRole('switch', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })

test('e-mail news wait for the mailed link, which stays secret', async ({ page, backend, logIn, allowProblems }) => {
  allowProblems(new RegExp(PROBE))
  // Begun before the login and settled by `expectKept` as the last step, so that both links and
  // each page between lie inside the watch.
  const expectKept = await watchForSecrets(page, backend)
  backend.patchCustomerData({ isEmailConfirmed: false })
  await logIn()
  await openApp(page, SUBSCRIPTIONS)
  await toggle(page, 'E-mail').click()
  await expect(dialog(page)).toContainText(DEMO_CUSTOMER.email)
  await expectAccessible(page, { within: ['body'] })
  await button(page, 'Confirm').click()
  await expect(heading(page, 'Check your mail')).toBeVisible()
  // Kept now, because `lastSent()` gives the newer mail once another link has gone out.
  const firstLink = backend.lastSent()?.link ?? ''

  await button(page, 'send it again').click()
  await expect(heading(page, 'A link is on its way already')).toBeVisible()
  await expect(page.getByText('Link sent')).toHaveCount(0)

  backend.playLine(61_000)
  // One character too many makes a wrong link, and "Try again" on its page sends a new one. From
  // then on the first link is refused as well, even when it is opened unchanged.
  await page.goto(`${firstLink}0`)
  await expect(heading(page, 'This link is no longer valid')).toBeVisible()
  await button(page, 'Try again').click()
  await expect(page.getByText('Link sent')).toBeVisible()
  await page.goto(firstLink)
  // The wrong link has already shown the same heading, so the heading alone could not tell the two
  // visits apart. A second `verifyEmail` input shows that the first link was really tried.
  await expect.poll(() => backend.inputsOf('verifyEmail')).toHaveLength(2)
  await expect(heading(page, 'This link is no longer valid')).toBeVisible()

  await page.goto(backend.lastSent()?.link ?? '')
  await expect(heading(page, 'E-mail confirmed')).toBeVisible()
  await goTo(page, SUBSCRIPTIONS)
  await expect(toggle(page, 'E-mail')).toBeChecked()
  await expectKept()
})

test('a customer without an address enters one, and a failed switch goes back', async ({ page, backend, logIn }) => {
  backend.patchCustomerData({ email: '', isEmailConfirmed: false })
  await logIn()
  await openApp(page, SUBSCRIPTIONS)
  await expect(toggle(page, 'Text messages')).not.toBeChecked()
  // The reading of the consents fails together with their update, so no fresh answer can put the
  // switch right: it has to go back by itself. Both faults last until `clearFaults()`.
  for (const operation of ['doUpdateNotificationConsents', 'getConsents']) {
    backend.addFault({ operation, error: { errorCode: 'CLOSED', message: 'Not now' } })
  }
  await toggle(page, 'Text messages').click()
  await closeDialog(page, 'Not now')
  await expect(toggle(page, 'Text messages')).not.toBeChecked()
  backend.clearFaults()
  await toggle(page, 'Text messages').click()
  await expect(toggle(page, 'Text messages')).toBeChecked()

  await toggle(page, 'E-mail').click()
  // The address is taken by another account. The refusal leaves the form open, so the same field
  // can be filled again.
  await field(page, 'EMAIL').fill(SECOND_CUSTOMER.email)
  await button(page, 'Confirm').click()
  await expect(page.getByText('This address belongs to another account')).toBeVisible()
  await field(page, 'EMAIL').fill('ada@example.org')
  await button(page, 'Confirm').click()
  await expect(page.getByRole('main')).toContainText('We have sent a link to ada@example.org')
  expect(backend.lastSent()?.to).toBe('ada@example.org')
})

test('a private profile stays private, and a failed save leaves the switch off', async ({ page, backend, logIn }) => {
  await logIn()
  await openApp(page, '/privacy')
  await toggle(page, 'Private profile').click()
  await expect(toggle(page, 'Private profile')).toBeChecked()
  // A reload empties the page's memory, so the switch can be on afterwards only if the choice was
  // kept elsewhere.
  await page.reload()
  await expect(toggle(page, 'Private profile')).toBeChecked()
  await expectAccessible(page, { within: ['body'] })

  backend.addFault({ operation: 'setAdditionalPropsUser', error: { errorCode: 'CLOSED' } })
  // The wait is set up before the click, since a quick answer could otherwise pass unseen. It is
  // needed because the switch is off before the click too: only after the customer's data has been
  // read again does "not checked" tell anything about the failed save.
  const reloaded = page.waitForResponse(/getUserData/)
  await toggle(page, 'Hide my nickname').click()
  await reloaded
  await expect(toggle(page, 'Hide my nickname')).not.toBeChecked()
})

test('a guest gets every access option but the personal link, which a customer copies, even without its articles', async ({
  page,
  context,
  backend,
  logIn,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await openApp(page)
  await openSideMenu(page)
  await page.getByText('Access to the site').click()
  const options = page.getByRole('main').getByRole('button')
  // A list of patterns fixes the number and the order as well, so a fifth option such as the
  // personal link would fail here.
  await expect(options).toHaveText([/^Android app/, /^Telegram channel/, /^Bookmark/, /^Contact us/])
  for (const [index, title] of ['Mirk for Android', 'Never lose our address', 'Keep a bookmark', 'Ask us'].entries()) {
    await options.nth(index).click()
    await expect(heading(page, title)).toBeVisible()
    await page.goBack()
    // The locator is looked up anew at each use. Waiting for all four options keeps the next
    // `nth(index)` from hitting a button of the page being left.
    await expect(options).toHaveCount(4)
  }

  await logIn()
  await goTo(page, '/profile')
  await page.reload()
  await button(page, 'Access to the site').click()
  // Added once the list of options is open, so that the failure falls on the articles of the
  // personal link. "Try again" shows that they are missing while "Copy" still works.
  backend.addFault({ operation: 'getCmsContentTranslations', error: { errorCode: 'CLOSED' } })
  await page.getByRole('button', { name: /^Personal link/ }).click()
  await expect(button(page, 'Try again')).toBeVisible()
  await button(page, 'Copy').click()
  await expect(page.getByText('Link copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('https://p1000001.mirk.example')
})
