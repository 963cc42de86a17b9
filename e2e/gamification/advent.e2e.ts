/*
 * Plays the gift calendar through: countdown, map, daily gifts with two prizes, the cow game, and
 * the change from one day to the next. Time is what the tests share: before each one the backend
 * is set so that `TODAY` ends in five hours. Where time has to pass, the browser's clock and the
 * backend's are moved separately, since the app goes by the server's time. Tracking is checked
 * through `window.dataLayer`, and single draws through the inputs the backend received.
 */
import type { Page } from '@playwright/test'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { FESTIVAL } from '@backend/advent/festival'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { getMiddle, tapAsOf } from '../support/secondTap'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

const TODAY = FESTIVAL.firstToday
const HOUR = 3_600_000

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * The colon ends the number: names match by part, and without it day 1 would also find days 10 to
 * 19. The state of the gift follows the colon.
 */
const gift = (page: Page, day: number) => page.getByRole('button', { name: `Gift of day ${day}:` })
const prize = (page: Page, name: string) => page.getByRole('group', { name })
const score = (page: Page) => page.getByRole('group', { name: 'Cows caught' })
// The game is decoration, and hidden from screen readers.
const cow = (page: Page) => page.locator('.game-target__hit')

/**
 * Keeps the calendar's and the login's entries in the order they were pushed. A full page load
 * starts a new list, so the journeys that read it go on by taps once the app is open.
 */
const readEvents = (page: Page) =>
  page.evaluate(() =>
    window.dataLayer?.filter(
      (entry) => 'event_action' in entry && /^Advent|^Login start/.test(String(entry.event_action)),
    ),
  )

/**
 * Waiting for today's gift to come into view lets the map finish its own scroll before a test
 * touches it.
 */
async function openMap(page: Page) {
  await openApp(page, '/bonus-calendar')
  await expect(gift(page, TODAY)).toBeInViewport()
}

// Far from midnight, whenever the journey runs.
test.beforeEach(({ backend }) => backend.endFestivalDay(TODAY, 5 * HOUR))

test('a guest sees the countdown, logs in and finds today in the middle of the map', async ({ page, loginPage }) => {
  await openApp(page)
  await (await openSideMenu(page)).getByText('Gift calendar').tap()
  await expect(page.getByRole('timer')).toContainText('Ends in')
  // The digits of the timer are images, so the number is read from the accessible name.
  await expect(page.getByRole('timer').getByRole('img').first()).toHaveAccessibleName('15')
  await expectAccessible(page, { within: ['#app'] })

  await button(page, 'Log in and open your gift').tap()
  // An array in `toMatchObject` must have the same length, so a third event would fail the test,
  // while extra fields within an event are ignored.
  expect(await readEvents(page)).toMatchObject([
    { event_label: 'Side navigation widget' },
    { event: 'ctaButton', event_label: 'Advent calendar' },
  ])
  await loginPage.submit()
  await expect(gift(page, TODAY)).toBeInViewport()
  const box = await gift(page, TODAY).boundingBox()
  // A precision of -1 allows a difference below 5 pixels: in a viewport 800 high, the middle of
  // the gift must lie between 395 and 405. A gift without a box gives null, which fails.
  expect(box && box.y + box.height / 2).toBeCloseTo((page.viewportSize()?.height ?? 0) / 2, -1)
  await expectAccessible(page, { within: ['#app'] })

  await gift(page, TODAY + 1).tap()
  await expect(page.getByText('Its day is yet to come')).toBeVisible()
  await expect(gift(page, TODAY - 2)).toHaveAccessibleName(/You missed this one$/)
  await gift(page, TODAY - 2).press('Enter')
  await expect(page.getByText('You missed this one')).toBeVisible()
  // The message has to go away by itself, and neither the future gift nor the missed one may have
  // opened a dialog.
  await expect(page.getByText('You missed this one')).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a customer reads the terms, collects both prizes and opens the bonuses', async ({ page, backend, logIn }) => {
  await logIn()
  await openApp(page, '/casino')
  await page.getByRole('link', { name: 'Gifts', exact: true }).tap()
  // The second counter is the one to watch: the two prizes collected below take it from 12 to 14.
  await expect(page.getByRole('main')).toContainText(/9\/24\s*12\/48/)
  await button(page, 'How it works').tap()
  await expect(page.getByRole('dialog', { name: 'How it works' })).toContainText('The road has 24 gifts')
  // An open dialog has its own step in the history, so going back closes it and stays on the map.
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // Today is moved out of view on purpose, so that opening the gift has to scroll the map back to
  // it.
  await gift(page, FESTIVAL.days).scrollIntoViewIfNeeded()
  await expect(gift(page, TODAY)).not.toBeInViewport()
  // The map scrolls to today first, and the second of a double tap counts for nothing meanwhile.
  await button(page, 'Get the gift').dblclick()
  await prize(page, '10 free spins').getByRole('button', { name: 'Terms of the prize' }).tap()
  await expect(gift(page, TODAY)).toBeInViewport()
  await expect(page.getByRole('dialog', { name: '10 free spins' })).toContainText('Each spin is worth')
  // Escape may close only the terms, which lie on top; the gift's own dialog is the one that
  // remains.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expectAccessible(page, { within: ['[role=dialog]'] })

  // Noted before the tap, so that the later one can be dated 200 ms after it, however long the
  // checks in between take.
  const tappedAt = Date.now()
  await prize(page, '$ 5 free bet').getByRole('button', { name: 'Collect' }).tap()
  await expect(button(page, 'My bonuses')).toBeEnabled()
  await expect(prize(page, '$ 5 free bet').getByRole('status').getByAltText('You have opened this one')).toBeVisible()
  // The second of a double tap does not leave for the bonuses.
  await tapAsOf(page, await button(page, 'My bonuses').evaluate(getMiddle), tappedAt + 200)
  // One prize is collected and the other still waits, so the timer stays. It goes once nothing is
  // left to collect.
  await expect(button(page, 'My bonuses')).toHaveCount(1)
  await expect(page.getByRole('timer')).toBeVisible()
  await button(page, 'Collect').tap()
  await expect(button(page, 'My bonuses')).toHaveCount(2)
  await expect(page.getByRole('timer')).toHaveCount(0)
  await button(page, 'Close').tap()
  await expect(page.getByRole('main')).toContainText(/9\/24\s*14\/48/)
  await expect(page.locator('.gift-badge--claimed')).toHaveCount(1)
  await expect(button(page, 'Go to my bonuses')).toBeVisible()

  await gift(page, TODAY).tap()
  await prize(page, '10 free spins').getByRole('button', { name: 'My bonuses' }).tap()
  await expect(page).toHaveURL(/#\/bonuses\?category=game/)
  await expect(page.getByText('Winter road: 10 free spins')).toBeVisible()
  // The gift was opened by a double tap and again from the map, yet the prizes were drawn once.
  expect(backend.inputsOf('doCalculatePack')).toHaveLength(1)
  // The whole journey in order, eight events and no more. The two openings are both
  // `adventReceive` and differ by label: the panel's button first, then the gift on the map.
  expect(await readEvents(page)).toMatchObject([
    { event_label: 'Showcase tabs navigation widget' },
    { event_action: 'Advent calendar promo details click' },
    {
      event: 'adventReceive',
      event_label: 'Action panel gift',
      cell_date: expect.stringMatching(/^\d\d\/\d\d\/\d{4}$/),
    },
    { click_text: 'More info', reward_id: 92 },
    { event: 'adventObtainReward', reward_type: 'FREEBET' },
    { event: 'adventObtainReward', reward_description: '10 free spins' },
    { event: 'adventReceive', event_label: 'Cell gift' },
    { event: 'adventAppliedReward', reward_id: 92 },
  ])
})

test('cows fly over the bare map only; the tenth catch brings its toast, and is kept', async ({
  page,
  backend,
  logIn,
}) => {
  // One short of the toast: a single catch makes it ten.
  backend.setCampaignCounter('COW', 9)
  // The clock is installed before the app loads, so that the timers which send the cows run on it
  // and can be skipped forward.
  await page.clock.install()
  await logIn()
  await openMap(page)
  await page.clock.fastForward(10_000)
  await expect(cow(page)).toBeVisible()
  // The click is sent straight to the button, so a cow flying across it can't catch it.
  await button(page, 'How it works').dispatchEvent('click')
  await expect(cow(page)).toBeHidden()
  await page.clock.fastForward(10_000)
  await expect(cow(page)).toBeHidden()

  await button(page, 'Close').tap()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.clock.fastForward(10_000)
  // Listening on the window in the capture phase sees a click before any handler of the page can
  // stop it. A mark on the body would show that the tap on the cow had turned into a click.
  await page.evaluate(() => addEventListener('click', () => document.body.setAttribute('data-clicked', ''), true))
  // A flying cow never holds still, so `force` skips the wait for a stable target.
  await cow(page).tap({ force: true })
  await expect(page.getByText('+1')).toBeVisible()
  await expect(page.getByText('Ten cows caught')).toBeVisible()
  // Nor does the tap open the gift over which the cow flew.
  await expect(page.locator('[data-clicked]')).toHaveCount(0)

  // After the reload the score must still be 10, and with reduced motion no cow comes even when
  // its time has passed.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.reload()
  await expect(score(page)).toHaveText('10')
  await page.clock.fastForward(10_000)
  await expect(cow(page)).toHaveCount(0)
})

test('the end of the day closes the prizes, and the next day becomes today', async ({ page, backend, logIn }) => {
  // The device runs ahead, past the day's end.
  await page.clock.install({ time: Date.now() + 6 * HOUR })
  await logIn()
  // By the device's clock the day ended an hour ago (six hours ahead, five left), so today's gift
  // can be found only by the server's time.
  await openMap(page)
  await button(page, 'Get the gift').tap()
  await page.clock.runFor(2000)
  // The count is awaited after each tap, so that `first()` finds the remaining prize and not the
  // one just collected.
  for (const left of [1, 0]) {
    await button(page, 'Collect').first().tap()
    await expect(button(page, 'Collect')).toHaveCount(left)
  }

  // The server's clock moves too: the page asks for it when its own jumps.
  backend.playLine(5 * HOUR)
  await page.clock.fastForward(5 * HOUR)
  // The prizes of the past day can't stay open: their dialog closes and the mark of today moves on
  // by one gift.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(gift(page, TODAY + 1)).toHaveAttribute('aria-current', 'date')
  await button(page, 'Get the gift').tap()
  await expect(prize(page, '$ 10 free bet')).toContainText('Collect')
})

test('failed days, a failed draw and a failed collection show nothing won, and a second try works', async ({
  page,
  backend,
  logIn,
}) => {
  const error = { errorCode: 'BUSY', message: 'Not now.' }
  const failOnce = (operation: string) => backend.addFault({ operation, times: 1, error })
  // Each operation fails once: the list of days, then the draw, then the collection. Every second
  // try therefore meets a working backend.
  for (const operation of ['getAllPacks', 'doCalculatePack', 'doCollectPackReward']) failOnce(operation)
  await logIn()
  await openApp(page, '/bonus-calendar')
  await button(page, 'Try again').tap()
  // The second of a double tap does not close the gift.
  await button(page, 'Get the gift').dblclick()
  await page.getByRole('dialog').getByRole('button', { name: 'Try again' }).tap()

  const collect = prize(page, '$ 5 free bet').getByRole('button', { name: 'Collect' })
  await collect.tap()
  // The gift's dialog may be open beneath the error, so the error is picked by its text.
  await page.getByRole('dialog').filter({ hasText: 'Not now.' }).getByRole('button').last().tap()
  await expect(collect).toBeEnabled()
  await expect(button(page, 'My bonuses')).toHaveCount(0)
  await collect.tap()
  await expect(button(page, 'My bonuses')).toHaveCount(1)
  // The failed attempts must leave no trace here: one event for the draw and one for the prize.
  await expect.poll(() => readEvents(page)).toMatchObject([{ event: 'adventReceive' }, { event: 'adventObtainReward' }])
})

test('the intro gives way to the map when the festival starts', async ({ page, backend, logIn }) => {
  // Day 0 ends in an hour, so the first gift's day begins then.
  backend.endFestivalDay(0, HOUR)
  await page.clock.install()
  await logIn()
  await openApp(page, '/bonus-calendar')
  await expect(page.getByRole('timer')).toContainText('Starts in')
  // The first look fails, and another one follows.
  backend.addFault({ operation: 'getPromotionDetails', error: { errorCode: 'BUSY' }, hold: true, times: 1 })
  // The app sets its clock by the server's.
  backend.playLine(HOUR)
  await page.clock.fastForward(HOUR)
  await expect(page.getByRole('timer')).toContainText('Ends in')

  // The timer has already turned to "Ends in" while the answer is held. Releasing it delivers the
  // error, so the map can only come from another request.
  await expect.poll(() => backend.heldCount()).toBe(1)
  backend.release()
  await expect(gift(page, 1)).toHaveAttribute('aria-current', 'date')
})

test('the next customer, who has no festival, gets no entry to it and is offered support', async ({
  page,
  backend,
  logIn,
  loginPage,
}) => {
  const tile = page.getByRole('link', { name: 'Gifts', exact: true })
  // Only the second customer loses the festival. The first one opens a gift, so that the app holds
  // prizes which must not show after the change of account.
  backend.setFestivalAvailable(false, SECOND_CUSTOMER.email)
  await logIn()
  await openApp(page)
  await tile.tap()
  await button(page, 'Get the gift').tap()
  await expect(prize(page, '$ 5 free bet')).toBeVisible()
  await button(page, 'Close').tap()
  await page.goto('/#/profile')
  await button(page, 'Log out').tap()
  await expect(button(page, 'Log in and open your gift')).toBeVisible()

  await loginPage.logIn(SECOND_CUSTOMER)
  await page.goto('/#/bonus-calendar')
  await expect(page.getByText('not available for your account')).toBeVisible()
  await expect(page.getByText('free bet')).toHaveCount(0)
  await button(page, 'Contact support').tap()
  await expect(page).toHaveURL(/#\/support/)
  await page.goto('/#/')
  // The home page has to be there first: a tile that is merely not drawn yet would also count as
  // absent.
  await expect(page.getByRole('link', { name: 'In play' })).toBeVisible()
  await expect(tile).toHaveCount(0)
  await expect((await openSideMenu(page)).getByText('Gift calendar')).toHaveCount(0)
})
