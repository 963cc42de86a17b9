/*
 * Drives the customer's history in a browser against a test back end: its tabs and paging, cashing
 * out, cancelling withdrawals, failures and unknown addresses. The small locators at the top are
 * shared by the tests, which change the back end directly, act on the page, and then compare what
 * is shown with the balance and the requests that the back end recorded. Several expected amounts
 * follow from a starting balance of 1,000.
 */
import type { Page } from '@playwright/test'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const HISTORY = '/customer/history'
const OPEN_BETS = `${HISTORY}?filter=ALL_BETS&activeOrderFilter=0.1`
const LIST = 'getCustomerHistoryList'

const detailsOf = (group: string, id: number) => `${HISTORY}/transaction/${group}/${id}`
const rows = (page: Page) => page.getByRole('main').getByRole('listitem')
/**
 * A string matches any part of a row's text, whatever the case, so it has to be one that tells the
 * row from the others.
 */
const row = (page: Page, text: string | RegExp) => rows(page).filter({ hasText: text })
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const period = (page: Page) => page.getByRole('combobox', { name: 'Period' })
/**
 * The two roles are distinct to getByRole, so a search for one would miss the other.
 */
const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))
/**
 * Returns the promise of the tap, so it has to be awaited. Where several buttons match, the last
 * in the document is taken.
 */
const answer = (page: Page, name: string | RegExp) => dialog(page).getByRole('button', { name }).last().tap()
/**
 * Kept to the main region, because the dialog that confirms has a button whose name begins the
 * same way.
 */
const cashOutButton = (page: Page) => page.getByRole('main').getByRole('button', { name: /^Cash out/ })

/**
 * Leaves the page on /live, so a test that goes on with the history has to return there first.
 */
async function expectHeaderBalance(page: Page, amount: string) {
  await page.goto('/#/live')
  await expect(page.getByRole('banner')).toContainText(amount)
}

/**
 * Expects the confirmation to be open already. It waits until no dialog is left, as a remaining
 * one would be picked up by the next search.
 */
async function confirmCashOut(page: Page, amount: string) {
  await expect(dialog(page)).toContainText(amount)
  await answer(page, /^Cash out/)
  await expect(dialog(page)).toContainText('Bet cashed out')
  await answer(page, 'Close')
  await expect(dialog(page)).toHaveCount(0)
}

test('a guest logs in and lands on the history; when the server closes the session, the login follows', async ({
  page,
  backend,
  loginPage,
}) => {
  await openApp(page, HISTORY)
  // The history sends a guest to the login and takes him back afterwards, so no second navigation
  // follows here.
  await loginPage.submit()
  await expect(row(page, 'Bank transfer')).toBeVisible()
  await expectHeaderBalance(page, '1,000')

  await page.goBack()
  await expect(row(page, 'Bank transfer')).toBeVisible()
  // Shows that the page has subscribed to the event. A session closed before that could go
  // unnoticed by the page.
  await expect.poll(() => JSON.stringify(backend.receivedFrames())).toContain('onCustomerSessionClosed')
  backend.closeSessions('OTHER')
  await answer(page, /./)
  await expect(loginPage.password).toBeVisible()
})

test.describe('logged in', () => {
  test.beforeEach(({ logIn }) => logIn())

  test('the tab and the period survive paging and a reload', async ({ page, backend }) => {
    // With these nine the last year holds 30 bets, more than the first page of 25, so scrolling
    // has a second page to fetch.
    for (let count = 0; count < 9; count += 1) backend.placeBet({ selections: [SELECTIONS.prematchHome] })
    await openApp(page, HISTORY)
    await expect(page).toHaveURL(/filter=ALL&activeOrderFilter=2/)
    await expect(tab(page, 'Shop')).toBeAttached()
    await tab(page, 'Bets').tap()
    await period(page).selectOption('Last year')
    await expect(rows(page)).toHaveCount(25)
    await rows(page).last().scrollIntoViewIfNeeded()
    await expect(rows(page)).toHaveCount(30)

    await page.reload()
    await expectStarted(page)
    await expect(tab(page, 'Bets')).toHaveAttribute('aria-selected', 'true')
    // The value of the option that was chosen by its label above.
    await expect(period(page)).toHaveValue('4')

    await page.goto(`/#${OPEN_BETS}`)
    // Only the nine bets placed by this test are open.
    await expect(rows(page)).toHaveCount(9)
    await tab(page, 'Bonuses').tap()
    await expect(page).toHaveURL(/filter=ALL_BONUS&activeOrderFilter=1/)
    await expect(page.getByRole('heading', { name: 'No bonuses' })).toBeVisible()
  })

  test('one bet is cashed out from its row, and another from its details', async ({ page, backend }) => {
    backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 10 })
    backend.placeBet({ selections: [SELECTIONS.prematchHome], stake: 20 })
    await openApp(page, OPEN_BETS)
    await row(page, EVENTS.live.home)
      .getByRole('button', { name: /^Cash out/ })
      .tap()
    // Both offers are 95% of the stake: 9.50 for 10 here, and 19 for 20 below.
    await confirmCashOut(page, '9.50')
    await expect(rows(page)).toHaveCount(1)

    const { home, away } = EVENTS.prematch
    await expect(page.getByRole('button', { name: `Details ${home} ${away}` })).toBeVisible()
    // The tap goes to a team's name, away from the row's own button, and so opens the details.
    await row(page, home).getByText(away).tap()
    await expect(page.getByRole('heading', { name: 'Bet details' })).toBeVisible()
    await cashOutButton(page).tap()
    await confirmCashOut(page, '19')
    await expect(row(page, 'Status')).toContainText('Cashed out')
    await expect(row(page, /\$\s19 returned/)).toBeVisible()
    await expect(cashOutButton(page)).toHaveCount(0)

    await page.goBack()
    await expect(page.getByRole('heading', { name: 'No bets' })).toBeVisible()
    // 1,000 less the stakes of 10 and 20 is 970, and the two payments of 9.50 and 19 bring it to
    // 998.50.
    await expectHeaderBalance(page, '998.50')
    expect(backend.auditBets()).toEqual([])
  })

  test('a suspended offer does not follow the customer to another bet', async ({ page, backend }) => {
    const suspended = backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 10 })
    const other = backend.placeBet({ selections: [SELECTIONS.prematchHome], stake: 20 })
    // An offer of 0 is how the back end suspends cashing out.
    backend.setCashOutOffer(suspended, 0)
    await openApp(page, detailsOf('bet', suspended))
    await expect(page.getByRole('link', { name: new RegExp(EVENTS.live.name) })).toContainText('2:1')
    // A missing button proves nothing before the offer has been asked for, so the request is
    // awaited first.
    await expect.poll(() => backend.inputsOf('getCashoutOffer')[0]).toMatchObject({ betId: suspended })
    await expect(cashOutButton(page)).toHaveCount(0)

    await page.goto(`/#${detailsOf('bet', other)}`)
    // The first bet gets an offer again while the other one is open. If the page mixed them up,
    // the dialog would name 7 instead of 19.
    backend.setCashOutOffer(suspended, 7)
    await cashOutButton(page).tap()
    await confirmCashOut(page, '19')
    expect(backend.inputsOf('doCashOut')).toMatchObject([{ betId: other, cashoutAmount: 19 }])

    await page.getByRole('link', { name: new RegExp(EVENTS.prematch.name) }).tap()
    await expect(page).toHaveURL(new RegExp(EVENTS.prematch.path))
  })

  // Both tests below run once from the list and once from the details. The list ignores the id, so
  // there the button has to be picked among the rows.
  for (const { place, addressOf, button } of [
    { place: 'its row', addressOf: () => HISTORY, button: 'Cancel' },
    { place: 'its details', addressOf: (id: number) => detailsOf('payment', id), button: 'Cancel withdrawal' },
  ]) {
    // Without exact, "Cancel" would also match every longer name that contains it.
    const cancelButton = (page: Page) => page.getByRole('main').getByRole('button', { name: button, exact: true })

    test(`a withdrawal is cancelled from ${place}, and the money returns`, async ({ page, backend }) => {
      await openApp(page, addressOf(SEEDED.withdrawal))
      await cancelButton(page).tap()
      await answer(page, 'No, keep it')
      expect(backend.inputsOf('doWithdrawalCancel')).toEqual([])

      await cancelButton(page).tap()
      await answer(page, 'Yes, cancel it')
      await answer(page, 'Done')
      await expect(row(page, 'Cancelled')).toBeVisible()
      await expect(cancelButton(page)).toHaveCount(0)
      // The cancelled withdrawal of 150 is back on top of the 1,000.
      await expectHeaderBalance(page, '1,150')
    })

    test(`a cancellation from ${place} tells why it is refused, and is judged by its row when the answer is lost`, async ({
      page,
      backend,
    }) => {
      async function confirm(message: string, balance: number) {
        await answer(page, 'Yes, cancel it')
        await expect(dialog(page)).toContainText(message)
        // Asked of the back end itself, while the dialog is still open, so the message and the
        // money are judged at the same moment.
        expect(backend.balanceOf()).toBe(balance)
        await answer(page, /^(Close|Done)$/)
      }

      const newer = backend.addTransaction({ debit: 150, withdrawCancellable: true })
      await openApp(page, addressOf(SEEDED.withdrawal))
      // In the list the seeded withdrawal comes after the newer one. The details have a single
      // button, which is then the last as well.
      await cancelButton(page).last().tap()
      // Processed only after the confirmation has opened, so the page still offers what the back
      // end will refuse.
      backend.processWithdrawal(SEEDED.withdrawal)
      await confirm('This withdrawal can no longer be cancelled', 1000)

      // From the list, the next address equals the current one, so the detour makes it open anew.
      // Waiting for the buttons to go keeps the next tap off the old page.
      await page.goto('/#/live')
      await expect(cancelButton(page)).toHaveCount(0)
      await page.goto(`/#${addressOf(newer)}`)
      // With "before" the request never reaches the back end, so the withdrawal stays and the
      // second pass can use it. With "after" it is carried out and only the answer is lost, hence
      // 1150.
      for (const { drop, message, balance } of [
        { drop: 'before', message: 'We do not know whether it went through', balance: 1000 },
        { drop: 'after', message: 'Withdrawal cancelled', balance: 1150 },
      ] as const) {
        await cancelButton(page).first().tap()
        // The browser itself repeats a request whose kept-alive connection breaks, so the page's own is failed.
        await page.route(/\/api-1/, async (route) => {
          // Other operations use the same address, so the body decides. In the second pass
          // Playwright asks the newer handler first, and since that one settles the request, the
          // older is not reached.
          if (!route.request().postData()?.includes('doWithdrawalCancel')) return route.continue()
          // Sends the request on and drops the answer.
          if (drop === 'after') await route.fetch()
          return route.abort()
        })
        await confirm(message, balance)
      }
    })
  }

  test('a late answer for a tab that was left changes nothing, and what fails loads on the next try', async ({
    page,
    backend,
    allowProblems,
  }) => {
    allowProblems(/busy/)
    // The fault hits the next list request, whichever that is, so it is set right before the
    // action meant to fail. It applies once, and the retry succeeds.
    const failOnce = () =>
      backend.addFault({ operation: LIST, error: { errorCode: 'BUSY', message: 'The archive is busy' }, times: 1 })
    const retry = async () => {
      await expect(dialog(page)).toContainText('The archive is busy')
      await answer(page, 'Close')
      await page.getByRole('button', { name: 'Try again' }).tap()
    }
    await openApp(page, HISTORY)
    await expect(tab(page, 'Shop')).toBeAttached()
    backend.addFault({ operation: LIST, hold: true, times: 1 })
    await tab(page, 'Bets').tap()
    // Only when the request for the bets is held may the tab change, or the hold could catch the
    // one for the casino.
    await expect.poll(() => backend.heldCount()).toBe(1)
    await tab(page, 'Casino').tap()
    backend.release()
    // A list of patterns also fixes the number and order of the rows, so bets that slipped in
    // would fail here.
    await expect(rows(page)).toHaveText([/Moonlit Reels/, /Night Roulette/])

    await tab(page, 'All').tap()
    await expect(row(page, 'Bank transfer')).toBeVisible()
    failOnce()
    await period(page).selectOption('Last year')
    await retry()
    await expect(rows(page)).toHaveCount(25)

    failOnce()
    await rows(page).last().scrollIntoViewIfNeeded()
    await retry()
    // The first page brought 25 entries, and the second adds the remaining six.
    await expect(rows(page)).toHaveCount(31)
    // The retried first page, then the second page twice: a failed page is asked for again, not
    // skipped.
    expect(backend.inputsOf(LIST).slice(-3)).toMatchObject([{ page: 0 }, { page: 1 }, { page: 1 }])
  })

  test('an unknown id leads to the list, a lottery purchase there to its ticket, and an unknown group nowhere', async ({
    page,
    context,
    allowProblems,
  }) => {
    allowProblems(/was not found/)
    // The test reads the clipboard back, which the browser allows only with a permission.
    await context.grantPermissions(['clipboard-read', 'clipboard-write'])
    await openApp(page, detailsOf('bet', 1))
    await expect(dialog(page)).toContainText('This transaction was not found')
    await answer(page, 'Close')
    await expect(row(page, 'Bank transfer')).toBeVisible()

    await row(page, 'Ticket purchase').tap()
    await row(page, '4417-2093-0001').tap()
    await expect(page.getByText('Small prizes go straight to your balance.')).toBeVisible()
    await row(page, 'Ticket number').tap()
    await expect(page.getByText('Number copied')).toBeVisible()
    expect(await page.evaluate('navigator.clipboard.readText()')).toBe('4417-2093-0001')

    // A known group with an unknown id leads to the list, but for an unknown group there is no
    // page at all.
    await page.goto(`/#${detailsOf('foo', 1)}`)
    await expect(page).toHaveURL(/404/)
  })
})
