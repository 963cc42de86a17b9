/*
 * Follows third-party widgets in their iframes: match trackers on an event's page, then live
 * scores and statistics on their own pages. Each test first bends the backend with faults, patched
 * settings or held answers, then moves through the app and looks both at the frame's element and
 * into its document. Faults and patches have to be in place before the step that makes the app ask
 * for the data.
 */
import { EVENTS } from '@backend/line/fixtures'
import { WidgetType } from '@/api/enums/sportline'
import { goOn } from '../support/goOn'
import { callApp, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { eventPage } from './eventPage'
import { dragFinger, streamPage } from './streamPage'

const TRACKER = 'iframe[name=sportradarLiveMatchTracker]'
const CAPTION = 'Harbour City 2:1 Aldwick Rovers'
const FAILURE = 'This could not be loaded'

test('a swipe loads the tracker, which sets its height; a load error shows the message until a later load', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/widget load error/, /Failed to load resource/)
  const { topBar, headline } = eventPage(page)
  await openApp(page, EVENTS.live.path)
  await expect(topBar.getByRole('button', { name: 'Match tracker' })).toBeVisible()
  // The finger knows only coordinates, so the headline must be in its place and uncovered.
  await headline.tap({ trial: true })
  // The frame is not in the document before the swipe, so nothing of the tracker has loaded yet.
  await expect(page.locator(TRACKER)).toHaveCount(0)

  await dragFinger(page, [100, 130], [260, 130])
  // This locator is resolved anew at each use, so it also serves for the frame of the second event
  // below.
  const tracker = page.frameLocator(TRACKER)
  await expect(tracker.getByRole('heading')).toHaveText(CAPTION)
  await expect(page.locator(TRACKER)).toBeVisible()

  // The frame follows its content with 24 px to spare: a body of 300 px gives 324. Precision 0
  // lets the height be off by less than half a pixel.
  await tracker.locator('body').evaluate((body) => (body.style.height = '300px'))
  await expect.poll(async () => (await page.locator(TRACKER).boundingBox())?.height).toBeCloseTo(324, 0)

  // Must be set before the second event opens, or its tracker could load unharmed.
  backend.addFault({ path: '/iframe-widgets/match-feed/match', drop: 'before' })
  await goOn(page, EVENTS.secondLive.path)
  await streamPage(page).showSlide('Match tracker')
  await expect(page.getByRole('status').filter({ hasText: FAILURE })).toBeVisible()
  await expect(page.locator(TRACKER)).toBeHidden()

  const message = { isSendWithPostMessageBus: true, eventName: 'sir-widget-loaded', initiator: 'test', clientId: '1' }
  // The function runs inside the frame, where `parent` is the app's window, so the message comes
  // from the frame itself. It cannot see the test's variables, hence `message` is handed over as
  // an argument.
  await tracker.locator('body').evaluate((_body, data) => parent.postMessage(data, '*'), message)
  await expect(page.locator(TRACKER)).toBeVisible()
  await expect(page.getByText(FAILURE)).toHaveCount(0)
})

test('a tracker without an entry for the sport, or with a broken configuration, ends in the message', async ({
  page,
  backend,
  allowProblems,
}) => {
  allowProblems(/invalid configuration/, /Error parsing JSON/)
  // The only entry is for soccer, and its configuration is a lone brace that cannot be parsed.
  // Another sport finds no entry at all, so the two events reach the message by different ways.
  backend.patchTrackerConfig({ widgets: [{ active: true, sport: 'soccer', name: 'pitch', config: '{' }] })
  await openApp(page, '/403')
  for (const event of [EVENTS.tennis, EVENTS.live]) {
    await test.step(event.name, async () => {
      await goOn(page, event.path)
      // Without this look, a message left from the event before could pass for the new one.
      await expect(page.getByText(FAILURE)).toHaveCount(0)
      await streamPage(page).showSlide('Match tracker')
      await expect(page.getByRole('status').filter({ hasText: FAILURE })).toBeVisible()
    })
  }
})

test("the other providers' trackers get their address encoded once", async ({ page, backend }) => {
  await openApp(page, '/403')
  for (const [type, name, query] of [
    [WidgetType.BETGENIUS, 'betgenius', 'id=1001&culture=en-GB'],
    [WidgetType.LSPORTS, 'lsports', 'id=1001&language=en'],
  ] as const) {
    await test.step(name, async () => {
      const frame = page.locator(`iframe[name=${name}]`)
      backend.setTracker(EVENTS.live.id, type)
      await goOn(page, EVENTS.live.path)
      await streamPage(page).showSlide('Match tracker')

      // The whole inner address is one parameter, so its "&" becomes "%26". Encoded twice it would
      // be "%2526", and the exact comparison would fail.
      const url = encodeURIComponent(`${backend.origin}/iframe-widgets/match-feed/match?${query}`)
      await expect(frame).toHaveAttribute('src', `${backend.origin}/iframe-widgets/${name}?auto-height=1&url=${url}`)
      await expect(frame.contentFrame().getByRole('heading')).toHaveText(CAPTION)
      await expect.poll(async () => (await frame.boundingBox())?.height).toBeGreaterThan(200)
      // Both rounds use the same event, so it has to be left for the next visit to be a change of
      // address.
      await goOn(page, '/403')
    })
  }
})

test('live scores and statistics open in frames of their own height, offer another try, or are not found', async ({
  page,
  backend,
}) => {
  const SCORES = '/iframe-widgets/sportradarLiveScore'
  const scores = page.locator('iframe[name=sportradarLiveScore]')
  const tables = page.frameLocator('iframe[name=sportradarStatistics]')
  backend.patchRootSettings({ isNT: true })
  await openApp(page, '/livescore')
  await expect(scores.contentFrame().getByRole('row', { name: /Harbour City/ })).toContainText('2:1')
  const content = await scores
    .contentFrame()
    .locator('body')
    .evaluate((body: HTMLElement) => body.offsetHeight)
  // The frame is 10 px higher than its content, here through its attribute and not its style.
  await expect(scores).toHaveAttribute('height', String(content + 10))

  const operation = 'getSportradarStatisticsConfiguration'
  // Used up by the first request, so the fault does not hit the second try.
  backend.addFault({ operation, times: 1, error: { errorCode: 'UNEXPECTED' } })
  await openApp(page, '/statistics')
  await expect(page.getByText(FAILURE)).toBeVisible()
  backend.addFault({ operation, hold: true, times: 1 })
  await page.getByRole('button', { name: 'Try again' }).tap()
  // Going back makes sense only once the second request is really waiting at the backend.
  await expect.poll(() => backend.heldCount()).toBe(1)

  await test.step('what comes after the customer has gone back leaves the scores alone', async () => {
    await page.goBack()
    await expect(scores.contentFrame().getByRole('row', { name: /Harbour City/ })).toBeVisible()
    const loads = backend.requests(SCORES).length
    // The wait starts before the release, or the answer could slip by unnoticed.
    const late = page.waitForResponse((response) => response.url().includes(operation))
    backend.release()
    await (await late).finished()
    await goOn(page, '/statistics')
    await tables.getByText('Premier Division').click()
    // The count was taken with the scores back on screen, so a late answer that loaded their frame
    // again would raise it.
    expect(backend.requests(SCORES)).toHaveLength(loads)
  })

  await test.step('another theme comes in a new frame, which adds no step to the way back', async () => {
    await callApp(page, (app) => app.theme.toggleTheme())
    await expect(tables.locator('html')).toContainClass('app__theme--light')
    await expect(tables.getByText('Premier Division')).toBeVisible()
    // One step back must be enough. A new address in an existing frame would add an entry to the
    // history, and this step would then only undo the theme.
    await page.goBack()
    await expect(scores.contentFrame().getByRole('row', { name: /Harbour City/ })).toBeVisible()
    expect(backend.inputsOf('getSportradarLiveScoreConfiguration')).toHaveLength(1)
  })

  backend.patchSiteConfig({ widgets: { isSportradarLiveScoreEnabled: false } })
  await page.reload()
  await expect(page.getByText(/not found/i).first()).toBeVisible()
})
