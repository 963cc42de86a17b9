/*
 * Plays the wheel's page against a simulated backend: prizes whose answer was lost, pages left too
 * early, and countdowns that reopen the button. `setUp` gives each test a logged-in customer, and
 * `openPage` a mounted page with its round loaded. No wheel is drawn here, so the tests act for
 * the view and call `onWheelStopped`, `onModalClose` and `onCounterEnd` themselves, in the order a
 * real turn would.
 */
import { expect, test } from 'vitest'
import { HOUR_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useFortuneWheelPage } from './useFortuneWheelPage'

async function setUp() {
  const { app, backend } = await setUpApp()
  await setUpRouter(app)
  await logIn()
  // The two messages differ, so an assertion shows which reward was told: "Spins" for free spins,
  // "Money" for a sum.
  useI18nStore().updateKeKeys([
    { key: 'TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT', value: 'Spins' },
    { key: 'TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT_FREEBET', value: 'Money' },
  ])

  async function openPage() {
    const { result, unmount } = mountKeptAlive(useFortuneWheelPage)
    // Loading starts in the mounted hook and is not awaited by the mount, so the page is handed
    // over only once its first round has arrived.
    await eventually(() => expect(result.wheel.value.isInitialDataLoaded).toBe(true))
    return { ...result, unmount }
  }
  return { backend, openPage }
}

test.each([
  { prize: 'that waits for a deposit', hasDeposit: false },
  { prize: 'that is paid at once', hasDeposit: true },
])('a prize $prize is told by the reloaded round when its answer was lost', async ({ hasDeposit }) => {
  const { backend, openPage } = await setUp()
  backend.setCampaignWheelDeposit(hasDeposit)
  backend.chooseCampaignWheelRewards([1, 0])
  const page = await openPage()
  await page.onButtonWheelClick()
  await page.onWheelStopped()
  expect(page.rewardText.value).toBe('Money')
  await page.onModalClose()

  backend.grantCampaignWheelRound()
  // The spin is counted but its answer never arrives, so "Spins" can only come from the round that
  // the press loads again. The earlier "Money" must not be told in its place.
  backend.addFault({ operation: 'doCalculateRound', drop: 'after', times: 1 })
  await page.onCounterEnd()
  await page.onButtonWheelClick()
  expect([page.isModalShown.value, page.rewardText.value]).toEqual([true, 'Spins'])
})

test.each([
  { when: 'before the answer', fault: { hold: true } },
  { when: 'before the answer, which then got lost', fault: { hold: true, drop: 'after' } },
  { when: 'while the wheel turned', fault: undefined },
] as const)('a prize of a page that was left $when is told by the next visit, once', async ({ fault }) => {
  const { backend, openPage } = await setUp()
  backend.chooseCampaignWheelRewards([1])
  const page = await openPage()
  if (fault) backend.addFault({ operation: 'doCalculateRound', ...fault, times: 1 })
  const spun = page.onButtonWheelClick()
  // A held press cannot be awaited, as it settles only after `release`. One held request proves
  // that the spin has reached the backend before the page is left.
  if (fault) await eventually(() => expect(backend.heldCount()).toBe(1))
  else await spun
  page.unmount()

  // The new page mounts while the old request may still be held, and its mounted hook waits for
  // that request. Awaiting the page before `release` would therefore never finish.
  const opening = openPage()
  backend.release()
  const nextVisit = await opening
  await eventually(() => expect([nextVisit.isModalShown.value, nextVisit.rewardText.value]).toEqual([true, 'Money']))
  nextVisit.unmount()
  expect((await openPage()).isModalShown.value).toBe(false)
})

test('the next round starts on the server’s clock, whatever the device’s shows', async () => {
  const { backend, openPage } = await setUp()
  backend.endCampaignWheelDay(3, HOUR_MS)
  const page = await openPage()
  await page.onButtonWheelClick()
  await page.onWheelStopped()
  expect(page.wheel.value.isAvailableClick).toBe(false)

  // Only the server's clock moves, by two hours, past a start that was one hour away. The device's
  // own clock stays where it was.
  ServerDate.setServerTime(Date.now() + 2 * HOUR_MS)
  await page.onCounterEnd()
  expect(page.wheel.value.isAvailableClick).toBe(true)
})

test('a countdown that ends without a connection leaves a button to try', async () => {
  const { backend, openPage } = await setUp()
  backend.endCampaignWheelDay(3, HOUR_MS)
  const page = await openPage()
  await page.onButtonWheelClick()
  await page.onWheelStopped()

  backend.addFault({ operation: 'getRounds', status: 502 })
  await page.onCounterEnd()
  expect(page.wheel.value.isAvailableClick).toBe(true)
})
