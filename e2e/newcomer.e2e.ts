/*
 * Takes one new customer through the whole app in a single session, from registration to logout.
 * The steps share the page, the account and above all the balance, so their order is fixed: each
 * expected sum follows from the steps before it, and the history near the end lists them all.
 * Amounts are read in the header, in the history and in the backend's ledger, which have to agree.
 * Console errors and warnings are gathered on the way and judged at the very end.
 */
import { PLAY_MONEY } from '@backend/auth/registration/registration'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { EVENTS } from '@backend/line/fixtures'
import { TEST_CARDS } from '@backend/payments/testCards'
import { PROMOS } from '@backend/promotions/catalogue'
import { gamePage } from './casino/gamePage'
import { chatWindow } from './help/chatWindow'
import { depositPages } from './payments/depositPages'
import { gamblingPages } from './responsible-gambling/gamblingPages'
import { HARBOUR, KESTREL, money, slipSheet } from './slip/slipSheet'
import { openApp } from './support/openApp'
import { openSideMenu } from './support/sideMenu'
import { expect, test } from './support/test'

const NUMBER = '4165550199'
const PHONE = `+1${NUMBER}`
const BONUS = 'Casino welcome bonus'

test.use({ isFirstLaunch: true })

test('a newcomer walks the whole app by taps; balance, history and ledger agree', async ({ page, backend }) => {
  // All steps run within one test, so they share this limit of 400 seconds.
  test.setTimeout(400_000)
  backend.setSettlingTime(200)
  // The listener is attached before the app is opened, so that messages from the first load are
  // caught too. The address is kept with the text to show where a complaint came from.
  const complaints: string[] = []
  page.on('console', (message) => {
    // The browser's remark on a game's frame, which may fill the screen by two attributes.
    if (message.text().startsWith('Allow attribute')) return
    if (['error', 'warning'].includes(message.type())) complaints.push(`${message.text()} (${message.location().url})`)
  })

  const slip = slipSheet(page)
  const deposit = depositPages(page)
  const header = page.getByRole('banner')
  const main = page.getByRole('main')
  // Either role counts as a dialog. The check after each step would otherwise overlook a question
  // shown as an alert dialog.
  const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog'))
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const tab = (name: string) =>
    page.getByRole('navigation').getByRole('list').getByRole('link', { name, exact: true }).last()
  // Relies on the way back being the first button in the header, so it suits only pages whose
  // header begins with it.
  const goBack = () => header.getByRole('button').first().tap()
  const profileRow = (name: string) => main.getByText(name, { exact: true })

  /** Nothing may be left open, or open by itself, when a step has been finished. */
  const step = (name: string, walk: () => Promise<void>) =>
    test.step(name, async () => {
      await walk()
      await expect(dialog).toHaveCount(0)
    })

  // The stake is typed on the slip's own keypad, one key for each character: '20' taps 2 and then
  // 0. The value is checked before the bet is placed, so a lost tap cannot pass as a smaller
  // stake.
  async function placeBet(stake: string) {
    await slip.stake.tap()
    for (const key of stake) await slip.button(key).tap()
    await expect(slip.stake).toHaveValue(stake)
    await slip.placeButton.tap()
    await expect(slip.sheet).toContainText('Bet accepted')
  }

  await step('registers, and is given play money', async () => {
    await openApp(page)
    await button('Register').tap()
    await page.locator('input[name="PHONE_INPUT"]').fill(NUMBER)
    await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
    await button('Create account').tap()
    const code = page.locator('input[name="code-0"]')
    await expect(code).toBeVisible()
    // The code is read from the last message that the backend sent to this number, which is why
    // the field is awaited first: by then the code has been requested.
    await code.pressSequentially(backend.lastSent(PHONE)?.secret ?? '')
    await button('Confirm').tap()
    await button('Deposit').tap()
  })

  await step('deposits by card, with a bonus', async () => {
    await deposit.choose('Bank card')
    await button(/^Choose a bonus/).tap()
    await dialog.getByRole('button', { name: BONUS }).tap()
    await deposit.payByNewCard(TEST_CARDS.paid)
    await deposit.closeSuccess(money('50'))
    // The play money is 100, as its row in the history shows, so the header reads 150. The bonus
    // of 25 is not part of this sum.
    await expect(header).toContainText(money(String(PLAY_MONEY + 50)))
  })

  await step('searches for a team and opens its event', async () => {
    const menu = await openSideMenu(page)
    await menu.getByRole('button', { name: 'Search events' }).tap()
    await page.getByRole('textbox', { name: 'Search events' }).fill('Harbour')
    await main.getByRole('listitem').filter({ hasText: EVENTS.live.name }).first().tap()
    await expect(page).toHaveURL(new RegExp(`${EVENTS.live.path}$`))
  })

  await step('places a single', async () => {
    await main
      .getByRole('button', { name: /, 1\.42$/ })
      .first()
      .tap()
    // The list form requires a single row that holds the chosen team, so the stake cannot go on
    // anything else.
    await expect(slip.rows).toHaveText([new RegExp(HARBOUR)])
    await placeBet('20')
    await slip.button('Done').tap()
  })

  await step('places an accumulator, and cashes the single out', async () => {
    await tab('Live').tap()
    await expect(page).toHaveURL(/#\/live$/)
    // The first runner opens the slip by itself, and the sheet has to be gone before the second
    // can be tapped. The second is added without opening it, hence the tap on the slip's tab.
    await slip.runner(KESTREL).tap()
    await expect(slip.rows).toHaveCount(1)
    await slip.button('Close the bet slip').tap()
    await expect(slip.sheet).toHaveCount(0)
    await slip.runner(HARBOUR).tap()
    await slip.tab.tap()
    await expect(slip.button('Accumulator')).toHaveAttribute('aria-pressed', 'true')
    await placeBet('5')
    // The header falls from 150 to 130 with the single and to 125 with the accumulator.
    await expect(header).toContainText(money('125'))

    await slip.button('My bets').tap()
    await expect(slip.button(/^Cash out \$/)).toHaveCount(2)
    // Two bets can be cashed out, and the amount of 19 picks the single. The `\s` also matches the
    // non-breaking space that currency formats use. The next tap, on a button whose name begins
    // the same way, confirms.
    await slip.button(/^Cash out \$\s19/).tap()
    await slip.button(/^Cash out/).tap()
    await expect(slip.sheet).toContainText('Bet cashed out')
    await slip.button('Close').tap()
    // The 19 cashed out raises 125 to 144, one less than if the stake of 20 had been returned in
    // full.
    await expect(header).toContainText(money('144'))
    await slip.close()
  })

  await step('plays a slot with the bonus', async () => {
    const slot = gamePage(page, backend)
    await tab('Casino').tap()
    await main.getByRole('link', { name: GAMES.slot.name }).first().tap()
    await slot.button('Play').tap()
    await expect(dialog).toContainText('You are playing with bonus money')
    await slot.button('Continue').tap()
    await slot.spin(0)
    // One spin costs 1 and wins nothing, so 24 of the 25 in bonus money are left.
    await expect(slot.game.getByLabel('Bonus balance')).toHaveText('CA$ 24')
    await slot.gameButton('Exit').tap()
    // The header now counts the bonus money as well: 144 and 24 make 168.
    await expect(header).toContainText(money('168'))
  })

  await step('joins a promotion', async () => {
    const menu = await openSideMenu(page)
    await menu.getByRole('tab', { name: 'Promos' }).tap()
    await menu.getByRole('link', { name: 'All promotions' }).tap()
    await main.getByRole('link', { name: PROMOS.sportBonus.name }).first().tap()
    await button('Take part').tap()
    await expect(button(/\$\s20 in your bonus wallet/)).toBeVisible()
    await button('Back').tap()
  })

  await step('spins the wheel, and finds the prize among the bonuses', async () => {
    // The prize is fixed before the wheel is opened. Left to chance, it could not be named in the
    // dialog, among the bonuses or in the history.
    backend.chooseWheelRewards([4], PHONE)
    await tab('Home').tap()
    const menu = await openSideMenu(page)
    await menu.getByRole('button', { name: /Wheel of fortune/ }).tap()
    await button('Spin the wheel').tap()
    await expect(dialog).toContainText('25 free spins')
    await button('See my bonuses').tap()
    await expect(main).toContainText('Wheel of fortune: Free spins')
    await expect(main).toContainText(BONUS)
    await goBack()
    await button('Close').tap()
  })

  await step('asks the chat', async () => {
    const chat = chatWindow(page)
    await tab('Profile').tap()
    await profileRow('Support').tap()
    await main.getByRole('button', { name: /^Live chat/ }).tap()
    await chat.start('How long does a withdrawal take?')
    await chat.button('Hide the chat').tap()
    await goBack()
  })

  await step('sends a document', async () => {
    await profileRow('Verification').tap()
    // The wait for the file chooser begins before the tap that opens it, as the event would be
    // missed by a later one. The path of the picture is relative to the directory the tests run
    // from.
    const chooser = page.waitForEvent('filechooser')
    await button('Add a file').tap()
    await (await chooser).setFiles('backend/pictures/files/night-1x.jpg')
    await button('Send documents').tap()
    await button('Done').tap()
    await expect(main).toContainText('We are checking your documents')
    await goBack()
  })

  await step('sets a deposit limit, which counts the first deposit', async () => {
    const gambling = gamblingPages(page)
    await profileRow('Responsible gambling').tap()
    await gambling.button(/^Limits/).tap()
    await profileRow('Deposit limit').tap()
    await gambling.saveDailyLimit('200')
    // The earlier deposit of 50 counts against the new limit of 200, which leaves 150.
    await expect(gambling.card('Daily limit')).toContainText(/\$\s150 left/)
    // The way back is checked page by page, so that neither a skipped page nor one visited twice
    // goes unnoticed.
    for (const address of [/limits$/, /gambling-options$/, /profile$/]) {
      await goBack()
      await expect(page).toHaveURL(address)
    }
  })

  await step('withdraws', async () => {
    await profileRow('Withdraw').tap()
    await deposit.choose('Lantern Wallet')
    await deposit.typeAmount('50')
    await deposit.field('Wallet number').fill('12345')
    await main.getByRole('button', { name: /^Withdraw \$/ }).tap()
    await dialog.getByRole('button', { name: /^Withdraw/ }).tap()
    await expect(dialog).toContainText('Withdrawal requested')
    await dialog.getByRole('button', { name: 'Close' }).last().tap()
    // The 50 comes off the 144 of real money, which gives 94. The 24 in bonus money are no longer
    // counted after the withdrawal.
    await expect(header).toContainText(money('94'))
  })

  await step('finds the same in the history', async () => {
    await tab('Profile').tap()
    await profileRow('History').tap()
    // The newest entry comes first, and the list form demands exactly these nine rows in this
    // order. The cashed-out single stands where the bet was placed, below the accumulator that
    // followed it.
    await expect(main.getByRole('listitem')).toHaveText([
      /Withdrawal.*Lantern Wallet.*-\$\s50/,
      /Bonus.*Wheel of fortune/,
      /Bonus.*Kick-off bonus.*\+\$\s20/,
      /Casino.*Moonlit Reels.*\$\s1/,
      /Accumulator.*\$\s5/,
      /Cashed out.*\$\s19/,
      /Bonus.*Casino welcome bonus.*\+\$\s25/,
      /Deposit.*Bank card.*\+\$\s50/,
      /Bonus.*Play money.*\+\$\s100/,
    ])
    const payments = backend.paymentLedger(PHONE).map(({ kind, amount }) => `${kind} ${amount}`)
    // The ledger splits the withdrawal of 50 into 49 paid out and a fee of 1, while the history
    // shows the customer one sum. Bets and bonuses do not appear among the payments.
    expect(payments).toEqual(['deposit 50', 'withdrawal -49', 'fee -1'])
    expect(backend.balanceOf(PHONE)).toBe(94)

    await main.getByRole('listitem').filter({ hasText: 'Cashed out' }).getByText(HARBOUR).first().tap()
    await expect(page).toHaveURL(/\/transaction\/bet\//)
    await expect(main).toContainText(money('19'))
    // The first step back leads from the bet to the history, the second from there to the profile,
    // where the next step begins.
    await goBack()
    await goBack()
  })

  await step('changes the odds format and the theme', async () => {
    await main.getByRole('button', { name: 'Settings' }).tap()
    await main.getByRole('button', { name: 'Odds format' }).tap()
    await page.getByRole('radio', { name: 'American' }).tap()
    await main.getByRole('button', { name: /^Theme/ }).tap()
    await page.getByRole('radio', { name: 'Light' }).tap()
    await expect(page.locator('html')).toContainClass('app__theme--light')
    await header.getByRole('button', { name: 'Back' }).tap()
    await tab('Live').tap()
    // This is the price of 1.42 at which the single was placed. Below 2, American odds are -100
    // divided by the price less 1: -100 / 0.42 is about -238.
    await expect(button(`${HARBOUR}, -238`)).toBeVisible()
  })

  await step('logs out', async () => {
    await tab('Profile').tap()
    await main.getByRole('button', { name: 'Log out' }).tap()
    await expect(header.getByRole('button', { name: 'Log in' })).toBeVisible()
    // With no dollar sign in the header, the balance has gone along with the session.
    await expect(header).not.toContainText('$')
  })

  // Checked last so that it covers every step, the logout included.
  expect(complaints).toEqual([])
})
