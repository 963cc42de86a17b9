import { closeDialog } from '../support/closeDialog'
import type { Page } from '@playwright/test'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { expectAccessible } from '../support/expectAccessible'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { HelpChatType } from '@/api/enums/support'
import { expect, test } from '../support/test'

/**
 * The search is limited to the main area, so equally named buttons in the banner or in a dialog do
 * not match. Playwright ignores exact when the name is a regular expression.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('main').getByRole('button', { name, exact: true })
const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))

/** What a fake messenger or widget says of itself. The list grows as things happen. */
function listCalls(page: Page): string[] {
  const calls: string[] = []
  // The prefix "call " is five characters long, so "call conversations" is listed as
  // "conversations"; other console output is passed over.
  page.on('console', (message) => message.text().startsWith('call ') && calls.push(message.text().slice(5)))
  return calls
}

test('a guest searches the questions, reads an article, and gives feedback from an address without an account', async ({
  page,
  backend,
}) => {
  await openApp(page, '/login')
  await page
    .getByRole('banner')
    .getByRole('button', { name: /Help|Support/ })
    .tap()
  await expect(button(page, /Log in to chat/)).toBeVisible()
  await button(page, 'Bets').tap()
  // The words do not occur in the title of the question that is found, and the space at the end
  // must not spoil the match. The list has to hold this one question and no other.
  await page.getByPlaceholder('Search the questions').fill('buy it back ')
  await expect(page.getByRole('main').getByRole('listitem')).toHaveText(['How does cash-out work?'])
  await button(page, 'How does cash-out work?').tap()
  await expect(page.getByRole('article')).toContainText('The offer follows the odds')

  await page.goto('/#/faq')
  await page.getByPlaceholder('Search the questions').fill('wagering')
  await expect(page.locator('.highlighted-text')).toHaveText(['wagering'])
  await button(page, 'What does wagering mean?').tap()
  await expect(page.getByText('a set multiple of it')).toBeVisible()
  await expectAccessible(page, { within: ['main'] })

  await page.goto('/#/faq/bets/nonsense')
  await expect(page).toHaveURL(/404/)
  await button(page, /support/i).tap()
  await expect(page).toHaveURL(/#\/support$/)

  await page.goto('/#/feedback-legacy')
  await page.getByPlaceholder('Your comment').fill('More tennis, please')
  await page.getByLabel('E-mail').fill(DEMO_CUSTOMER.email)
  await button(page, 'Send').tap()
  await expect(page.getByText('This address belongs to an account')).toBeVisible()
  // Sending stays blocked for the refused address; the steps below free the button by entering
  // another one.
  await expect(button(page, 'Send')).toBeDisabled()

  await page.getByLabel('E-mail').fill('guest@example.com')
  await button(page, 'Send').tap()
  await expect(dialog(page)).toContainText('Feedback sent')
  expect(backend.inputsOf('doSendTovuFeedback').at(-1)).toEqual({
    body: 'More tennis, please',
    email: 'guest@example.com',
    channel: 'DEFAULT',
  })
})

test.describe('logged in', () => {
  test.beforeEach(({ logIn }) => logIn())

  test('a customer asks for a call while the hotline is open, and then writes about a bet, which succeeds the second time', async ({
    page,
    backend,
  }) => {
    backend.setInlineChats([])
    await openApp(page, '/support')
    await button(page, /^Phone/).tap()
    await expect(page.getByRole('link', { name: '+1 800 555 0199' })).toBeVisible()
    await button(page, 'Call me back').tap()
    await expect(dialog(page)).toContainText('We will call you')
    expect(backend.inputsOf('doRequestCallback')).toMatchObject([
      { phone: { prefix: '1', suffix: '4165550101' }, login: DEMO_CUSTOMER.login },
    ])

    backend.setHotlineActive(false)
    await closeDialog(page, 'We will call you')
    // Waiting for the e-mail row first proves that the list is on show; a missing phone row alone
    // would also fit an empty page.
    await expect(button(page, /^E-mail/)).toBeVisible()
    await expect(button(page, /^Phone/)).toBeHidden()

    backend.addFault({ operation: 'getFeedbackTypes', error: { errorCode: 'TECHNICAL_ERROR' } })
    // Unlike the fault above, this refusal is not lifted by clearFaults but by the call with false
    // further down, so the form loads on the retry while sending still fails.
    backend.refuseSupportRequests()
    await goOn(page, '/support?betId=42')
    await button(page, /^E-mail/).tap()
    await expect(button(page, 'Try again')).toBeVisible()
    backend.clearFaults()
    await button(page, 'Try again').tap()

    await page.getByRole('combobox').selectOption('A bet')
    await page.getByLabel('Your message').fill('Please check the result')
    await button(page, 'Send').tap()
    await closeDialog(page, 'Your message was not sent')

    backend.refuseSupportRequests(false)
    // Nothing is filled in again: the subject, the message and the bet from the address have to
    // survive the refused attempt.
    await button(page, 'Send').tap()
    await expect(dialog(page)).toContainText('Request sent')
    expect(backend.inputsOf('doSendFeedback').at(-1)).toMatchObject({
      email: DEMO_CUSTOMER.email,
      betId: '42',
      feedbackUniqKey: 'bets',
    })
    await closeDialog(page, 'Request sent')
    await expect(page).toHaveURL(/#\/support\?/)
  })

  test('five stars end in the share window; a rating lowered to two drops its category, and ends in thanks', async ({
    page,
    backend,
  }) => {
    await openApp(page, '/profile')
    await page.getByText('Rate Mirk').tap()
    for (const name of ['5 of 5 stars', 'Next', 'Easy to use', 'Next', 'Send without a comment'])
      await button(page, name).tap()
    await dialog(page).getByRole('button', { name: 'Tell a friend' }).tap()
    await expect(dialog(page).getByRole('button', { name: 'sms' })).toBeVisible()
    await closeDialog(page, 'Share with friends')
    await expect(page).toHaveURL(/#\/$/)

    await page.goto('/#/feedback-rating')
    // A category of the five-star rating is chosen here so that lowering the rating has something
    // to drop; Next is then disabled until a category for two stars is picked.
    for (const name of ['5 of 5 stars', 'Next', 'Fast payouts']) await button(page, name).tap()
    await page.getByRole('button', { name: 'Back' }).tap()
    for (const name of ['2 of 5 stars', 'Next']) await button(page, name).tap()
    await expect(button(page, 'Next')).toBeDisabled()

    for (const name of ['Slow payouts', 'Next']) await button(page, name).tap()
    await page.getByPlaceholder('Tell us more').fill('Three days')
    // Leaves the comment step and returns to it; the recorded body below shows that the text was
    // kept.
    await page.goBack()
    await button(page, 'Next').tap()
    await button(page, 'Send').tap()
    await expect(dialog(page)).toContainText('Thank you for telling us')
    // The first entry is the five-star feedback sent earlier in this test, so the comparison
    // starts at the second.
    expect(backend.inputsOf('doSendTovuFeedbackByCategory').slice(1)).toEqual([
      { body: 'Three days', rating: 'STAR_2', categoryId: 'slow-payouts', email: DEMO_CUSTOMER.email },
    ])
  })

  test('the chat row opens the conversations of the messenger, or the chat of the outside widget', async ({
    page,
    backend,
    supplyPlugins,
  }) => {
    // The listener has to be attached before the app opens, as calls made earlier would not be
    // listed.
    const calls = listCalls(page)
    backend.patchSiteConfig({ support: { helpChatType: HelpChatType.INTERCOM } })
    backend.setMessengerAppId('app-1')
    // The messenger's plugin is replaced by one that reports two of its methods and ignores the
    // rest. The customer has to be registered before the conversations open.
    await supplyPlugins(() => ({
      intercom: {
        setLauncherVisibility() {},
        displayMessenger() {},
        displayHelpCenter() {},
        updateUser() {},
        logEvent() {},
        async logout() {},
        displayConversations: () => console.info('call conversations'),
        registerUser: async ({ userHash }) => console.info(`call register ${userHash}`),
      },
    }))
    await openApp(page, '/support')
    await button(page, /^Live chat/).tap()
    await expect.poll(() => calls).toEqual([`register hash-${DEMO_CUSTOMER.login}`, 'conversations'])

    // Emptied in place, because the console listener keeps writing to this very array.
    calls.length = 0
    const scriptV2Url = 'https://widget.test/chat.js'
    backend.patchSiteConfig({
      support: { helpChatType: HelpChatType.SLOTSENSE },
      widgets: { slotsenseWidget: { isEnabledV2: true, widgetV2Id: 'w-1', scriptV2Url } },
    })
    // The widget's global is both a function that takes commands and an object with an init
    // method, hence Object.assign on a function. A call with "openWidget" and "chat" is listed as
    // "openWidget chat".
    const body = `window.Slotsense = Object.assign((...command) => console.info('call ' + command.join(' ')), {
      init: ({ userId }) => console.info('call init ' + userId) })`
    // The route is set before the reload, which is when the app reads the new configuration and
    // asks for the script.
    await page.route(scriptV2Url, (route) => route.fulfill({ contentType: 'text/javascript', body }))
    await page.reload()
    await button(page, /^Live chat/).tap()
    await expect.poll(() => calls).toEqual([`init ${DEMO_CUSTOMER.login}`, 'hideWidget', 'openWidget chat'])
  })
})
