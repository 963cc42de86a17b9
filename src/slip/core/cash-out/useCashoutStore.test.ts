/*
 * Runs the cash-out store against a test back end whose offers, delays, faults and held answers
 * each test steers. The setup places a bet of 100, logs in and opens the panel, so one offer has
 * already been asked for when a test body starts, and request counts include it. Refreshes happen
 * only when a test moves the faked interval clock. Results are read from the store, from the
 * inputs that reached the back end and from its ledger, which is audited after each test.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { CashOutStatus } from '@/api/enums/bets'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { doCashOut } from '@/api/operations/bets/bet'
import { HOUR_MS } from '@/kernel/time/durations'
import { provideSelectedHistoryItem } from '@/slip/core/analytics/betDetailsForLog'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import type { Fault } from '@backend/core/faults'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { BetCashoutMode, CashoutGtmEventSource } from './cashoutTypes'
import { CASHOUT_REFRESH_MS, useCashoutStore } from './useCashoutStore'

const { DEFAULT, PENDING, SUCCESS, ERROR } = BetCashoutMode
const { liveHome, prematchHome } = SELECTIONS
let backend: Backend
let cashout: ReturnType<typeof useCashoutStore>
let betId: number

const open = (id = betId) =>
  cashout.initCashout({ betId: id, gtmEventSource: CashoutGtmEventSource.SLIP, stakeAmount: 100 })
/**
 * Only sets the refresh off. Its answer arrives later, so expectations about it have to wait with
 * `eventually` or `release`.
 */
const tick = () => vi.advanceTimersByTime(CASHOUT_REFRESH_MS)
/**
 * One entry for each request, repeats included, so the length also tells how often the sale was
 * asked for.
 */
const amountsSent = () => backend.inputsOf('doCashOut').map((input) => Reflect.get(Object(input), 'cashoutAmount'))
const payouts = () => backend.betLedgerOf().flatMap(({ kind, amount }) => (kind === 'payout' ? amount : []))

/** Lets the back end answer the next call of an operation, but keeps that answer back until `release`. */
async function holdAnswer<Result>(operation: string, cause: () => Result): Promise<{ held: Result }> {
  backend.addFault({ operation, hold: true, times: 1 })
  const held = cause()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // Wrapped in an object because an async function waits for a promise it returns. Returned bare,
  // `held` would block this call until the release that can only come after it.
  return { held }
}

/** One further round trip, by which time the released answers have arrived. */
async function release() {
  backend.release()
  await useUserStore().loadUserBonusData()
}

beforeEach(async () => {
  ;({ backend } = await setUpApp())
  // A fresh array, so that the report tests find only the entries of their own run.
  vi.stubGlobal('dataLayer', [])
  betId = backend.placeBet({ selections: [liveHome], stake: 100 })
  await logIn()
  // Only intervals are faked; `setTimeout` and `Date` stay real, so waits that rest on them go on.
  // This has to come before `open`, since an interval started earlier would run on the real clock
  // and `tick` would not move it.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  cashout = useCashoutStore()
  await eventually(() => expect(usePendingBetsStore().isLoaded).toBe(true))
  await open()
})

afterEach(() => expect(backend.auditBets()).toEqual([]))

describe('the offer', () => {
  test('follows the price, fails while the market rests, and recovers', async () => {
    expect(cashout.coreComponentProps).toMatchObject({ isLoaded: true, mode: DEFAULT, price: 95, stakeAmount: 100 })
    backend.suspendMarket(liveHome)
    tick()
    await eventually(() => expect(cashout).toMatchObject({ mode: ERROR, cashoutAvailable: false }))
    expect(cashout.errorMessage).toContain('not available')

    backend.suspendMarket(liveHome, false)
    // The bet was placed at 1.42, so twice the price halves the offer from 95 to 47.5.
    backend.setPrice(liveHome, 2.84)
    tick()
    await eventually(() => expect(cashout.coreComponentProps).toMatchObject({ mode: DEFAULT, price: 47.5 }))
  })

  test('that the caller brings is neither asked for nor refreshed', async () => {
    const data = { amount: 80, status: CashOutStatus.ERROR, msg: 'No' }
    await cashout.initCashout({ betId, gtmEventSource: CashoutGtmEventSource.HISTORY_LIST, stakeAmount: 100, data })
    tick()
    await release()
    expect(cashout.coreComponentProps).toMatchObject({ isLoaded: true, price: 80, mode: ERROR, errorMessage: 'No' })
    // The one request is that of the setup; neither the second `initCashout` nor the tick has
    // added another.
    expect(backend.inputsOf('getCashoutOffer')).toHaveLength(1)
  })

  test('is dropped, and starts no refresh, when the panel was closed meanwhile', async () => {
    const { held } = await holdAnswer('getCashoutOffer', open)
    cashout.resetState()
    backend.release()
    await held
    tick()
    await release()
    expect(cashout.coreComponentProps).toMatchObject({ isLoaded: false, price: 0 })
    // The setup's request and the held one. A third would mean that the late answer had started
    // the refresh of a closed panel.
    expect(backend.inputsOf('getCashoutOffer')).toHaveLength(2)
  })

  test('of one bet is never shown for another', async () => {
    const { held } = await holdAnswer('getCashoutOffer', open)
    await open(backend.placeBet({ selections: [prematchHome], stake: 20 }))
    backend.release()
    await held
    // The second bet has a stake of 20, and 95 % of that is 19. A price of 95 would be the late
    // answer for the first bet.
    expect(cashout.coreComponentProps.price).toBe(19)
  })

  test('passes on only the first of several failed refreshes', async () => {
    const failures = collectUnhandledFailures()
    // Without `times` the fault stays, so both refreshes of the loop fail. Counting starts at 2
    // because the setup has already asked once.
    backend.addFault({ operation: 'getCashoutOffer', error: { errorCode: 'BROKEN' } })
    for (const asked of [2, 3]) {
      tick()
      await eventually(() => expect(backend.inputsOf('getCashoutOffer')).toHaveLength(asked))
      // Nothing is held here. The call serves for its round trip, which lets one failure arrive
      // before the next tick.
      await release()
    }
    expect(failures).toHaveLength(1)
  })

  test('ends with an expired session, which is passed on', async () => {
    // The listener has to be in place before the sessions close, because the error surfaces as a
    // rejection that nobody handles.
    const passedOn = new Promise((resolve) => process.once('unhandledRejection', resolve))
    // Set to true first, so that the false expected below proves a reset and not just the initial
    // value.
    cashout.setSlipCashoutState(true)
    backend.closeSessions()
    tick()
    expect(await passedOn).toBeInstanceOf(GqlApiSessionExpiredError)
    expect(cashout).toMatchObject({ currentBetId: null, slipCashoutInProgress: false })
  })
})

describe('cashing out', () => {
  test('waits as told and pays once, however often it is confirmed', async () => {
    backend.delayCashOut(5, 2)
    const presses = [cashout.doCashout(), cashout.doCashout()]
    // Read before anything is awaited, so the mode has to change within the press itself.
    expect(cashout.mode).toBe(PENDING)
    await Promise.all(presses)
    await cashout.doCashout()

    expect(cashout.mode).toBe(SUCCESS)
    // Two answers that say to wait and the one that sells make three requests. The second press
    // and the one after the sale add none.
    expect(amountsSent()).toEqual([95, 95, 95])
    // The payout of 95 is in the balance once; a second one would make it 1090.
    expect(backend.balanceOf()).toBe(995)
  })

  test('sends the confirmed amount again, whatever offer arrives during the wait', async () => {
    backend.setCashOutOffer(betId, 60)
    // This refresh carries the offer of 60 and is kept back, so that it arrives in the middle of
    // the wait. The back end then returns to 95, or the confirmation would be answered with a
    // changed amount at once.
    await holdAnswer('getCashoutOffer', tick)
    backend.setCashOutOffer(betId, 95)
    // The back end goes on saying "wait", so the confirmation cannot end before the test changes
    // the offer.
    backend.delayCashOut(5, Number.MAX_SAFE_INTEGER)
    const confirmation = cashout.doCashout()
    await eventually(() => expect(amountsSent()).not.toEqual([]))
    await release()
    expect(cashout.coreComponentProps).toMatchObject({ mode: PENDING, price: 95 })

    cashout.applyUpdate({ amount: 60 })
    // This ends the wait: the next request still names 95, no longer matches the offer and is
    // turned down, so nothing is paid. How many requests went out depends on timing, which is why
    // only the distinct amounts are compared.
    backend.setCashOutOffer(betId, 60)
    await confirmation
    expect(new Set(amountsSent())).toEqual(new Set([95]))
    expect(payouts()).toEqual([])
  })

  test('a phone that slept during the wait sells nothing by itself, and offers the sale anew', async () => {
    backend.delayCashOut(500)
    const confirmation = cashout.doCashout()
    await eventually(() => expect(amountsSent()).toEqual([95]))
    await release()
    // Taken before the spy is installed; a mock that called `Date.now` would call itself without
    // end.
    const { now } = Date
    // Only the clock's reading jumps by an hour, while the running timers keep their pace. The
    // store can notice the sleep by comparing times.
    vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
    await confirmation
    expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
    expect([amountsSent(), payouts()]).toEqual([[95], []])
    await cashout.doCashout()
    expect(payouts()).toEqual([95])
  })

  test('a changed amount needs a new confirmation, and is kept fresh meanwhile', async () => {
    backend.setCashOutOffer(betId, 70)
    await cashout.doCashout()
    expect(cashout.coreComponentProps).toMatchObject({ mode: DEFAULT, isPriceChanged: true, price: 70 })
    expect(payouts()).toEqual([])

    // The offer moves once more before the second confirmation. A payout of 72 instead of 70 shows
    // that the refresh went on and that the newest price was sent.
    backend.setCashOutOffer(betId, 72)
    tick()
    await eventually(() => expect(cashout.coreComponentProps.price).toBe(72))
    await cashout.doCashout()
    expect(cashout.coreComponentProps).toMatchObject({ mode: SUCCESS, isPriceChanged: false })
    expect(payouts()).toEqual([72])
  })

  test('a wait sells nothing after the panel has moved on to another bet', async () => {
    backend.delayCashOut(5)
    // The held answer tells the store to wait and ask again. By the time it arrives the panel
    // shows another bet, so the single 95 below means that no repeat followed.
    const { held } = await holdAnswer('doCashOut', cashout.doCashout)
    const opening = open(backend.placeBet({ selections: [prematchHome], stake: 100 }))
    backend.release()
    await Promise.all([held, opening])
    expect(amountsSent()).toEqual([95])
    expect(cashout.mode).toBe(DEFAULT)
  })

  test('a sale that ends after the panel was closed takes the bet off the list', async () => {
    const { held } = await holdAnswer('doCashOut', cashout.doCashout)
    cashout.resetState()
    backend.release()
    await held
    // The closed panel stays as it was reset, without a success, while the list of pending bets
    // still learns of the sale.
    expect(cashout.mode).toBe(DEFAULT)
    await eventually(() => expect(usePendingBetsStore().myBets).toEqual([]))
  })

  test('after a failed request the offer is kept fresh again', async () => {
    backend.addFault({ operation: 'doCashOut', status: 502, times: 1 })
    await cashout.doCashout()
    expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
    backend.setCashOutOffer(betId, 70)
    tick()
    await eventually(() => expect(cashout.coreComponentProps).toMatchObject({ mode: DEFAULT, price: 70 }))
    // An offer of 0 counts as no offer, so the panel shows an error and not a price of 0.
    backend.setCashOutOffer(betId, 0)
    tick()
    await eventually(() => expect(cashout.mode).toBe(ERROR))
  })

  test.each<[string, Fault]>([
    ['is lost', { drop: 'after' }],
    ['is unreadable', { body: '{}', isHandled: true }],
    [
      'does not name the outcome',
      { rewrite: (answer) => JSON.parse(JSON.stringify(answer).replace('"DONE"', 'null')) },
    ],
  ])('a sale whose answer %s is looked up', async (_kind, fault) => {
    // The sale itself is carried out and only its answer is spoilt. `readVerdict` rejects both the
    // empty object and the missing reason, so the success has to come from the bet's history.
    backend.addFault({ operation: 'doCashOut', ...fault })
    await cashout.doCashout()
    expect(cashout).toMatchObject({ mode: SUCCESS, coreComponentProps: { price: 95 } })
  })

  test.each<[string, Fault[]]>([
    ['confirmed', []],
    ['refused', [{ operation: 'doCashOut', error: { errorCode: 'CLOSED' } }]],
  ])('a bet that was sold elsewhere shows what it brought there, also when its sale is %s', async (_answer, faults) => {
    backend.setCashOutOffer(betId, 70)
    // Sold through the client directly, past the store, whose panel still shows 95. The faults are
    // added afterwards, or they would hit this sale instead of the store's.
    await doCashOut(useGraphqlClient(), { options: { betId, cashoutAmount: 70 } })
    for (const fault of faults) backend.addFault(fault)
    await cashout.doCashout()
    expect(cashout).toMatchObject({ mode: SUCCESS, coreComponentProps: { price: 70 } })
  })

  test('while nobody can tell whether the bet is sold, the panel says neither, and goes on asking', async () => {
    backend.addFault({ operation: 'doCashOut', drop: 'after' })
    // Two failures cover the lookup after the confirmation and the one on the first tick. The
    // lookup on the second tick succeeds, which settles the sale and removes the dialog.
    backend.addFault({ operation: 'getCustomerHistoryItem', error: { errorCode: 'BROKEN' }, times: 2 })
    await cashout.doCashout()
    expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
    expect(cashout.coreComponentProps.isLoaded).toBe(false)
    tick()
    await eventually(() => expect(backend.inputsOf('getCustomerHistoryItem')).toHaveLength(2))
    await release()
    expect(cashout.mode).toBe(DEFAULT)
    tick()
    await eventually(() => expect(cashout.mode).toBe(SUCCESS))
    expect([payouts(), useDialogsStore().currentDialog]).toEqual([[95], undefined])
  })

  test('a refusal after the panel was closed is told', async () => {
    backend.setCashOutOffer(betId, 70)
    // The offer is already 70 while the panel confirms 95, so the held answer is a refusal. With
    // the panel closed, a dialog is the place left to tell it.
    const { held } = await holdAnswer('doCashOut', cashout.doCashout)
    cashout.resetState()
    backend.release()
    await held
    expect(useDialogsStore().currentDialog?.dialog.id).toBe('cashout-not-done')
  })

  test("a refusal shows the server's message and ends the refresh", async () => {
    backend.closeMarket(liveHome)
    await cashout.doCashout()
    tick()
    await release()
    expect(cashout).toMatchObject({ mode: ERROR, errorMessage: expect.stringContaining('not available') })
    expect(backend.inputsOf('getCashoutOffer')).toHaveLength(1)
  })

  test('nothing is sent before there is an amount to confirm', async () => {
    // Not awaited on purpose: the reopened panel has no offer yet when the sale is confirmed.
    const opening = open()
    await Promise.all([cashout.doCashout(), opening])
    expect(amountsSent()).toEqual([])
  })
})

describe('reports', () => {
  test('tell of the click, a changed amount and the sale', async () => {
    // Has to come first, because it fetches the details that the error and success reports below
    // rely on.
    await cashout.logCashoutButtonClicked()
    backend.setCashOutOffer(betId, 70)
    // The first confirmation sends 95 and is reported as AMOUNT_CHANGED; the second accepts 70,
    // the value in the success report.
    await cashout.doCashout()
    await cashout.doCashout()

    const items = [{ event_id: '1001', bet_line: 'LIVE', bet_count: 1 }]
    const bet = { bet_id: String(betId), bet_type: 'single', bet_total_odd: '1.42' }
    expect(dataLayerEntries('betCashoutPrice')).toMatchObject([{ ...bet, event_label: 'Bet slip modal', items }])
    expect(dataLayerEntries('betCashoutError')).toMatchObject([{ error_code: 'AMOUNT_CHANGED', event_id: '1001' }])
    expect(dataLayerEntries('betCashoutSuccess')).toMatchObject([{ ...bet, value: '70', items }])
  })

  test('use the details that the history has open, without a request', async () => {
    // `detailsOf` prefers the selected history item, so its event id 7 reaches the report and no
    // details are requested.
    provideSelectedHistoryItem(() => ({ betEventId: '7' }))
    await cashout.logCashoutButtonClicked()
    expect(dataLayerEntries('betCashoutPrice')).toMatchObject([{ items: [{ event_id: '7' }] }])
    expect(backend.inputsOf('getMinimalCustomerHistoryItemForLog')).toEqual([])
  })
})
