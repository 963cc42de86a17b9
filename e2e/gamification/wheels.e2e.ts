/*
 * Plays two wheels against a backend that the tests script: the one at /wheel-of-fortune, whose
 * counted spins are renewed by a countdown, and the one at /fortune-wheel, which a promotion leads
 * to and which is played again when a round is granted. A test sets prizes by index, spins and
 * faults, then taps through the app and compares the page with that script and with the requests
 * the backend recorded. The scripting has to come before the tap that uses it.
 */
import type { Locator, Page } from '@playwright/test'
import { HOUR_MS } from '@/kernel/time/durations'
import { promoPathOf, PROMOS } from '@backend/promotions/catalogue'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const prizeModal = (page: Page) => page.getByRole('dialog', { name: 'You have won' })
const rewardDialog = (page: Page) => page.getByRole('dialog', { name: 'Congratulations!' })

/** The pointer is at twelve o'clock, so it rests on the label that is highest on the screen. */
function indexUnderPointer(labels: Locator): Promise<number> {
  // The rectangles are read inside the page in a single call, so the labels are compared in one
  // and the same position of the wheel.
  return labels.evaluateAll((elements) => {
    // Top plus bottom is twice the height of the middle, which is enough for comparing: a label
    // from 10 to 30 gives 40, one from 100 to 120 gives 220, and the first is the higher.
    const heights = elements.map((element) => element.getBoundingClientRect()).map(({ top, bottom }) => top + bottom)
    // Without labels the minimum is Infinity and the index -1, so a selector that matches nothing
    // fails the test.
    return heights.indexOf(Math.min(...heights))
  })
}

test.beforeEach(({ logIn }) => logIn())

test('the side menu leads to the wheel, which stops on the won wedge, and the prize is among the bonuses', async ({
  page,
  backend,
}) => {
  backend.chooseWheelRewards([4])
  await openApp(page)
  await (await openSideMenu(page)).getByRole('button', { name: /Wheel of fortune/ }).tap()
  await expect(page.getByText('Spins left')).toContainText('3')
  await expect(page.getByRole('timer')).toContainText(':')
  await expectAccessible(page, { within: ['#app'] })

  await button(page, 'Spin the wheel').tap()
  await expect(prizeModal(page)).toContainText('25 free spins')
  // A plain number is compared once, without retrying, so the prize window has to be on show
  // first. The 4 is the index given to chooseWheelRewards.
  expect(await indexUnderPointer(page.locator('.sector'))).toBe(4)
  await button(page, 'See my bonuses').tap()
  await expect(page).toHaveURL(/#\/bonuses/)
  await expect(page.getByText('Wheel of fortune: Free spins')).toBeVisible()
})

test('a wheel that could not be loaded offers another try, and does not pass for one that is not offered', async ({
  page,
  backend,
}) => {
  backend.addFault({ operation: 'getRound', status: 500 })
  await openApp(page, '/wheel-of-fortune')
  await expect(page.getByText('This could not be loaded')).toBeVisible()
  await expect(page.getByText('The wheel is not available')).toHaveCount(0)
  backend.clearFaults()
  await button(page, 'Try again').tap()
  await expect(page.getByText('Spins left')).toBeVisible()
})

test.describe('without motion', () => {
  test.use({ reducedMotion: 'reduce' })

  test('a failed spin wins nothing, the next one does; after the last the wheel rests until the countdown ends', async ({
    page,
    backend,
  }) => {
    backend.setWheelSpins(2)
    backend.chooseWheelRewards([0])
    backend.addFault({ operation: 'doSpin', status: 502, times: 1 })
    // The clock is replaced before the app loads, so that the countdown runs on timers which
    // fastForward can move.
    await page.clock.install()
    await openApp(page, '/casino')
    await page.getByRole('button', { name: /Wheel of fortune/ }).tap()
    await expect(page.getByText('Spins left')).toBeVisible()
    await button(page, 'Spin the wheel').tap()
    await expect(page.getByText('The wheel is stuck')).toBeVisible()
    await expect(prizeModal(page)).toHaveCount(0)
    await page.getByRole('status').getByRole('button', { name: 'Close' }).tap()

    await button(page, 'Spin the wheel').tap()
    await expect(prizeModal(page)).toContainText(/Free bet \$\s5/)
    await button(page, 'See my bonuses').tap()
    await expect(page.getByText('Wheel of fortune: Free bet')).toBeVisible()

    await page.goBack()
    await button(page, 'Spin the wheel').tap()
    await expect(prizeModal(page)).toBeVisible()
    backend.endWheelRound(HOUR_MS)
    await button(page, 'Back to the wheel').tap()
    await expect(page.getByText('New spins in')).toBeVisible()
    await button(page, 'Spin the wheel').tap()
    await expect(page.getByText('The wheel is resting')).toBeVisible()
    // The app sets its clock by the server's.
    backend.playLine(HOUR_MS)
    // Backend and browser move on by the same hour; with just one of them moved, the two would
    // disagree about the end of the countdown.
    await page.clock.fastForward(HOUR_MS)
    await expect(page.getByText('Spins left')).toContainText('3')
    await expect(page.getByText('The wheel is resting')).toHaveCount(0)
    // Four taps make three requests: the failed spin, the two that setWheelSpins(2) allows, and
    // none for the tap on the resting wheel. The failed one costs no spin.
    expect(backend.inputsOf('doSpin')).toHaveLength(3)

    await button(page, 'How it works').tap()
    await page.getByRole('link', { name: 'See my bonuses' }).tap()
    await expect(page).toHaveURL(/#\/bonuses/)
  })

  test('a wheel that cannot be loaded leaves for the promotions; one that is not for the customer offers them', async ({
    page,
    backend,
  }) => {
    backend.addFault({ operation: 'getRounds', error: { errorCode: 'CAMPAIGN_NOT_FOUND' } })
    backend.setWheelAvailable(false)
    await openApp(page, '/fortune-wheel')
    await expect(page).toHaveURL(/#\/promo/)

    await page.goto('/#/')
    await expect(await openSideMenu(page)).not.toContainText('Wheel of fortune')
    await page.goto('/#/wheel-of-fortune')
    await button(page, 'Other promotions').tap()
    await expect(page).toHaveURL(/#\/promo/)
  })

  test('a prize that waits for a deposit is shown again; each additional round brings the button back', async ({
    page,
    backend,
  }) => {
    backend.setCampaignWheelDeposit(false)
    // The prizes are taken in this order: 0 is the free spins shown again after the reload, and 1,
    // 2 and 7 are the three texts of the loop below. The refused request before them takes none.
    backend.chooseCampaignWheelRewards([0, 1, 2, 7])
    backend.addFault({ operation: 'doCalculateRound', error: { errorCode: 'BUSY', message: 'Not now.' }, times: 1 })
    await openApp(page, '/fortune-wheel')
    await button(page, 'Lucky spin').tap()
    await page.getByRole('dialog').filter({ hasText: 'Not now.' }).getByRole('button').last().tap()
    await expect(rewardDialog(page)).toHaveCount(0)

    await button(page, 'Lucky spin').tap()
    await expect(rewardDialog(page)).toBeVisible()
    await page.reload()
    await expect(rewardDialog(page)).toContainText('5 free spins in Moonlit Reels')
    await button(page, 'Deposit to take it').tap()
    await expect(page).toHaveURL(/#\/deposits/)

    backend.setCampaignWheelDeposit(true)
    backend.grantCampaignWheelRound()
    await page.goto('/#/fortune-wheel')
    for (const prize of [/\$\s2 to play/, /2 times/, /\$\s25 to play/]) {
      await button(page, 'Lucky spin').tap()
      await expect(rewardDialog(page)).toContainText(prize)
      await rewardDialog(page).getByText('Close').tap()
      await expect(page.getByRole('timer')).toBeVisible()
      await expect(button(page, 'Deposit to spin again')).toBeVisible()
      backend.grantCampaignWheelRound()
    }
  })
})

test('a promotion leads to its wheel, which is played once and stops on the won sector', async ({ page, backend }) => {
  backend.chooseCampaignWheelRewards([4])
  await openApp(page, promoPathOf(PROMOS.wheel))
  await button(page, 'Play').tap()
  await expect(page.getByText('Day 3 of 14')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })

  await button(page, 'Lucky spin').tap()
  await expect(page.locator('.fortune-wheel__spinner--spinning')).toBeVisible()
  // With force, Playwright skips its checks that the button can take a tap, so a second tap is
  // attempted in mid-spin. The single request counted below shows that it starts no further round.
  await button(page, 'Lucky spin').tap({ force: true })
  await expect(rewardDialog(page)).toContainText('20 free spins in Moonlit Reels')
  expect(await indexUnderPointer(page.locator('.fortune-wheel__reward'))).toBe(4)
  expect(backend.inputsOf('doCalculateRound')).toHaveLength(1)
  await button(page, 'Take the prize').tap()
  await expect(page).toHaveURL(/#\/casino/)
})

test('the rules wait for a login, which brings them', async ({ page, context, logIn }) => {
  // Undoes the login of beforeEach, which also runs for this test.
  await context.clearCookies()
  await openApp(page, '/wheel-of-fortune/info')
  await expect(page.getByText('Log in to read its rules')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  await button(page, 'Log in').last().tap()
  await expect(page).toHaveURL(/#\/login/)

  await logIn()
  await openApp(page, '/wheel-of-fortune/info')
  // A change of the hash alone keeps the running document; the reload makes the app start anew
  // with the login in place.
  await page.reload()
  await expect(page.getByText('Three spins a day')).toBeVisible()
})
