/*
 * Tests the live chat from the customer's side, through chatWindow, while the backend fixture
 * plays the operator, breaks or holds requests and records what was sent. Most tests follow one
 * path: open a page, open the chat over it, start a conversation, then let something happen and
 * look at the log, the input or the unread count. Faults and chat settings have to be in place
 * before the step that meets them. The login comes from a beforeEach in the second part, whereas
 * the first test logs in on its way to the chat.
 */
import { RouteName } from '@/vocabulary/routes/routeNames'
import { openSideMenu } from '../support/sideMenu'
import type { Page } from '@playwright/test'
import { chatWindow } from './chatWindow'
import { openApp } from '../support/openApp'
import { expectAccessible } from '../support/expectAccessible'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { expect, test } from '../support/test'

const row = (page: Page, name: RegExp) => page.getByRole('main').getByRole('button', { name })
/**
 * A page without a scrolling element or without an inline style counts as not locked.
 */
const isScrollLocked = (page: Page) =>
  page.evaluate(() => document.scrollingElement?.getAttribute('style')?.includes('hidden') ?? false)

test('a guest follows a link to the chat, logs in and finds it open; Back closes the preview, then the window', async ({
  page,
  loginPage,
}) => {
  const chat = chatWindow(page)
  await openApp(page, '/live')
  await page.goto('/#/support/chat?betId=42')
  await loginPage.submit()
  await chat.start('Hello')
  // While the window is open the address is that of the support page, without /chat but with the
  // bet still in the query.
  await expect(page).toHaveURL(/#\/support\?betId=42/)
  await chat.attachPicture()
  await chat.button('night-1x.jpg').tap()
  await expect(chat.button('Download')).toBeVisible()
  // Counted with the preview open. Going back leaves history.length as it is, so the number has to
  // be the same after both closings.
  const entries = await page.evaluate(() => history.length)

  await page.evaluate(() => history.back())
  await expect(chat.button('Download')).toBeHidden()
  await expect(chat.input).toBeVisible()
  await page.evaluate(() => history.back())
  await expect(chat.root).toBeHidden()
  await expect(page).toHaveURL(/#\/support\?betId=42/)
  expect(await page.evaluate(() => history.length)).toBe(entries)
})

test.describe('logged in', () => {
  test.beforeEach(({ logIn }) => logIn())

  test('a customer asks about a bet, sends a picture, rates the talk and starts a new chat', async ({
    page,
    backend,
  }) => {
    const chat = chatWindow(page)
    await openApp(page, '/customer/history')
    await page.getByRole('main').getByRole('listitem').filter({ hasText: 'Won' }).first().tap()
    await expect(page).toHaveURL(/transaction\/bet\//)
    // The digits after "bet/" in the address: "transaction/bet/42" would give "42". The start
    // request and the operator's answer are both checked against this value.
    const betId = /bet\/(\d+)/.exec(page.url())?.[1]
    await row(page, /^Help$/).tap()
    await row(page, /Live chat/).tap()

    await chat.start('Why did this bet pay so little?')
    await expect(page).toHaveURL(/#\/support\?/)
    expect(backend.chatRequests('start')).toMatchObject([{ betId, platform: 'cordova', version: 'TOVU' }])
    await chat.button('Talk to an operator').tap()
    await expect(chat.log).toContainText(`I have bet ${betId} in front of me`)

    await chat.attachPicture()
    await chat.send('Here is the receipt')
    await expect(chat.log).toContainText('Thank you for night-1x.jpg')
    // An image that failed to load is still an img element with its name, but has a natural width
    // of 0. The assertion retries until the picture has really been decoded.
    await expect(chat.log.getByRole('img', { name: 'night-1x.jpg' })).not.toHaveJSProperty('naturalWidth', 0)
    await expectAccessible(page, { within: ['[role=dialog]'] })

    await chat.send('Thanks, bye')
    await chat.button('4 of 5 stars').tap()
    await chat.root.getByPlaceholder('Add a comment').fill('Quick and kind')
    // The refusal lies in the body, not in the HTTP status, and happens once, so the second tap on
    // the same button succeeds.
    backend.addFault({ path: '/chat-service/chat/survey', body: '{"result":"ERROR"}', times: 1 })
    // The wait is set up before the tap that causes the response. Awaiting it keeps the second tap
    // from coming before the first has been answered.
    const refusal = page.waitForResponse(
      (response) => response.url().endsWith('survey') && response.request().method() === 'POST',
    )
    await chat.button('Send rating').tap()
    await refusal
    await chat.button('Send rating').tap()
    await expect(chat.button('Send rating')).toBeHidden()
    // toMatchObject also compares the length of a list: after two taps there is one recorded
    // survey, the accepted one, with the stars and the comment kept from the first attempt.
    expect(backend.chatRequests('survey')).toMatchObject([{ rating: 4, comment: 'Quick and kind' }])

    await chat.button('Start a new chat').tap()
    await chat.start('Another question')
    await expect(chat.log).not.toContainText('Here is the receipt')
  })

  test('a hidden chat counts what the operator writes, and goes on after a reload, also without a socket', async ({
    page,
    backend,
  }) => {
    const chat = chatWindow(page)
    await openApp(page, '/support')
    await chat.open()
    await chat.start('Where is my deposit?')
    await chat.button('Hide the chat').tap()
    backend.sayInChat('It has just arrived')
    await expect(row(page, /Live chat/)).toContainText('1')

    // Sockets are refused before the reload, so the new page has to learn of the operator's next
    // message in some other way. The count goes from 1, kept over the reload, to 2.
    backend.refuseSockets()
    await page.reload()
    await expect(row(page, /Live chat/)).toContainText('1')
    backend.sayInChat('Anything else?')
    await expect(row(page, /Live chat/)).toContainText('2')
    await chat.open()
    await expect(chat.log).toContainText(/You:\s*Where is my deposit\?/)
    await chat.send('No')
    await expect(chat.log).toContainText('all is in order')
    // The message sent after the reload went into the old conversation; a second start request
    // would mean that the app had lost it.
    expect(backend.chatRequests('start')).toHaveLength(1)

    // The chat that the login found must not come back in place of the new one.
    backend.timeOutChat()
    await expect(chat.log).toContainText('closed without an answer')
    await chat.button('Hide the chat').tap()
    await chat.open()
    await chat.start('One more thing')
  })

  test('a failed message returns to the input, and neither markup nor a broken answer does harm', async ({
    page,
    backend,
  }) => {
    const chat = chatWindow(page)
    await openApp(page, '/live')
    await chat.open()
    await chat.start('Hello')
    backend.silenceOperator()
    // The first fault is an HTTP error, the second a successful answer whose conversation has the
    // wrong shape. Both have to end alike: the text is back in the input and the failure is told.
    // The next send uses fill, which replaces the returned text instead of adding to it.
    for (const fault of [{ status: 500 }, { body: '{"result":"OK","conversation":7}' }]) {
      backend.addFault({ path: '/chat-service/chat/message', times: 1, ...fault })
      await chat.send('Is anybody there?')
      await expect(chat.input).toHaveValue('Is anybody there?')
      await expect(chat.root).toContainText('Your message was not sent')
    }

    // One poll is answered with something that is not JSON; the messages below have to arrive
    // nevertheless.
    backend.addFault({ path: '/chat-service/chat/get', body: '<html>', times: 1 })
    backend.sayInChat(
      '<script>window.hit = 1</script> <a href="javascript:window.hit=1" onclick="window.hit=1">Tap</a>',
    )
    backend.sayInChat('See  and  please', [
      { url: 'https://a.test/" onmouseover="window.hit=1', name: '<img src=x onerror="window.hit=1">one' },
      { url: 'www.b.test', name: '' },
      { url: 'javascript:window.hit=1//x.pdf', name: '<b>terms</b>.pdf' },
    ])
    await expect(chat.log).toContainText('<script>window.hit = 1</script> Tap')
    await expect(chat.log.getByRole('link', { name: 'www.b.test' })).toHaveAttribute('href', 'https://www.b.test')
    await expect(chat.log.locator('script, img, [onclick], [onmouseover], [href^="javascript"]')).toHaveCount(0)
    await chat.log.getByText('Tap', { exact: true }).tap()
    await chat.button('<b>terms</b>.pdf').tap()
    await expect(chat.root).toBeHidden()
    // Every snippet above would set the same global, so this one check, made after the taps,
    // covers them together.
    expect(await page.evaluate(() => 'hit' in window)).toBe(false)
  })

  test('a customer writes on while the first message is under way, and a link in the chat leads to its page', async ({
    page,
    backend,
  }) => {
    const chat = chatWindow(page)
    backend.silenceOperator()
    await openApp(page, '/live')
    await chat.open()
    // The start request is kept unanswered until release. Waiting for a held count of 1 makes sure
    // that the new text is typed while the request is open, and the late answer must not wipe it.
    backend.addFault({ path: '/chat-service/chat/start', hold: true })
    await chat.send('Hello')
    await expect.poll(() => backend.heldCount()).toBe(1)
    await chat.input.fill('Where are the rules?')
    backend.release()
    await expect(chat.button('Talk to an operator')).toBeVisible()
    await expect(chat.input).toHaveValue('Where are the rules?')

    // One address is a bare hash, the other a full address on the app's own origin without a hash,
    // which has to become #/faq. Both open in the same page in spite of target="_blank", and the
    // chat hides to show it.
    for (const [address, path] of [
      ['#/rules', /#\/rules/],
      [new URL('/faq', page.url()).href, /#\/faq/],
    ] as const) {
      backend.sayInChat(`Here: <a href="${address}" target="_blank">read ${address}</a>`)
      await chat.log.getByRole('link', { name: `read ${address}` }).tap()
      await expect(chat.root).toBeHidden()
      await expect(page).toHaveURL(path)
      await chat.open()
    }
  })

  test('the bubble of a page opens the chat with its subject; a busy desk offers other ways, and the greeting the questions', async ({
    page,
    backend,
  }) => {
    const chat = chatWindow(page)
    // The subject belongs to the page under the chat: /faq/bets matches the first pattern, and
    // /callback the second. There the chat is opened by its address, without tapping a bubble, and
    // still carries the subject.
    backend.setInlineChats([
      { id: 1, urls: ['/faq/*'], subject: 'About my bet', timeout: 0 },
      { id: 2, urls: ['/callback'], subject: 'I was about to ask for a call', timeout: 15_000 },
    ])
    backend.refuseChatsAsBusy()
    await openApp(page, '/faq/bets')
    await page.getByRole('button', { name: /Need a hand/ }).tap()
    await expect(chat.input).toHaveValue('About my bet')

    await chat.send('Hello')
    await expect(chat.root).toContainText('All our operators are busy')
    await expect(chat.root.getByRole('button', { name: /Write an e-mail/ })).toBeVisible()
    await chat.root.getByRole('button', { name: /Phone/ }).tap()
    await expect(page).toHaveURL(/#\/callback/)

    await chat.open()
    await expect(chat.input).toHaveValue(/about to ask for a call/)
    await chat.root.getByRole('link', { name: 'common questions' }).tap()
    await expect(page).toHaveURL(/#\/faq$/)
    await expect(chat.root).toBeHidden()
  })

  test('a logout closes the chat, and the next customer finds none', async ({ page, backend, loginPage }) => {
    const chat = chatWindow(page)
    await page.clock.install()
    await openApp(page, '/live')
    await chat.open()
    await chat.start('A private matter')
    expect(await isScrollLocked(page)).toBe(true)

    backend.closeSessions('OTHER')
    await expect(chat.root).toBeHidden()
    await page.getByRole('alertdialog').or(page.getByRole('dialog')).getByRole('button').last().tap()
    await expect.poll(() => isScrollLocked(page)).toBe(false)
    // Marks the end of the first customer's requests. Twelve seconds of the app's timers are then
    // run, so a poll that outlived the logout would be recorded after this mark.
    const sent = backend.chatRequests().length
    await page.clock.runFor(12_000)

    await loginPage.logIn(SECOND_CUSTOMER)
    // The settings are requested once for each customer. Waiting for the second request keeps the
    // check for a hidden chat from passing before the new login has taken effect.
    await expect.poll(() => backend.inputsOf('getLiveChatSettings')).toHaveLength(2)
    await expect(chat.root).toBeHidden()
    await chat.open()
    await expect(chat.input).toBeVisible()
    await expect(chat.log).not.toContainText('A private matter')
    expect(
      backend
        .chatRequests()
        .slice(sent)
        .filter(({ login }) => login !== SECOND_CUSTOMER.login),
    ).toEqual([])
  })

  test('with several chats, one opened by the staff shows in the list', async ({ page, backend }) => {
    const chat = chatWindow(page)
    backend.patchSiteConfig({ support: { multichatEnabled: true } })
    backend.openChatAsStaff('Your documents are in order')
    await openApp(page, '/live')
    await chat.open()
    await chat.root.getByRole('button', { name: /Just now Your documents are in order Unread/ }).tap()
    await expect(chat.log).toContainText('Your documents are in order')
    await expect(chat.log).not.toContainText('Hello!')

    await chat.button('Back').tap()
    await chat.button('Start a new chat').tap()
    await chat.start('A question of my own')
    await chat.button('Back').tap()
    await expect(chat.root.getByRole('listitem')).toHaveCount(2)
    // The button was offered beside the staff's chat, but is gone once the customer has a chat of
    // their own.
    await expect(chat.button('Start a new chat')).toBeHidden()
  })

  test('the tab bar counts unread messages, and the diagnostics report goes into the chat', async ({
    page,
    backend,
  }) => {
    backend.setNavigation('BOTTOM_NAVIGATION', [
      { id: 'live', caption: 'Live', routeName: RouteName.SPORTLINE_LIVE_EVENTS },
      { id: 'support', caption: 'Support', routeName: RouteName.SUPPORT },
    ])
    backend.openChatAsStaff('Could you send us a report?')
    await openApp(page, '/live')
    // The whole text of the tab is compared: the unread count 1 stands directly before the
    // caption, without a space.
    await expect(page.getByRole('listitem').filter({ hasText: 'Support' })).toHaveText('1Support')

    await (await openSideMenu(page)).getByText('Diagnostics').tap()
    await page.getByRole('button', { name: 'Send to the chat' }).tap({ timeout: 40_000 })
    await expect(chatWindow(page).log).toContainText('Could you send us a report?')
    // The report is checked by its form: it has to begin with at least 100 characters without a
    // space.
    expect(backend.chatRequests('message')).toMatchObject([{ message: expect.stringMatching(/^\S{100}/) }])
  })
})
