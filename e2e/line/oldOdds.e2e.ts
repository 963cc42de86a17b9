/*
 * Checks what the list does when the backend goes silent. Both tests install a fake clock before
 * the page opens, so that its timers obey runFor and long silences pass quickly. The first holds
 * the answers, watches live odds lock and then releases them; the second drops requests to the
 * first origin and waits for the app to turn to the second.
 */
import { EVENTS } from '@backend/line/fixtures'
import { slipSheet } from '../slip/slipSheet'
import { expect, test } from '../support/test'
import { openList, rowOf } from './linePage'

test('live odds that nobody confirms are locked, and heal with the next answer', async ({ page, backend }) => {
  const slip = slipSheet(page)
  await page.clock.install()
  await openList(page, '/')
  const row = rowOf(page, EVENTS.live)
  const odds = row.getByRole('button', { name: /^(Harbour City|Draw|Aldwick Rovers), / })
  const clock = row.getByText(/^\d+:\d\d$/)
  const upcoming = page.locator('[data-test-attr-prematch="true"][data-sportline-runner]:enabled')
  await odds.first().tap()
  await slip.close()
  // Counted before the silence, to show later that upcoming odds are not locked along with the
  // live ones.
  const upcomingCount = await upcoming.count()

  backend.addFault({ path: '/api-2/betline', hold: true })
  await page.clock.runFor(10_000)
  // After 10 seconds without an answer the odds are still open; the 30 seconds below make it 40,
  // and by then they are locked.
  await expect(odds.nth(1)).toBeEnabled()
  await page.clock.runFor(30_000)
  await expect(page.getByText('No connection')).toBeVisible()
  await expect(odds.nth(1)).toHaveAccessibleName(/Betting paused/)
  await expect(odds.nth(1)).toBeDisabled()
  await expect(upcoming).toHaveCount(upcomingCount)
  let time = ''
  // An answer from before the silence may still set the clock.
  await expect(async () => {
    // Passes once 5 seconds of fake time leave the text unchanged. The last reading stays in time
    // and is compared again after the release.
    time = await clock.innerText()
    await page.clock.runFor(5000)
    expect(await clock.innerText()).toBe(time)
  }).toPass()

  // The selected price can still be taken back while it is locked, and only then is it disabled.
  await odds.first().tap()
  await expect(odds.first()).toBeDisabled()

  backend.release()
  await page.clock.runFor(12_000)
  await expect(odds.nth(1)).toBeEnabled()
  await expect(page.getByText('No connection')).toHaveCount(0)
  await expect(clock).not.toHaveText(time)
})

test('a visit that only looks on leaves a dead origin', async ({ page, backend, allowProblems }) => {
  // The texts that follow the first content may be lost with the origin.
  allowProblems(/Text placeholder/)
  await page.clock.install()
  await openList(page, '/')
  backend.addFault({ origin: 'first', drop: 'before' })

  // Time moves on in steps of 10 seconds until a request arrives at the second origin, so the test
  // does not depend on the number of failed tries before the switch.
  await expect(async () => {
    await page.clock.runFor(10_000)
    expect(backend.requests('/api-2/betline').filter(({ origin }) => origin === 'second')).not.toEqual([])
  }).toPass()
  await expect(rowOf(page, EVENTS.live).getByRole('button', { name: /^Harbour City, 1/ })).toBeEnabled()
})
