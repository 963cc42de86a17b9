/*
 * Walks through promotion pages in a browser while a controllable backend stands behind them:
 * joining, refusing, wagering, leaderboards, cashback, likes, missing addresses and failed loads.
 * Each test first puts the backend in a state (joined promotions, faults, settling time), then
 * acts through the buttons and links of the page. It checks what is shown, and often also what the
 * server was asked, through `backend.inputsOf`. The preparation has to come before the tap or the
 * opening that it is meant to affect, and a fault with `times: 1` is used up by the first matching
 * request.
 */
import { CashbackConfirmationState } from '@/api/enums/bonuses'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { SELECTIONS } from '@backend/line/fixtures'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'
import { button, dialog, title } from './promotionPage'

const { sportBonus, sportTournament, casinoTournament, cashback, unavailable } = PROMOS
/**
 * The tests close the resulting dialog by this message, which shows that the server's own text
 * reaches the customer.
 */
const REFUSAL = { errorCode: 'BROKEN', message: 'Not today.' }

test('a guest goes from the home block to a bonus, logs in and joins; only a confirmed refusal ends it', async ({
  page,
  backend,
  loginPage,
}) => {
  // A settling time above zero keeps "Signing you up…" on the screen long enough to be checked.
  // The tournament tests set 0, as they do not look for that state.
  backend.setSettlingTime(200)
  await openApp(page, '/')
  await page.getByRole('link', { name: sportBonus.name }).tap()
  await button(page, 'Log in to take part').tap()
  await loginPage.submit()
  await button(page, 'Take part').tap()
  await expect(button(page, 'Signing you up…')).toBeVisible()
  // The button is looked for inside a live region, so the outcome has to be announced to a screen
  // reader and not only drawn.
  const told = page.locator('[aria-live]').filter({ has: button(page, /in your bonus wallet$/) })
  await expect(told).toBeVisible()
  // However long the joining takes to settle, one tap may send only one mutation.
  expect(backend.inputsOf('doButtonMutation')).toHaveLength(1)
  await expectAccessible(page, { isSeriousOnly: true })

  await page.goto('/#/promo')
  await expect(page.getByRole('link', { name: /^My promotions/ })).toHaveText(/1/)
  await page.getByRole('link', { name: 'Home', exact: true }).tap()
  const menu = await openSideMenu(page)
  await menu.getByRole('tab', { name: 'Promos' }).tap()
  await expect(menu.getByRole('link', { name: /^My promotions/ })).toHaveText(/1/)

  await page.goto(`/#${promoPathOf(sportBonus)}`)
  // Limited to the main part, because the dialog that it opens has a button starting with "Refuse"
  // as well.
  const refuse = button(page.getByRole('main'), /^Refuse/)
  await refuse.tap()
  await button(page.getByRole('dialog'), 'Cancel').tap()
  // Opening the dialog asks the server for a preview only. The array has to match in length too,
  // so a real refusal sent by "Cancel" would fail here.
  expect(backend.inputsOf('doRefuseBonus')).toMatchObject([{ preview: true }])
  await refuse.tap()
  await button(page.getByRole('dialog'), /^Refuse/).tap()
  await expect(page.getByText('You have had this bonus.')).toBeVisible()
  await expect(refuse).toHaveCount(0)
})

test('a bet moves the wagering without a reload, and the terms open and lead back to the same place', async ({
  page,
  backend,
  logIn,
}) => {
  // Joined before the app opens, so the very first details already belong to a participant.
  backend.joinPromotion(sportBonus.actionUrl)
  await logIn()
  await openApp(page, `/promo/elsewhere/${sportBonus.actionUrl}?scrollToTerms=true`)
  // The category "elsewhere" in the address is replaced by the promotion's own path, and the `$`
  // shows that `scrollToTerms` has gone from the address as well.
  await expect(page).toHaveURL(new RegExp(`#${promoPathOf(sportBonus)}$`))
  // The scroll happens some time after the address has changed, hence a poll and not a single
  // reading.
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(200)
  await page.getByRole('main').getByRole('button', { expanded: false }).first().tap()
  await expect(page.getByRole('progressbar').first()).toHaveAttribute('aria-valuenow', '0')

  const bonusId = backend.promotionOf(sportBonus.actionUrl).sportBonus?.bonusId ?? undefined
  // The bet carries the bonus's id, which ties its stake of 10 to this wagering: the bar goes from
  // 0 to 10.
  backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 10, bonusId })
  await expect(page.getByRole('progressbar').first()).toHaveAttribute('aria-valuenow', '10')
  // Still the one request from the opening, so the new value did not come from loading the details
  // again.
  expect(backend.inputsOf('getPromotionDetails')).toHaveLength(1)

  await button(page, 'Read more').first().tap()
  await expect(page).toHaveURL(/promoterms\/BONUS_CAMPAIGN_TERMS\?campaignId=201&campaignType=SBC$/)
  await page.goBack()
  // Being in the viewport, and not merely present, proves that Back restores the scroll position
  // too.
  await expect(button(page, 'Read more').first()).toBeInViewport()
})

test('joining a tournament asks for a nickname; the board pages with the own line; a past one opens', async ({
  page,
  backend,
  logIn,
}) => {
  backend.setSettlingTime(0)
  await logIn()
  await openApp(page, promoPathOf(casinoTournament))
  await expect(page.getByRole('heading', { name: 'Games that count' })).toBeAttached()
  await button(page, 'Take part').tap()
  const nickname = page.getByRole('textbox', { name: 'Nickname' })
  await nickname.fill('NightOwl')
  await button(page, 'Create').tap()
  await expect(dialog(page, /taken/)).toBeVisible()
  // After a refused name the form stays blocked until the text changes; filling in another one
  // below makes "Create" usable again.
  await expect(button(page, 'Create')).toBeDisabled()
  // A name that looks like markup has to appear letter for letter, both in the dialog and on the
  // board.
  await nickname.fill('<i>Ada')
  await button(page, 'Create').tap()
  await closeDialog(page, 'You will show as <i>Ada.')
  await expect(button(page, 'You are on the leaderboard')).toBeVisible()

  // After a reload the page knows of the participation only from what it loads, not from the
  // joining it has just carried out.
  await page.reload()
  await button(page, 'You are on the leaderboard').tap()
  await expect(page.getByRole('heading', { name: 'Leaderboard' })).toBeInViewport()
  await button(page, 'Next page').tap()
  await expect(page.getByText(/^2\/\d+$/)).toBeVisible()
  // The customer's own line has to be there on page 2 as well, whichever page the rank belongs to.
  await expect(page.getByText('<i>Ada')).toBeVisible()

  // Three taps open, close and open the board of last week, so it ends open. The two "Next page"
  // buttons below belong to this board and the current one.
  for (let tap = 0; tap < 3; tap += 1) await button(page, 'Last week').tap()
  await expect(button(page, 'Next page')).toHaveCount(2)
  // Only inputs that name a tournament are counted. One such request after two openings means that
  // the second opening used what was already loaded.
  expect(
    backend.inputsOf('getLeaderBoardV2').filter((input) => JSON.stringify(input).includes('tournamentId')),
  ).toHaveLength(1)
  expect(backend.inputsOf('getEgsGames')[0]).toMatchObject({ actionUrl: casinoTournament.actionUrl })
  await expect(page.getByRole('main').getByRole('link', { name: GAMES.tournament.name })).toHaveCount(1)
})

test('a nickname form that cannot be loaded works after Retry; "Later" joins without one, and the board grows', async ({
  page,
  backend,
  logIn,
}) => {
  // With this setting off the board grows by "Show more" instead of being paged.
  backend.patchSiteConfig({ promotions: { isLeaderboardV2Enabled: false } })
  backend.setSettlingTime(0)
  await logIn()
  // The form is a script of its own, loaded on demand. Aborting its request makes that load fail
  // while the rest of the page works.
  await page.route('**/PromotionNicknameModal-*.js', (route) => route.abort())
  await openApp(page, promoPathOf(sportTournament))
  await button(page, 'Take part').tap()
  await expect(button(page, 'Retry')).toBeVisible()

  await page.unrouteAll()
  // Retry reloads the whole page. The wait for `load` starts together with the tap, since a wait
  // begun afterwards could miss the event. The reload also forgets the first tap on "Take part",
  // so it is repeated.
  await Promise.all([page.waitForEvent('load'), button(page, 'Retry').tap()])
  await button(page, 'Take part').tap()
  await button(page, 'Later').tap()
  await expect(button(page, 'You are on the leaderboard')).toBeVisible()

  await page.reload()
  const rows = page.getByRole('row')
  await expect(rows.filter({ hasText: 'Anonymous' })).toContainText('43')
  // `count()` does not wait, so it is read only after the row above has appeared. Comparing with
  // `count + 10` keeps header rows and the size of the first portion out of the check.
  const count = await rows.count()
  await button(page, 'Show more').tap()
  await expect(rows).toHaveCount(count + 10)
  await button(page, 'Two weeks ago').tap()
  // The earlier board is added as a second table; the current one stays.
  await expect(page.getByRole('table')).toHaveCount(2)
})

test('the cashback is joined and left, and a like offers feedback; what the server refuses is undone', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  await openApp(page, '/promo')
  await page.goto(`/#${promoPathOf(cashback)}`)
  // The fault waits for the first confirmation. Opening the dialog and leaving it by Back must not
  // send one: that would use up the fault, and the refusal expected after the second attempt would
  // not come.
  backend.addFault({ operation: 'doConfirmCashback', error: REFUSAL, times: 1 })
  await button(page, 'Take part').tap()
  await expect(button(page, 'Join the cashback')).toBeVisible()
  // Back closes the dialog and leaves the promotion in place, as the next tap on its button needs.
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await button(page, 'Take part').tap()
  await button(page, 'Join the cashback').tap()
  await closeDialog(page, REFUSAL.message)

  // The single fault is spent, so the same two taps now succeed.
  await button(page, 'Take part').tap()
  await button(page, 'Join the cashback').tap()
  await expect(page.getByText('You are taking part')).toBeVisible()
  await expect(page.getByText('Current cashback')).toBeVisible()

  await button(page, 'Refuse the cashback').tap()
  await button(page.getByRole('dialog'), /^Refuse/).tap()
  await expect(button(page, 'Take part')).toBeVisible()

  await page.goto(`/#${promoPathOf(sportBonus)}`)
  await expect(title(page, sportBonus)).toBeVisible()
  // Read from the backend before the like, so the expected numbers follow the fixture: with 12
  // likes, a refusal shows 12 and a success 13.
  const likes = backend.promotionOf(sportBonus.actionUrl).likes ?? 0
  const like = button(page, /^Like/)
  backend.addFault({ operation: 'doPromotionRate', error: REFUSAL, times: 1 })
  await like.tap()
  await closeDialog(page, REFUSAL.message)
  // Both the pressed state and the number have to return to what they were before the refused tap.
  await expect(like).toHaveAttribute('aria-pressed', 'false')
  await expect(like).toContainText(String(likes))

  await like.tap()
  await expect(like).toContainText(String(likes + 1))
  await button(page, /^Tell us why/).tap()
  await page.getByRole('dialog').getByRole('textbox').fill('More of these')
  // The new bonus reloads the page behind the form.
  backend.joinPromotion(sportBonus.actionUrl)
  // Waiting for this button makes sure that the page has reloaded before "Send" is tapped. It is
  // only asked to be attached, as the form lies over it.
  await expect(button(page, /in your bonus wallet$/)).toBeAttached()
  await button(page, 'Send').tap()
  await expect(dialog(page, /Thank you/)).toBeVisible()
  // The typed text has survived the reload behind the form, and the rating follows from the like
  // given before.
  expect(backend.inputsOf('doSendTovuFeedback')).toMatchObject([
    { body: 'More of these', channel: 'PROMOACTION', actionId: '201', lbType: 'SBC', rating: 'POSITIVE' },
  ])
})

test('an address without a promotion asks a guest to log in once, then shows one dialog and the list', async ({
  page,
  loginPage,
}) => {
  await openApp(page, '/promo/sport/nothing')
  await expect(loginPage.password).toBeVisible()
  // Leaving the login without logging in returns to the address, which now explains itself in a
  // dialog instead of asking again.
  await page.goBack()
  await button(dialog(page, 'Promotion not found'), 'Other promotions').tap()
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await loginPage.logIn()
  // The login must not lead the customer back to the address that has no promotion.
  await expect(page).not.toHaveURL(/nothing/)
  // An unknown address and a promotion that exists but cannot be shown end in the same way, and
  // differ only in the text of the dialog.
  for (const [path, text] of [
    ['/promo/sport/nothing', 'Promotion not found'],
    [promoPathOf(unavailable), 'This promotion is not available'],
  ] as const) {
    await test.step(`a customer gets "${text}"`, async () => {
      await page.goto(`/#${path}`)
      await closeDialog(page, text)
      await expect(page).toHaveURL(/#\/promo$/)
      // Checked after the list is reached, since a second dialog could be opened by the change of
      // address.
      await expect(page.getByRole('dialog')).toHaveCount(0)
    })
  }
})

test('failed details offer a retry; a countdown that has ended reloads the page once', async ({
  page,
  backend,
  logIn,
}) => {
  // The clock has to be replaced before the app opens, or timers already set would not obey
  // `runFor`.
  await page.clock.install()
  backend.setCashback({ state: CashbackConfirmationState.CONFIRMED })
  // The end lies one second in the past while the promotion is not archived, so the countdown has
  // run out as soon as the details show.
  backend.patchPromotion(sportBonus.actionUrl, { endDateNumber: Date.now() - 1000, isArchived: false })
  backend.addFault({ operation: 'getPromotionDetails', error: REFUSAL, times: 1 })
  await logIn()
  await openApp(page, promoPathOf(sportBonus))
  await button(page, 'Try again').tap()
  // Three requests: the one that fails, the one from "Try again", and the single reload by the
  // ended countdown.
  await expect.poll(() => backend.inputsOf('getPromotionDetails').length).toBe(3)
  await expect(title(page, sportBonus)).toBeVisible()

  // Five more seconds pass for the page's timers. A countdown that reloaded on every tick would
  // push the count at the end of the test above 3.
  await page.clock.runFor(5000)
  await page.getByRole('link', { name: 'Full terms' }).tap()
  await expect(page).toHaveURL(/promoterms\/BONUS_CAMPAIGN_TERMS\?campaignId=201/)
  await expect(page.getByRole('listitem').first()).toBeVisible()
  expect(backend.inputsOf('getPromotionDetails')).toHaveLength(3)
})
