/*
 * Follows push notifications from the prompt to the backend, and tapped messages from the phone to
 * the page they open. Every test starts with a phone that has plugins and a customer who is logged
 * in. Permission is steered by `refusePush` before a prompt is accepted, and the outcome is read
 * both on the screen and in the backend's push state. Taps are sent as page events, so the app
 * must be running and listening by then.
 */
import type { Page } from '@playwright/test'
import { SELECTIONS } from '@backend/line/fixtures'
import { chatWindow } from '../help/chatWindow'
import { HARBOUR, slipSheet } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { button, createPhone, refusePush, tapPush } from './phone'

const REFUSAL = { errorCode: 'REFUSED', message: 'Not today' }

const betSwitch = (page: Page) => page.getByRole('main').getByRole('switch')
/**
 * The tap goes to the label's text, while `betSwitch` reads the state from the switch itself.
 */
const tapBetSwitch = (page: Page) => page.getByText('Notify me of bet results').tap()

test.beforeEach(async ({ supplyPlugins, logIn }) => {
  await supplyPlugins(createPhone)
  await logIn()
})

test('the switch on a bet leads through the prompt to a token, a consent and the setting', async ({
  page,
  backend,
}) => {
  const bet = backend.placeBet({ selections: [SELECTIONS.prematchHome] })
  await openApp(page, `/customer/history/transaction/bet/${bet}`)
  await expect(page.getByRole('banner').getByRole('button', { name: 'Notify me about this event' })).toBeVisible()
  await tapBetSwitch(page)

  // The refusal is set before the button is tapped, because the phone settles its answer at the
  // moment it is asked.
  await refusePush(page)
  await button(page, 'Enable notifications').tap()
  await expect(page.getByRole('alert')).toContainText('Notifications are blocked')
  await expectAccessible(page, { within: ['main'] })
  // A refusal by the phone must leave nothing behind: no token, no consent and no request to save
  // the setting.
  expect(backend.pushStateOf()).toMatchObject({ tokens: [], hasConsent: false })
  expect(backend.inputsOf('savePushSettings')).toEqual([])

  // Clearing the answer lets the same button ask again, and this time the phone allows it. Token,
  // consent and setting are polled together, as they may reach the backend one after another.
  await refusePush(page, false)
  await button(page, 'Enable notifications').tap()
  await expect(betSwitch(page)).toBeChecked()
  await expect
    .poll(() => backend.pushStateOf())
    .toMatchObject({ tokens: ['phone-token'], hasConsent: true, settings: { isBetOutcomePushEnabled: true } })

  await tapBetSwitch(page)
  await expect.poll(() => backend.pushStateOf().settings.isBetOutcomePushEnabled).toBe(false)
  // The setting is off by now, so this tap tries to switch it on. The save is refused, and the
  // switch has to fall back to off once the message is closed.
  backend.addFault({ operation: 'savePushSettings', error: REFUSAL })
  await tapBetSwitch(page)
  await closeDialog(page, 'Not today')
  await expect(betSwitch(page)).not.toBeChecked()
})

test('a tapped message opens its bet, which offers the notifications once, and not on the next page', async ({
  page,
  backend,
}) => {
  const bet = backend.placeBet({ selections: [SELECTIONS.prematchHome] })
  await openApp(page, '/live')
  // The tap is repeated because an event sent before the app listens is lost without a sign. The
  // inner wait is generous so that a slow page is not mistaken for a lost tap.
  await expect(async () => {
    await tapPush(page, { data: { link: `/customer/history/transaction/bet/${bet}` } })
    // A second tap would open the bet anew, with the mark that the first one has used up.
    await expect(page).toHaveURL(/transaction/, { timeout: 5000 })
  }).toPass()

  await expect(page.locator('.snack-bar')).toContainText('Get a notification when a bet is settled.')
  await expect(page).toHaveURL(new RegExp(`bet/${bet}$`))
  // Going back leaves the bet, and the offer must go with it instead of following the customer to
  // /live.
  await page.goBack()
  await expect(page).toHaveURL(/#\/live$/)
  await expect(page.locator('.snack-bar')).toHaveCount(0)

  // A new tap brings a new offer, even for the same bet. This time it is accepted, and it leads to
  // the explaining page rather than straight to the phone's prompt.
  await tapPush(page, { data: { link: `/customer/history/transaction/bet/${bet}` } })
  await button(page, 'Enable').tap()
  await expect(page.getByRole('heading', { name: 'Know the result first' })).toBeVisible()
})

test('a tapped message puts away what lies over its page, but no question and no typed text', async ({ page }) => {
  const slip = slipSheet(page)
  const chat = chatWindow(page)
  const dialog = (name: string) => page.getByRole('dialog', { name })
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  // The slip lies open over the live page. The message has to close it as well as change the page
  // beneath.
  await tapPush(page, { data: { link: '/today' } })
  await expect(slip.sheet).toHaveCount(0)
  await expect(page).toHaveURL(/#\/today/)

  await chat.open()
  await chat.input.fill('Where is my')
  await tapPush(page, { data: { link: '/live' } })
  await expect(chat.root).toBeHidden()
  await expect(page).toHaveURL(/#\/live/)

  const menu = await openSideMenu(page)
  await tapPush(page, { data: { link: '/support/chat' } })
  // The chat was hidden by an earlier message, yet the unsent text is still in its input when
  // another message opens it again.
  await expect(chat.input).toHaveValue('Where is my')
  await chat.button('Hide the chat').tap()
  await menu.getByRole('button', { name: 'Clear cache' }).tap()
  // The menu may be closed by the message, but the question that was asked from it must remain and
  // still take its answer.
  await tapPush(page, { data: { link: '/today' } })
  await expect(menu).toBeHidden()
  await dialog('Clear the cache?').getByRole('button', { name: 'Clear' }).tap()
  await expect(dialog('The cache has been cleared')).toBeVisible()
  // By contrast, the notice that the cache has been cleared asks nothing, so the next message may
  // put it away.
  await tapPush(page, { data: { link: '/live' } })
  await expect(dialog('The cache has been cleared')).toHaveCount(0)
})

test("the slip's reminder asks first, and stays off after a refusal", async ({ page, backend }) => {
  const slip = slipSheet(page)
  const reminder = slip.sheet.getByLabel('Remind me of my slip')
  await slip.openLivePage()
  await slip.tab.tap()
  await slip.button('Bet slip settings').tap()

  await refusePush(page)
  await slip.sheet.getByText('Remind me of my slip').tap()
  await button(page, 'Enable notifications').tap()
  await expect(page.getByText('Notifications are blocked')).toBeVisible()
  // After the phone's refusal the customer declines the page too, and only then is the reminder
  // checked to be still off.
  await button(page, 'Not now').tap()
  await expect(reminder).not.toBeChecked()

  await refusePush(page, false)
  await slip.sheet.getByText('Remind me of my slip').tap()
  await button(page, 'Enable notifications').tap()
  await expect(reminder).toBeChecked()
  await expect.poll(() => backend.pushStateOf().settings.isForgottenCouponPushEnabled).toBe(true)
})
