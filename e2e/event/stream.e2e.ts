/*
 * Plays an event's stream as a guest and as a customer: floating, in full screen, with quick bets
 * over the picture, and with answers that cannot be played. The stream helper opens the event and
 * switches its slides, while the slip helper covers the ordinary bet slip, which must survive bets
 * made over the picture. Besides the screen, the tests count the backend's bets and stream
 * requests, which reveals a bet placed twice or a player started again. Clicks on the quick bets
 * come after the "Got it" hint in the tests where it is dismissed.
 */
import { EVENTS } from '@backend/line/fixtures'
import { KESTREL, slipSheet } from '../slip/slipSheet'
import { expectStarted } from '../support/openApp'
import { getMiddle, tapAsOf } from '../support/secondTap'
import { expect, test } from '../support/test'
import { eventPage, FAST_POLLS } from './eventPage'
import { dragFinger, streamPage } from './streamPage'
import { expectAccessible } from '../support/expectAccessible'

const CAPTION = 'Harbour City 2:1 Aldwick Rovers'

test('a customer watches, lets the stream float, goes full screen and places a quick bet', async ({
  page,
  backend,
  logIn,
}) => {
  const stream = streamPage(page)
  const { scrollTo } = eventPage(page)
  backend.patchSiteConfig(FAST_POLLS)
  await logIn()
  await stream.open(EVENTS.live.path)
  await expect(stream.player.getByRole('heading')).toHaveText(CAPTION)
  // The stream's address travels encoded as a parameter of the player's page, and the two flags at
  // the end are false for the ordinary player. The custom player's test expects them to be true.
  await expect(stream.frame).toHaveAttribute('src', /liveStream\?url=http%3A[^&]+&efs=false&afs=false$/)
  // A handle stays bound to this very element, while a locator would quietly find a replacement.
  // That is what lets the end of the test tell whether the frame was swapped.
  const frameElement = await stream.frame.elementHandle()

  await scrollTo(600)
  await expect(stream.button('Close the floating picture')).toBeInViewport()
  await expect(stream.button('Full screen')).toHaveCount(0)
  await stream.button('Close the floating picture').click()
  // The picture is closed by hiding the frame, not by removing it; the same element is still
  // expected in the document at the end.
  await expect(stream.frame).toBeHidden()
  await scrollTo(0)

  await stream.goFullScreen()
  await expect(page.getByText('Bet while you watch')).toBeVisible()
  await stream.button('Got it').click()
  await expect(page.getByText('Bet while you watch')).toHaveCount(0)

  await stream.quickBets.getByRole('button', { name: /^Harbour City, 1.42/ }).click()
  await stream.slip.getByRole('button', { name: /^Place a bet/ }).click()
  await stream.slip.getByRole('button', { name: 'Done' }).click()
  await expect(stream.quickBets).toBeVisible()
  expect(backend.betsOf()).toHaveLength(1)
  // Bets made over the stream carry this label in what is sent to the backend.
  expect(JSON.stringify(backend.inputsOf('makeBatchSlip'))).toContain('Live stream bets')

  backend.suspendEvent(EVENTS.live.id)
  await expect(stream.quickBets).toContainText('Betting paused')
  // Neither the polls nor the moves have restarted the player.
  expect(await frameElement?.evaluate((frame) => frame.isConnected)).toBe(true)
  // One request for the address over the whole test means that floating, full screen and the bet
  // reused the first answer.
  expect(backend.inputsOf('getMatchStreamUrl')).toHaveLength(1)
})

test('after a bet from the sidebar over a full-screen stream, the earlier slip is back', async ({
  page,
  backend,
  logIn,
}) => {
  const stream = streamPage(page)
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  // Fills the ordinary slip before the stream is opened; this is the selection that has to return
  // at the end.
  await slip.fill(KESTREL)
  await slip.close()
  await stream.open(EVENTS.live.path)
  await stream.goFullScreen()
  await stream.button('Got it').click()

  await stream.quickBets.getByRole('button', { name: /^All/ }).click()
  const totals = stream.sidebar.getByRole('group', { name: 'Total goals' })
  // One "Over" line is offered at first, so the 4.5 line used below has to be unfolded.
  await expect(totals.getByRole('button', { name: /^Over/ })).toHaveCount(1)
  await expectAccessible(page, { within: ['.stream-overlay'], except: 'iframe' })
  await totals.getByRole('button', { name: 'Show more' }).click()
  // Taken before the tap on the odds, because the second tap further down is dated from it.
  const tappedAt = Date.now()
  await totals.getByRole('button', { name: /^Over 4.5/ }).click()
  await expect(stream.slip).not.toContainText(KESTREL)
  const placeButton = stream.slip.getByRole('button', { name: /^Place a bet/ })
  await expect(placeButton).toBeEnabled()
  // Sends a tap dated 200 ms after the one that chose the odds, aimed at the middle of the place
  // button, like the second half of a double tap. The proper click follows, and the backend must
  // end up with a single bet.
  await tapAsOf(page, await placeButton.evaluate(getMiddle), tappedAt + 200)
  await placeButton.click()
  await stream.slip.getByRole('button', { name: 'Done' }).click()

  await stream.button('Leave full screen').click()
  await slip.tab.click()
  // The earlier selection stands alone: the "Over 4.5" pick from the sidebar has not leaked into
  // this slip.
  await expect(slip.rows).toHaveText([new RegExp(KESTREL)])
  expect(backend.betsOf()).toHaveLength(1)
})

test('the full-screen picture has a panel that follows the finger, and dialogs that follow the customer out', async ({
  page,
  backend,
  logIn,
}) => {
  const stream = streamPage(page)
  const retry = page.getByRole('button', { name: 'Retry' })
  await logIn()
  await stream.open(EVENTS.live.path)
  await stream.goFullScreen()
  await eventPage(page).scrollTo(400)
  await stream.button('Got it').click()

  const { x = 0, y = 0 } = (await stream.quickBets.boundingBox()) ?? {}
  // The finger goes 200 to the right and 150 up, from y + 20 to y - 130. A panel at 10, 300 must
  // therefore end at 210, 150.
  await dragFinger(page, [x + 100, y + 20], [x + 300, y - 130])
  await expect.poll(() => stream.quickBets.boundingBox()).toMatchObject({ x: x + 200, y: y - 150 })

  backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'TECHNICAL_ERROR' } })
  await stream.quickBets.getByRole('button', { name: /^Harbour City, 1.42/ }).click()
  // A trial click performs the checks for a click without clicking. It fails if something covers
  // the button, so it proves that the dialog lies above the full-screen picture.
  await retry.click({ trial: true })
  expect(await page.evaluate('!!document.fullscreenElement')).toBe(true)

  // Leaves through the browser's own call and not the page's button, so the application has to
  // notice the change by itself.
  await page.evaluate('document.exitFullscreen()')
  // The dialog must not stay behind inside the headline; it has to be reachable on the page, as
  // the next check confirms.
  await expect(eventPage(page).headline.getByRole('button', { name: 'Retry' })).toHaveCount(0)
  await retry.click({ trial: true })
})

test('a quick bet whose answer is lost is retried over the full-screen picture', async ({ page, backend, logIn }) => {
  const stream = streamPage(page)
  backend.patchStartupSettings({ MIRK_BACKUP: 'true' })
  await logIn()
  await stream.open(EVENTS.live.path)
  await stream.goFullScreen()
  await stream.button('Got it').click()

  await stream.quickBets.getByRole('button', { name: /^Harbour City, 1.42/ }).click()
  // Two answers to the bet are lost in a row, which brings up "Retry". The fault is set after the
  // odds are chosen and before the bet is sent.
  backend.addFault({ operation: 'makeBatchSlip', drop: 'after', times: 2 })
  await stream.slip.getByRole('button', { name: /^Place a bet/ }).click()
  await stream.button('Retry').click()
  await expect(stream.slip.getByRole('button', { name: 'Done' })).toBeVisible()
  expect(await page.evaluate('!!document.fullscreenElement')).toBe(true)
  // Sending the bet again must not add another one on the backend.
  expect(backend.betsOf()).toHaveLength(1)
})

test('a guest has 15 seconds, and is asked to log in at once after a reload', async ({ page, backend }) => {
  const stream = streamPage(page)
  const invitation = page.getByText('Log in to keep watching')
  // The clock has to be replaced before the page loads, so that the page's timers run on it and 15
  // seconds can pass in an instant.
  await page.clock.install()
  await stream.open(EVENTS.live.path)
  await expect(stream.player.getByRole('heading')).toHaveText(CAPTION)

  await page.clock.fastForward(15_000)
  await expect(invitation).toBeVisible()
  // The frame is taken out of the document, not just hidden behind the invitation.
  await expect(stream.frame).toHaveCount(0)

  await page.reload()
  await expectStarted(page)
  await stream.showSlide('Live stream')
  await expect(invitation).toBeVisible()
  // The count is still one after the reload, so the invitation came up without a new request for
  // the stream.
  expect(backend.inputsOf('getMatchStreamUrl')).toHaveLength(1)
  await stream.button('Log in').click()
  await expect(page).toHaveURL(/#\/login/)
})

test('leaving the page from the quick slip ends full screen, and the usual slip works again', async ({
  page,
  backend,
}) => {
  const stream = streamPage(page)
  const slip = slipSheet(page)
  // No login takes place in this test; a free stream lets a guest reach full screen and the quick
  // bets.
  backend.setStream(EVENTS.live.id, 'free')
  await stream.open(EVENTS.live.path)
  await stream.goFullScreen()
  await stream.quickBets.getByRole('button', { name: /^Harbour City, 1.42/ }).click()
  await stream.slip.getByRole('button', { name: 'Log in' }).click()
  await expect(page).toHaveURL(/#\/login/)
  // Leaving full screen is asynchronous, so the state is polled and not read once.
  await expect.poll(() => page.evaluate('!!document.fullscreenElement')).toBe(false)

  await slip.openLivePage()
  await slip.fill(KESTREL)
  await expect(slip.rows).toHaveCount(1)
})

test('a custom player goes full screen by itself, with bets and without', async ({ page, backend, logIn }) => {
  const stream = streamPage(page)
  backend.setStreamAnswer(EVENTS.live.id, { customPlayer: true })
  await logIn()
  for (const betsInStreamEnabled of [true, false]) {
    await test.step(`bets: ${betsInStreamEnabled}`, async () => {
      backend.patchSiteConfig({ sportLine: { betsInStreamEnabled } })
      // From a blank page the next opening loads the whole document. Otherwise only the fragment
      // might change, and the application would keep running with the previous round's setting.
      await page.goto('about:blank')
      await stream.open(EVENTS.live.path)
      await expect(stream.frame).toHaveAttribute('src', /&efs=true&afs=true$/)
      // This player brings its own "Expand" button, so the page's button must not appear beside
      // it.
      await expect(stream.button('Full screen')).toHaveCount(0)

      await stream.player.getByRole('button', { name: 'Expand' }).click()
      await expect(stream.player.getByRole('button', { name: 'Shrink' })).toBeVisible()
      // With visible set to false this expects the opposite, so one line serves both rounds.
      await expect(stream.quickBets).toBeVisible({ visible: betsInStreamEnabled })
      await stream.player.getByRole('button', { name: 'Shrink' }).click()
      await expect(stream.player.getByRole('button', { name: 'Expand' })).toBeVisible()
    })
  }
})

test('a stream that cannot be played says why, and only the video platform is framed as it is', async ({
  page,
  backend,
  logIn,
}) => {
  const stream = streamPage(page)
  const { headline } = eventPage(page)
  // Sets the next answer, then moves to the score and back, because the stream's slide has to be
  // shown again to pick the answer up.
  async function answerWith(answer: Parameters<typeof backend.setStreamAnswer>[1]) {
    backend.setStreamAnswer(EVENTS.live.id, answer)
    await stream.showSlide('Score')
    await stream.showSlide('Live stream')
  }
  // Answers for the outside player locally, so the test does not depend on the network.
  await page.route('https://player.twitch.tv/**', (route) => route.fulfill({ contentType: 'text/html', body: 'Live' }))
  await logIn()
  await stream.open(EVENTS.prematch.path)
  await expect(headline).toContainText('The stream has not started yet')

  await stream.open(EVENTS.live.path)
  await answerWith('disabled')
  await expect(headline).toContainText('This stream is not shown in your country')
  // The platform's name occurs in this value, but behind a javascript scheme and a comment mark. A
  // plain search for the name would let it into the frame, so the address itself has to be judged.
  await answerWith({ src: 'javascript:alert(1)//twitch.tv' })
  await expect(headline).toContainText('The stream is not available right now')
  await answerWith({ src: 'https://player.twitch.tv/?channel=mirk' })
  // Here the source is the platform's own address unchanged, not wrapped as a parameter like the
  // other streams.
  await expect(stream.frame).toHaveAttribute('src', 'https://player.twitch.tv/?channel=mirk')
})
