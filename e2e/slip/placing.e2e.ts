/*
 * Takes a bet through the slip from the tap on a runner to its result, and checks both what the
 * sheet shows and what the backend booked. Tests build the slip through slipSheet, then use
 * backend to set rules, move prices or lose answers before they place. Balances prove how much was
 * staked: the default customer starts with 1,000, and the prefilled stake is 10. Where taps follow
 * quickly, tapAsOf is given a computed time.
 */
import { SELECTIONS } from '@backend/line/fixtures'
import { Deferred } from '@/kernel/async/Deferred'
import { PAUSE_MS } from '@/ui-kit/taps/tapTimes'
import { findAsset } from '../support/findAsset'
import { expectStarted } from '../support/openApp'
import { doubleTap, getMiddle, tapAsOf } from '../support/secondTap'
import { expect, test } from '../support/test'
import { HARBOUR, KESTREL, money, slipSheet, THIRD } from './slipSheet'
import { expectAccessible } from '../support/expectAccessible'

test('a tap before the slip has loaded opens it; the win follows the keypad; done empties it', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  const code = new Deferred()
  await page.route(findAsset('.js', '`SlipRoot`'), (route) => code.promise.then(() => route.continue()))
  await logIn()
  await slip.openLivePage()
  await slip.runner(HARBOUR).dblclick()
  // Nothing is selected while the script is held back. Afterwards exactly one row must appear, so
  // the second click of the double click neither adds the runner twice nor takes it off again.
  await expect(slip.runner(HARBOUR)).toHaveAttribute('aria-pressed', 'false')
  code.resolve()
  await expect(slip.rows).toHaveCount(1)

  await slip.type('12.')
  // The keypad and the physical keyboard write to the same field: "12." and then "5" give 12.5,
  // and 12.5 × 1.42 = 17.75.
  await page.keyboard.press('5')
  await expect(slip.stake).toHaveValue('12.5')
  await expect(slip.win).toHaveText(money('17.75'))
  await expectAccessible(page, { within: ['[role=dialog]'] })

  await slip.placeButton.click()
  await expect(slip.sheet.getByRole('term').first()).toHaveText('Match result · Harbour City – Aldwick Rovers')
  await slip.button('Done').click()
  await expect(slip.sheet).toHaveCount(0)
  await expect(slip.runner(HARBOUR)).toHaveAttribute('aria-pressed', 'false')
  expect(backend.balanceOf()).toBe(987.5)
})

test('a guest corrects the stake, logs in from the button and places', async ({ page, backend, loginPage }) => {
  const slip = slipSheet(page)
  backend.setBettingRules({ maxStake: 200 })
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.type('900')
  await slip.button(/^Lower to maximum · \$\s200$/).click()
  await expect(slip.stake).toHaveValue('200')

  await slip.button('Log in').click()
  await loginPage.submit()
  // Logging in must not reset the slip: the lowered stake of 200 is what gets placed, and 1,000 −
  // 200 leaves 800 in the banner.
  await expect(slip.stake).toHaveValue('200')
  await slip.placeButton.click()
  await expect(page.getByRole('banner')).toContainText(money('800'))
  await slip.button('My bets').click()
  await expect(slip.rows).toHaveText([new RegExp(HARBOUR)])

  await slip.sheet.getByRole('link', { name: 'Go to history' }).click()
  const historyRow = page.getByRole('main').getByRole('listitem').filter({ hasText: HARBOUR }).first()
  await expect(page).toHaveURL(/customer\/history/)
  await expect(historyRow).toContainText('200')
})

test('the kind of bet follows the selections, and comes back after a reload', async ({ page, backend, logIn }) => {
  const slip = slipSheet(page)
  const mode = slip.sheet.getByRole('group', { name: 'Type of bet' }).getByRole('button', { pressed: true })
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  await expect(mode).toHaveText('Accumulator')
  await slip.button('System').click()
  await expect(slip.button('Add more events')).toBeVisible()
  await slip.add(THIRD)
  await expect(slip.sheet.getByRole('group', { name: 'Type of system' })).toBeVisible()
  await slip.type('9')
  // Polled because the reload below would lose a stake that has not been written yet. \W+ skips
  // the quotes, colon and backslashes of JSON nested in JSON, as in stakeInputValue\":\"9.
  await expect.poll(() => page.evaluate(() => JSON.stringify({ ...localStorage }))).toMatch(/stakeInputValue\W+9/)

  // The slip cannot be restored during this reload and shows as empty. That must not wipe what is
  // stored, or the next reload could not bring back the three rows, the mode and the stake.
  backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'TECHNICAL_ERROR' } })
  await page.reload()
  await slip.tab.click()
  await expect(slip.sheet).toContainText('Your bet slip is empty')
  backend.clearFaults()
  await page.reload()
  await expectStarted(page)
  await slip.tab.click()
  await expect(slip.rows).toHaveCount(3)
  await expect(mode).toHaveText('System')
  await expect(slip.stake).toHaveValue('9')

  // This runner is the other side of the HARBOUR match. Two outcomes of one match cannot be
  // combined, so the slip falls back to singles.
  await slip.add('Aldwick Rovers')
  await expect(mode).toHaveText('Single')
  await expect(slip.button('Accumulator')).toBeDisabled()
})

test('a dropped price and a closed market must be accepted before anything is placed', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  backend.patchSiteConfig({ sportLine: { slipEventsUpdateInterval: 300 } })
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  await slip.button('Bet slip settings').click()
  await slip.sheet.getByText('Accept odds changes').click()
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')))
  await expect(slip.placeButton).toBeEnabled()

  backend.setPrice(SELECTIONS.liveHome, 1.3)
  await expect(slip.rows.first()).toContainText(/1\.30\s*1\.42/)
  await slip.button('Accept changes').click()
  await expect(slip.placeButton).toBeEnabled()

  backend.closeMarket(SELECTIONS.secondLiveHome)
  await expect(slip.rows.last()).toContainText('Closed')
  await slip.button('Remove').click()
  await expect(slip.rows).toHaveCount(1)
  expect(backend.betsOf()).toEqual([])
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Bet accepted')
  // An array in toMatchObject must have the same length, so this proves a single request with a
  // single entry, sent at the accepted price of 1.3.
  expect(backend.inputsOf('makeBatchSlip')).toMatchObject([
    { pcp: 'DENY_CHANGES', entries: [{ slipEntries: [{ odds: 1.3 }] }] },
  ])
})

test('selections that are lost while the app is closed are named with their matches, also above a high slip', async ({
  page,
  backend,
}) => {
  const slip = slipSheet(page)
  await page.setViewportSize({ width: 320, height: 400 })
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL, THIRD)
  await expect(slip.rows).toHaveCount(3)
  for (const { event } of [SELECTIONS.liveHome, SELECTIONS.secondLiveHome]) backend.endEvent(event)
  await page.reload()
  await expectStarted(page)
  await slip.tab.click()
  const notice = slip.sheet.getByRole('alert')
  await expect(notice).toHaveText(
    /Harbour City · Harbour City – Aldwick Rovers, Kestrel Athletic · Kestrel Athletic – /,
  )
  await expect(notice).toBeInViewport({ ratio: 1 })
})

test('of three singles one is rejected, and only that one is kept', async ({ page, backend, logIn }) => {
  const slip = slipSheet(page)
  backend.rejectSelection(SELECTIONS.secondLiveHome)
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL, THIRD)
  await slip.button('Single').click()
  for (const [name, amount] of Object.entries({ [HARBOUR]: '5', [KESTREL]: '6', [THIRD]: '20' }))
    await slip.type(amount, slip.sheet.getByRole('textbox', { name: `Stake on ${name}` }))
  await expect(slip.placeButton).toHaveText(money('31'))

  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('2 of 3 bets accepted')
  // What stays is the rejected KESTREL row. Its 6 is not taken, so the balance is 1,000 − 5 − 20 =
  // 975.
  await slip.button('Keep the others').click()
  await expect(slip.rows).toHaveText([new RegExp(KESTREL)])
  expect(backend.balanceOf()).toBe(975)
})

test('a burst of taps places no bet and stakes no more, and a tap after it places', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.close()
  // The middle of the tab is measured while the slip is closed, since the place button of the open
  // slip comes to cover that same spot.
  const place = await slip.tab.evaluate(getMiddle)
  const start = Date.now()
  await tapAsOf(page, place, start)
  await expect(slip.placeButton).toBeEnabled()
  // Its button has come to lie there, and no longer rests.
  await slip.placeButton.click({ trial: true })
  const max = await slip.button('Max').evaluate(getMiddle)
  const stake = await slip.stake.evaluate(getMiddle)
  // These taps are dated 320, 460, 600, 740 and 880 ms after the first one. With only 140 ms
  // between them there is no real pause, so all five have to be ignored.
  for (const [index, spot] of [place, max, place, stake, place].entries())
    await tapAsOf(page, spot, start + 320 + 140 * index)
  // A tap on Max that counted would have changed the stake, and one on the stake would have opened
  // the keypad with its Backspace.
  await expect(slip.stake).toHaveValue('10')
  await expect(slip.button('Backspace')).toHaveCount(0)

  await slip.placeButton.tap()
  await expect(slip.sheet).toContainText('Bet accepted')
  expect([backend.betsOf().length, backend.inputsOf('makeBatchSlip').length]).toEqual([1, 1])

  // "Max" comes to lie under the finger that keeps the selections.
  await slip.button('Keep selections').click({ trial: true })
  const keptAt = Date.now()
  await tapAsOf(page, max, keptAt)
  await slip.button('Max').click({ trial: true })
  // Only 250 ms after the tap on Keep selections, this one hits Max at the same spot. If it
  // counted, the stake would no longer be 10.
  await tapAsOf(page, max, keptAt + 250)
  await expect(slip.stake).toHaveValue('10')
})

test('the second of a double tap neither removes the next selection, closes a result unread nor picks odds below it', async ({
  page,
  logIn,
}) => {
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  // Without as const the pairs would lose their tuple type, and target and seeEffect would each be
  // typed as either element. The order matters: the first round leaves one row, which the second
  // round places.
  for (const [target, seeEffect] of [
    [slip.button(new RegExp(`^Remove ${KESTREL}`)), () => expect(slip.rows).toHaveCount(1)],
    [slip.placeButton, () => expect(slip.button('Done')).toBeVisible()],
  ] as const) {
    await slip.type('5')
    await target.tap({ trial: true })
    await doubleTap(page, await target.evaluate(getMiddle), seeEffect)
  }

  await slip.button('Done').tap({ trial: true })
  // The page hears of a trial too. Whoever taps on there has to pause.
  const triedAt = Date.now()
  await expect.poll(() => Date.now() - triedAt).toBeGreaterThan(PAUSE_MS)
  const done = await slip.button('Done').evaluate(getMiddle)
  // Once the sheet is gone, the second tap falls on the live page. If it picked odds there, the
  // slip would not be empty and fill could not end with exactly one row.
  await doubleTap(page, done, () => expect(slip.sheet).toHaveCount(0))
  await slip.fill(KESTREL)
  await expect(slip.rows).toHaveCount(1)
})

test('a double tap during a slow acceptance, and a retry after a lost answer, each make one bet', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  backend.delayAcceptance(300, 2)
  // The request is held until release is called, which keeps the slip in its waiting state; times:
  // 1 leaves later requests alone.
  backend.addFault({ operation: 'makeBatchSlip', hold: true, times: 1 })
  await slip.placeButton.dblclick()
  await page.keyboard.press('Escape')
  await expect(slip.button(/Placing your bet/)).toBeVisible()
  // One held request shows that the double click sent the bet once.
  await expect.poll(() => backend.heldCount()).toBe(1)
  const pressedAt = Date.now()
  await tapAsOf(page, await slip.button(/Placing your bet/).evaluate(getMiddle), pressedAt)
  backend.release()
  await slip.button('Keep selections').click({ trial: true })
  // The page hears of a trial too.
  const triedAt = Date.now()
  const keep = await slip.button('Keep selections').evaluate(getMiddle)
  await tapAsOf(page, keep, pressedAt + 900)
  await expect(slip.button('Done')).toBeVisible()
  // The pause counts from whatever the page heard last. If the trial came 1,200 ms after
  // pressedAt, this tap is dated pressedAt + 1,200 + PAUSE_MS, not pressedAt + 900 + PAUSE_MS.
  await tapAsOf(page, keep, Math.max(pressedAt + 900, triedAt) + PAUSE_MS)
  await expect(slip.placeButton).toBeVisible()
  expect(backend.betsOf()).toHaveLength(1)

  // The backend books this bet but its answer does not arrive, so the slip cannot tell whether the
  // bet exists.
  backend.loseNextBetAnswer()
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Bet not confirmed')
  await expect(slip.sheet).toContainText('Check My bets before you try again')
  await expect(slip.sheet).not.toContainText('Check your selections')
  await slip.button('Close').click()
  await slip.placeButton.click()
  // The retry leads to the bet that was already booked instead of making another: two bets of 10
  // in all leave 1,000 − 20 = 980.
  await expect(slip.sheet).toContainText(/Accepted once.*Nothing more was placed/s)
  expect([backend.betsOf().length, backend.balanceOf(), backend.auditBets()]).toEqual([2, 980, []])

  await slip.button('Keep selections').click()
  // Once the result is known, the same selections make a new bet, so the count does rise to three.
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Bet accepted')
  expect(backend.betsOf()).toHaveLength(3)
})

test('a bet that cannot be sent is not called under way, and a retry brings its result', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  backend.patchStartupSettings({ MIRK_BACKUP: 'false' })
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  backend.addFault({ operation: 'makeBatchSlip', drop: 'before' })
  await slip.placeButton.click()
  await expect(page.getByText('Connection error')).toBeVisible()
  await expect(slip.button('Bet not confirmed')).toBeDisabled()
  await expect(page.getByText('Your bet may have gone through')).toBeVisible()

  backend.clearFaults()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(slip.sheet).toContainText(/Bet accepted.*Stake\s*\$\s10\s*Odds\s*1\.42\s*To win\s*\$\s14\.20/s)
})

test('a stake that is changed after a lost answer makes no second bet, and the result says so', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  backend.setBettingRules({ maxStake: 200 })
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  backend.loseNextBetAnswer()
  await slip.placeButton.click()
  await slip.button('Close').click()

  await slip.type('900')
  // The second click comes when the stake may already be lowered, and it must not place anything.
  // The one request counted below is still the lost attempt.
  await slip.button(/^Lower to maximum · \$\s200$/).dblclick()
  await expect(slip.placeButton).toBeEnabled()
  expect(backend.inputsOf('makeBatchSlip')).toHaveLength(1)
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Your earlier attempt may have gone through')
  await slip.button('My bets').click()
  await expect(slip.rows.getByText(money('10'))).toBeVisible()
  // Only the first attempt was booked, so 10 has been taken and not 200: 1,000 − 10 = 990.
  expect(backend.balanceOf()).toBe(990)
})

test('clearing asks first, also with less motion', async ({ page }) => {
  const slip = slipSheet(page)
  await slip.openLivePage()
  // Both rounds share one page and fill needs an empty slip, so the first round has to end with
  // everything cleared.
  for (const reducedMotion of ['no-preference', 'reduce'] as const) {
    await test.step(`reduced motion: ${reducedMotion}`, async () => {
      await page.emulateMedia({ reducedMotion })
      await slip.fill(HARBOUR, KESTREL)
      await slip.button('Clear all').click()
      await slip.button('Cancel').click()
      await expect(slip.rows).toHaveCount(2)

      await slip.button('Clear all').click()
      await slip.button('Remove').click()
      await expect(slip.sheet).toHaveCount(0)
      await expect(slip.runner(KESTREL)).toHaveAttribute('aria-pressed', 'false')
    })
  }
})

test('a free bet that is switched on while the keypad is open pays for the bet', async ({ page, backend, logIn }) => {
  const slip = slipSheet(page)
  await logIn('bonus@example.com')
  await slip.openLivePage()
  await slip.fill(HARBOUR)
  await slip.type('12')
  const freeBet = slip.sheet.getByRole('switch', { name: /^Free bet · \$/ })
  await freeBet.tap()
  await expect(freeBet).toBeChecked()
  await slip.sheet
    .getByText(/^Derby free bets/)
    .first()
    .click()
  await slip.placeButton.click()
  await slip.button('Done').click()
  // The free bet paid for the stake of 12; own money would have left 488.
  expect(backend.balanceOf('bonus@example.com')).toBe(500)

  await test.step('after a bet from the bonus wallet, own money needs a yes', async () => {
    await slip.fill(HARBOUR)
    await slip.sheet.getByRole('switch', { name: /^Bonus wallet/ }).tap()
    await slip.placeButton.click()
    await slip.button('Done').click()
    await slip.fill(HARBOUR)
    // After a bet from the bonus wallet, the next slip asks before it turns to own money. This
    // slip is not placed, so the balance stays at 500.
    await slip.button('Use my own money').click()
    await expect(slip.placeButton).toBeEnabled()
    expect(backend.balanceOf('bonus@example.com')).toBe(500)
  })
})
