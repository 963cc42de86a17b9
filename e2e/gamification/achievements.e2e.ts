/*
 * Takes customers and guests through the achievements: unlocking, claiming, filtering, choosing an
 * avatar and sharing. Each test prepares the backend's state (bets, tallies, customer settings,
 * faults) and then opens, changes or reloads the page, so that the app meets that state as it
 * loads. Results are read from the page and its address, and from the inputs the backend received
 * where the number of calls matters.
 */
import type { Page } from '@playwright/test'
import { CustomerConfig } from '@/api/enums/customer'
import { SELECTIONS } from '@backend/line/fixtures'
import { expectAccessible } from '../support/expectAccessible'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const MAIN = '/profile/achievements'
const PUBLIC = '/achievements/public/player-1000001'

/**
 * Names are exact because many share a beginning: "Share" would otherwise match "Share now" and
 * "Share my journey" too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true })

test('a bet unlocks an achievement, whose reward is claimed once and becomes a bonus', async ({
  page,
  backend,
  logIn,
}) => {
  // The bet comes before the login, so the achievement is already unlocked and marked "New" at the
  // first look.
  backend.placeBet({ selections: [SELECTIONS.prematchHome] })
  await logIn()
  await openApp(page, '/profile')
  await page.getByText('Achievements', { exact: true }).tap()
  const card = section(page, 'My collection').getByRole('button', { name: /Regular/ })
  await expect(card).toContainText('New')
  await expect(page.getByText('5/12 unlocked')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })

  await card.tap()
  // The frames arrive in their own time, hence the poll. They are searched as one string, so their
  // shape doesn't matter.
  await expect.poll(() => JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent')
  await expect(button(page, 'Share')).toHaveCount(1)
  // The second click must not claim again: the whole list of reward calls is compared below, and a
  // repeated call would make it longer. The reward has an id of its own, 21, while the achievement
  // is marked as viewed by its id 2.
  await button(page, 'Claim').dblclick()
  await expect(page.getByText('Claimed')).toBeVisible()
  await expect(button(page, 'Share')).toHaveText(['Share'])
  expect(backend.inputsOf('doAchievementReward')).toEqual([{ id: 21 }])
  expect(backend.inputsOf('doAchievementMarkAsViewed')).toEqual([{ id: 2 }])
  await expectAccessible(page, { within: ['#app'] })

  await button(page, 'Go to my bonuses').tap()
  await button(page, 'Sports').tap()
  await expect(page.getByText('Achievement: Regular').first()).toBeVisible()
})

test('the notification leads to what is new; the filter lives in the address, and is left by its cross', async ({
  page,
  backend,
  logIn,
}) => {
  backend.setAchievementTally({ wins: 5 })
  await logIn()
  await openApp(page, `${MAIN}/notification`)
  // An array of one pattern also fixes the count: one new achievement, and nothing else in the
  // list.
  await expect(page.getByRole('main').getByRole('listitem')).toHaveText([/Sharp eye/])
  await button(page, 'My achievements').tap()
  await expect(section(page, 'Sport')).toContainText('Sharp eye')
  await expect(page).toHaveURL(/category=sport,casino,account&status=UNLOCKED/)

  await page.goto(`/#${MAIN}/list`)
  await section(page, 'All categories').getByRole('button', { name: 'Filters' }).tap()
  // Nothing has been changed in the filter yet, so there is nothing to apply.
  await expect(button(page, 'Apply')).toBeDisabled()
  await button(page, 'Close').tap()
  await expect(section(page, 'All categories')).toContainText('Collector')

  // A ticked category drops "all".
  await button(page, 'Filters').tap()
  await box(page, 'Casino').tap()
  await box(page, 'In progress').tap()
  await expectAccessible(page, { within: ['#app'] })
  await button(page, 'Apply').tap()
  await expect(page).toHaveURL(/list\?category=casino&status=INPROGRESS/)
  // The reload drops what the app held in memory, so the filter can only come back from the
  // address. The list must then show Explorer, at 2 of 5, and neither First spin nor Regular.
  await page.reload()
  await expectStarted(page)
  await expect(section(page, 'Casino')).toContainText(/Explorer\s*2 \/ 5/)
  await expect(page.getByText(/First spin|Regular/)).toHaveCount(0)

  await button(page, 'Filters').tap()
  // Sport is ticked but the filter is left by its cross, so the address must keep the casino
  // filter.
  await box(page, 'Sport').tap()
  await button(page, 'Close').tap()
  await expect(page).toHaveURL(/list\?category=casino&status=INPROGRESS/)
})

test('after the onboarding, shown once, an open achievement counts down; whoever has none is sent home', async ({
  page,
  backend,
  logIn,
}) => {
  // With the flag off, the first visit to the main page is redirected to the onboarding. The later
  // visit in this test must land on the collection instead.
  backend.patchCustomerConfig({ [CustomerConfig.IS_ACHIEVEMENTS_MAIN_ONBOARDING_SHOWN]: false })
  await logIn()
  await openApp(page, MAIN)
  await expect(page).toHaveURL(/onboarding\/achievements-main/)
  await page.goto(`/#${MAIN}/list/3`)
  // Just under twelve days are left. Only the seconds are open in the pattern, so the page has to
  // be seen within the first minute of the countdown.
  await expect(page.getByText(/archive in 11 days 23:59:\d\d/)).toBeVisible()
  await expect(page.getByRole('main')).toContainText(/6 bets\s*25 bets/)
  await button(page, 'Go to the league').tap()
  await expect(page.getByText('Harbour City').first()).toBeVisible()
  // One id is well formed but unknown, the other is no number at all; both must end on the same
  // message.
  for (const id of ['999', 'abc']) {
    await page.goto(`/#${MAIN}/list/${id}`)
    await expect(page.getByText('There is no such achievement')).toBeVisible()
  }

  await page.goto(`/#${MAIN}`)
  await expect(section(page, 'My collection')).toBeVisible()
  // Availability is withdrawn while the customer is logged in, and the next achievements address
  // has to lead home.
  backend.setAchievementsAvailable(false)
  await page.goto(`/#${MAIN}/list/1`)
  await expect(page).toHaveURL(/#\/$/)
})

test('an avatar is chosen, a locked one tells its condition, and the profile shows the choice', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/profile')
  await button(page, 'Your avatar').tap()
  await button(page, 'Clover').tap()
  await button(page, 'Ocean').tap()
  await expectAccessible(page, { within: ['#app'] })
  // Crown is locked: the tap opens a dialog that names its achievement. Going back closes it, and
  // Clover must still be the pressed one.
  await button(page, 'Crown').tap()
  await expect(page.getByRole('dialog')).toContainText('Crown jewel')
  await page.goBack()
  await expect(button(page, 'Clover')).toHaveAttribute('aria-pressed', 'true')

  await button(page, 'Ember').tap()
  await button(page, 'Go to the achievement').tap()
  await expect(page.getByRole('heading', { name: 'Chain reaction' })).toBeVisible()
  // Two picks, an avatar and a background, make a single call with both ids, and the locked ones
  // appear in none. The poll allows for a call that is still on its way as the page is left.
  await expect.poll(() => backend.inputsOf('doAchievementModifyAvatar')).toEqual([{ avatarId: 3, backgroundId: 4 }])
  await page.goto('/#/profile')
  await expect(button(page, 'Your avatar').locator('img[src*="clover"]')).toBeVisible()
})

test('a private profile asks before it is shared; its copied link opens for a guest while it is public', async ({
  page,
  context,
  backend,
  logIn,
}) => {
  // Without these permissions the test could not read the copied link back from the clipboard.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  backend.patchCustomerConfig({ [CustomerConfig.IS_PRIVATE_PROFILE]: true })
  await logIn()
  await openApp(page, `${MAIN}/share/1`)
  await expect(page.getByRole('heading', { name: 'My achievement' })).toBeVisible()
  await button(page, 'Share now').tap()
  await button(page, 'Update settings').tap()
  await expect(page).toHaveURL(/#\/privacy/)
  await page.getByRole('switch', { name: 'Private profile' }).tap()
  // The switch is awaited before the page is left, so that the next attempt to share starts from a
  // public profile.
  await expect(page.getByRole('switch', { name: 'Private profile' })).not.toBeChecked()

  await page.goto(`/#${MAIN}`)
  await button(page, 'Share my journey').tap()
  await button(page, 'Share now').tap()
  await page
    .getByRole('dialog')
    .getByText(/achievements\/public/)
    .tap()
  await expect(page.getByText('Link copied')).toBeVisible()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  expect(link).toBe(
    `${backend.origin}/#${PUBLIC}?utm_source=direct&utm_medium=none&utm_campaign=achievements_sharing_copy_link&utm_content=share_all`,
  )

  await context.clearCookies()
  // The link differs from the current address only after the hash, and going there directly would
  // keep the running app with its customer. The blank page forces a fresh load, now without
  // cookies.
  await page.goto('about:blank')
  await page.goto(link)
  await expect(page.getByText('Player 001')).toBeVisible()
  await expect(button(page, 'Previous achievements')).toBeDisabled()
  await button(page, 'Next achievements').tap()
  // At least nine tenths of the button must be in view, so a slide that has stopped halfway fails.
  await expect(button(page, 'First deposit')).toBeInViewport({ ratio: 0.9 })
  await expectAccessible(page, { within: ['#app'] })

  // The same link must close again once the owner turns private; the reload asks the backend anew.
  backend.patchCustomerConfig({ [CustomerConfig.IS_PRIVATE_PROFILE]: true })
  await page.reload()
  await expect(page.getByText('This profile is private')).toBeVisible()
})

test('a failed public profile recovers by Retry, a nickname is text, and an unknown id leads on', async ({
  page,
  backend,
}) => {
  backend.patchCustomerData({ nickname: '<b>Ada</b>' })
  // This fault has no `times`, so it lasts until `clearFaults`, which has to come before the
  // retry. The nickname holds tags that must appear as typed.
  backend.addFault({ operation: 'getAchievementsProfile', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, PUBLIC)
  await expect(page.getByText('This could not be loaded')).toBeVisible()
  backend.clearFaults()
  await button(page, 'Try again').tap()
  await expect(page.getByText('<b>Ada</b>')).toBeVisible()

  await page.goto('/#/achievements/public/nobody')
  // An unknown player is an answer and no failure, so the page offers a way on instead of a retry.
  await expect(page.getByRole('heading', { name: 'There is no such player', level: 1 })).toBeVisible()
  await button(page, 'Go to games').tap()
  await expect(page).toHaveURL(/#\/$/)
})
