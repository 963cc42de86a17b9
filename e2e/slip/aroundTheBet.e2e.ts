/*
 * Checks what surrounds the placing of a bet: cashing out, the slip's settings, and sharing a slip
 * or opening a shared one. A page helper finds the slip's parts, while the backend fixture places
 * bets, changes offers and holds requests, so that the order of events is fixed and not left to
 * timing. Choices are checked twice where they should last, once on the spot and again after
 * leaving the settings or reloading.
 */
import { PriceChangePolicy } from '@/api/enums/bets'
import { SELECTIONS } from '@backend/line/fixtures'
import { openApp } from '../support/openApp'
import { getMiddle, tapAsOf } from '../support/secondTap'
import { expect, test } from '../support/test'
import { HARBOUR, KESTREL, money, slipSheet } from './slipSheet'

test('a cancelled cash-out is still on offer; a confirmed one survives a wait and a new amount', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  const betId = backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 100 })
  backend.setCashOutOffer(betId, 90)
  await logIn()
  await slip.openLivePage()
  // An empty slip opens on the open bets only once it knows of them.
  await expect(slip.tab).toContainText('1')
  await slip.tab.click()
  await slip.button(/^Cash out/).click()
  await expect(slip.sheet).toContainText(`${HARBOUR} · Odds 1.42`)
  await slip.button('Cancel').click()
  await slip.button(/^Cash out \$/).click()
  await expect(slip.sheet).toContainText(/Offer\s*\$\s90/)

  backend.delayCashOut(200)
  // The confirmation is kept at the backend while the offer falls from 90 to 80, so the answer
  // that is released finds an amount other than the one agreed to.
  backend.addFault({ operation: 'doCashOut', hold: true, times: 1 })
  await slip.button(/^Cash out \$\s90$/).click()
  // The offer may change only when the request is known to be under way, or the button could show
  // 80 before the tap.
  await expect.poll(() => backend.heldCount()).toBe(1)
  backend.setCashOutOffer(betId, 80)
  // Taken before the release, so this moment is certain to lie before the new offer is shown.
  const beforeChange = Date.now()
  backend.release()
  await expect(slip.sheet).toContainText('The offer has changed')
  // The finger was on its way before the new offer showed.
  await tapAsOf(page, await slip.button(/^Cash out/).evaluate(getMiddle), beforeChange)
  // The stake of 100 has left 900 of the 1,000, so the late tap has paid out nothing. The
  // confirmed 80 makes it 980 at the end.
  expect(backend.balanceOf()).toBe(900)

  // The new amount comes first, with the former one still beside it.
  await expect(slip.sheet).toContainText(/Offer\s*\$\s80\s*\$\s90/)
  await slip.button(/^Cash out \$\s80$/).click()
  await expect(slip.sheet).toContainText('Bet cashed out')
  await slip.button('Close').click()
  await expect(slip.sheet).toContainText('No open bets')
  await expect(page.getByRole('banner')).toContainText(money('980'))
})

test('a refused policy springs back, and one that was off returns as it was; a fast bet and the standard stake hold after a reload', async ({
  page,
  backend,
  logIn,
}) => {
  const slip = slipSheet(page)
  backend.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES })
  await logIn()
  await slip.openLivePage()
  await slip.tab.click()
  await slip.button('Bet slip settings').click()

  const policy = slip.sheet.getByLabel('Accept odds changes')
  // The refusal is held so that the switch can be seen turned on before the answer arrives and
  // turns it off again.
  backend.addFault({ operation: 'doSavePriceChangePolicyV2', error: { errorCode: 'REFUSED' }, hold: true, times: 1 })
  await slip.sheet.getByText('Accept odds changes').click()
  await expect(policy).toBeChecked()
  await expect.poll(() => backend.heldCount()).toBe(1)
  backend.release()
  await expect(policy).not.toBeChecked()
  const onlyHigher = slip.sheet.getByLabel('Accept higher odds only')
  await slip.sheet.getByText('Accept odds changes').click()
  await expect(policy).toBeChecked()
  await expect(onlyHigher).not.toBeChecked()
  await slip.sheet.getByText('Accept higher odds only').click()
  // Both switches are on at this point. The first round turns the policy off and the inner switch
  // goes with it; the second turns it on and the inner one returns as it was. Leaving and
  // reopening the settings lets the next round start from what was kept.
  for (const isOn of [false, true]) {
    await slip.sheet.getByText('Accept odds changes').click()
    await expect(policy).toBeChecked({ checked: isOn })
    await expect(onlyHigher).toBeChecked({ checked: isOn })
    await slip.button('Back').click()
    await slip.button('Bet slip settings').click()
  }

  await slip.button('Fast bets').click()
  const amount = slip.sheet.getByRole('textbox', { name: 'Amount 1' })
  // Zero lies below the minimum and brings up the message, after which 7 is accepted.
  await amount.fill('0')
  await expect(slip.sheet).toContainText('The minimum is')
  await amount.fill('7')
  await amount.blur()
  await expect(slip.sheet.getByText('Saved')).toHaveCount(1)
  await slip.sheet.getByText('Use a standard stake').click()
  const standard = slip.sheet.getByRole('textbox', { name: 'Standard amount' })
  await standard.fill('41')
  await standard.blur()
  // The first mark is still shown, so a second save is recognised by the count going from 1 to 2.
  await expect(slip.sheet.getByText('Saved')).toHaveCount(2)
  // The field is not left before Escape closes the sheet, so this checks that a pending 42 is
  // saved and not dropped in favour of the 41 saved before.
  await standard.fill('42')
  await page.keyboard.press('Escape')
  await expect(slip.sheet).toHaveCount(0)
  await expect.poll(() => backend.inputsOf('saveBetSlipConfiguration').at(-1)).toMatchObject({ standardBetAmount: 42 })

  await page.reload()
  // After the reload the standard stake fills the field by itself, and the fast bet of 7 then
  // replaces it.
  await slip.fill(HARBOUR)
  await expect(slip.stake).toHaveValue('42')
  await slip.button(money('7')).click()
  await expect(slip.stake).toHaveValue('7')
})

test('a slip is shared by link, picture and code; the code loads it, and a wrong one is refused', async ({
  page,
  context,
  logIn,
}) => {
  // The test reads the clipboard back, which the browser refuses to a page without this
  // permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  // Without a share sheet, "Share" copies the link.
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'share'))
  const slip = slipSheet(page)
  await logIn()
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  await slip.button('Share').click()
  await expect(page.getByRole('img', { name: 'Picture of the bet' })).toBeVisible()
  const link = await page.getByRole('button', { name: /^Link/ }).innerText()
  await page.getByRole('main').getByRole('button', { name: 'Share', exact: true }).click()
  await expect(page.getByText('Link copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(link)

  const code = await page.getByRole('button', { name: /^Booking code/ }).innerText()
  // The wait is set up before the click, as the download could otherwise start unnoticed.
  const download = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Save picture' }).click()
  expect((await download).suggestedFilename()).toBe(`bet-${code}.png`)

  await page.goBack()
  // The slip is emptied first, so the two rows at the end can come only from the code.
  await slip.button('Clear all').click()
  await slip.button('Remove').click()
  await expect(slip.sheet).toHaveCount(0)
  await slip.tab.click()
  const field = slip.sheet.getByRole('textbox', { name: 'Booking code' })
  await field.fill('NOSUCH')
  await slip.button('Load').click()
  // The refusal has to be tied to the field as its description, so that a screen reader announces
  // it too.
  await expect(field).toHaveAccessibleDescription(/code/i)
  await field.fill(code)
  await field.press('Enter')
  await expect(slip.rows).toHaveCount(2)
})

test('a guest opens a shared link of which one market has closed', async ({ page, backend }) => {
  const slip = slipSheet(page)
  const code = backend.bookSlip({ selections: [SELECTIONS.liveHome, SELECTIONS.secondLiveHome] })
  // Closed after the booking, so the code still names two selections of which one can no longer be
  // bet on.
  backend.closeMarket(SELECTIONS.secondLiveHome)
  await openApp(page, `/betslip/${code}`)
  await expect(slip.sheet).toContainText('Some selections have expired')
  // The code has to leave the address once the slip is loaded.
  await expect(page).not.toHaveURL(/betslip/)
  await slip.button('Show the rest').click()
  // A list with one pattern also demands exactly one row, so the expired selection must be gone.
  await expect(slip.rows).toHaveText([new RegExp(HARBOUR)])
})
