/*
 * Takes a bet slip through whole placements against a simulated backend, and compares what the
 * customer is shown with what the server has booked. A test builds a slip with a stake, arms
 * faults, delays or new prices for the requests to come, presses the main button and then reads
 * the result, the bets and the balance. The stamps of the requests tell repeats of one placement
 * from new ones. Waits that would be long are ended by hand, and spies on the clock, the storage
 * and the requests are undone after each test.
 */
import { CustomerConfig } from '@/api/enums/customer'
import { SlipDepositReturnErrorKind } from '@/slip/core/deposit/SlipDepositReturnErrorKind'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BetErrorCode, PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import type { BetResult } from '@/api/types/bets/placeBet'
import { isRecord } from '@/kernel/guards/guards'
import { HOUR_MS } from '@/kernel/time/durations'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { SLIP_SNAPSHOT_STORAGE_KEY } from '@/slip/core/saved-slip/slipSnapshot'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { CONNECTION_LOST_SNACKBAR_ID } from '@/stores/snackbars/snackbar'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useModuleTimersStore } from '@/stores/sync/useModuleTimersStore'
import type { Fault } from '@backend/core/faults'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import * as placeBetRequest from './placeBetRequest'
import { BetSlipResultState, LeaveSlipResultChoice } from './resultEnums'

const { INITIAL, PENDING, WAIT_FOR_RETRY, SUCCESS, ERROR } = BetSlipResultState
const { liveHome, liveOver, secondLiveHome, prematchHome } = SELECTIONS
/**
 * The backend's faults, holds and recorded inputs are all looked up by this operation name.
 */
const PLACE = 'makeBatchSlip'

// Without this, a clock that is an hour ahead or a storage that throws would reach into the next
// test.
afterEach(() => void vi.restoreAllMocks())

/** A slip with a stake of 10, ready to be placed. */
async function setUpBet(selections = [liveHome], prepare?: (backend: Backend) => void) {
  const bed = await setUpSlip({ prepare })
  const { backend } = bed
  await bed.add(...selections)
  bed.stake.handleStakeInput('10')
  // The press is that of the main button, so its effect depends on the slip: after a drop in the
  // odds it accepts the change and places nothing.
  return {
    ...bed,
    press: bed.root.handleMainButtonClick,
    // One entry for each placement request that reached the backend. Three requests with one
    // distinct stamp are one placement with two resends.
    stamps: () =>
      backend
        .inputsOf(PLACE)
        .filter(isRecord)
        .map(({ timestamp }) => timestamp),
    // The balance is checked beside the list, since a stake of 10 taken twice would leave 980 even
    // with one bet listed.
    expectOneBet() {
      expect([backend.betsOf().length, backend.balanceOf(), backend.auditBets()]).toEqual([1, 990, []])
    },
  }
}

function sleepForAnHour() {
  // Kept before the spy is set, as the mock builds on the real clock and would otherwise call
  // itself.
  const { now } = Date
  document.dispatchEvent(new Event('pause'))
  vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
}

/** Changes what the server says of the next placement. */
function spoilAnswer(spoil: (results: readonly BetResult[]) => readonly BetResult[]) {
  // The real function is kept so that the request still goes out and the server books the bet.
  // Only what the client reads is changed, and only once, so the next press gets a true answer.
  const { requestPlaceBet } = placeBetRequest
  vi.spyOn(placeBetRequest, 'requestPlaceBet').mockImplementationOnce(async (...input) => {
    const answer = await requestPlaceBet(...input)
    return { results: spoil(answer?.results ?? []) }
  })
}

/** The customer's Retry on a connection notice that the slip has not raised. */
function retryAnotherCall() {
  const snackbars = useSnackbarsStore()
  snackbars.attachHolder()
  // The promise is taken before the response is given, since that response is what settles it.
  const retry = snackbars.showConnectionError()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  return retry
}

describe('one decision makes at most one bet', () => {
  test('presses during a placement, its resends and its success place nothing more', async () => {
    const { placing, root, press, hold, release, backend, stamps, expectOneBet, resync } = await setUpBet()
    // Two requests go unaccepted and the third succeeds, which gives the three stamps counted
    // below.
    backend.delayAcceptance(5, 2)
    // The request is held while three calls compete, so they all meet a placement that is still
    // under way.
    await hold(PLACE, () => Promise.all([press(), press(), placing.placeBet()]))
    root.switchToMyBets()
    expect(placing.resultState).toBe(PENDING)
    void press()
    await release()
    await eventually(() => expect(placing.resultState).toBe(SUCCESS))
    await Promise.all([press(), placing.placeBet()])

    expect([stamps().length, new Set(stamps()).size]).toEqual([3, 1])
    expectOneBet()
    expect(placing.lastBetId).toBe(backend.betsOf()[0]?.id)
    // A placed slip neither syncs nor stays in the storage, so a reload cannot bring it back ready
    // for another press.
    expect([await resync(), localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY)]).toEqual([false, null])
    expect(usePendingBetsStore().pendingBetsCount).toBe(1)
  })

  test('a phone that slept while the prices were checked does not bet by itself when it wakes', async () => {
    const { placing, slip, press, backend } = await setUpBet()
    vi.spyOn(slip, 'needsPriceCheck').mockReturnValueOnce(true)
    // The check itself finds nothing wrong. Only the hour that passed during it may stop the bet,
    // and the customer has to press again.
    vi.spyOn(slip, 'checkPrices').mockImplementationOnce(async () => {
      sleepForAnHour()
      return true
    })
    await press()
    expect([placing.resultState, backend.betsOf()]).toEqual([INITIAL, []])
    await press()
    expect(placing.resultState).toBe(SUCCESS)
  })

  test('nor does one that slept while the server was accepting the bet', async () => {
    const { placing, press, backend, endLongWaits } = await setUpBet()
    backend.delayAcceptance(200)
    const placement = press()
    await eventually(() => expect(placing.resultState).toBe(WAIT_FOR_RETRY))
    // The phone sleeps while the client waits to send again. A resend an hour later would make a
    // bet that the customer no longer expects, so the placement ends as unanswered with nothing
    // booked.
    sleepForAnHour()
    await placement
    await endLongWaits()
    expect([placing.resultState, placing.isUnanswered, backend.betsOf()]).toEqual([ERROR, true, []])
  })

  test('the retry of another call may not reload the page under a placement', async () => {
    const { press, hold, release } = await setUpBet()
    await hold(PLACE, press)
    // Another call's notice shares the Retry button, and a reload at this moment would cut off the
    // placement before its answer is read.
    expect(await retryAnotherCall()).toEqual({ mayReload: false })
    await release()
  })

  // In each case the backend carries out the request and only the answer is spoilt. The bet is
  // therefore booked while the client sees an error, and the next press has to go out under the
  // same stamp.
  test.each<[string, Fault]>([
    ['a 502', { status: 502, isHandled: true }],
    ['an answer that is no JSON', { status: 200, body: '{"cut', isHandled: true }],
    ['an answer without the result', { status: 200, body: '{}', isHandled: true }],
    ['a broken connection', { drop: 'after' }],
    [
      'a result that does not say whether the bet was accepted',
      { rewrite: (answer) => JSON.parse(JSON.stringify(answer).replace('"accepted":true', '"accepted":null')) },
    ],
  ])('a press after %s repeats the accepted bet', async (_name, fault) => {
    const { placing, press, backend, stamps, expectOneBet } = await setUpBet()
    // With no limit on its times the fault also meets the client's own repeats, so the error lasts
    // until the faults are cleared.
    backend.addFault({ operation: PLACE, ...fault })
    await press()
    expect(placing.resultState).toBe(ERROR)
    backend.clearFaults()
    placing.resetResultErrorState()
    await press()
    expect([placing.resultState, new Set(stamps()).size]).toEqual([SUCCESS, 1])
    expectOneBet()
  })

  test('a press after an answer with no results repeats the accepted bet', async () => {
    const { placing, press, expectOneBet } = await setUpBet()
    spoilAnswer(() => [])
    await press()
    expect(placing.resultState).toBe(ERROR)
    // This press comes straight from the error, without dismissing it first, and must still reuse
    // the stamp.
    await press()
    expect(placing.resultState).toBe(SUCCESS)
    expectOneBet()
  })

  test('a logout leaves no placed slip behind', async () => {
    const { press, selected } = await setUpBet()
    await press()
    useAuthStore().setLoggedIn(false)
    // The slip reacts to the logout through watchers, which need a tick.
    await nextTick()
    expect([selected(), localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY)]).toEqual([[], null])
  })

  // Doubt depends on all stakes sent under the stamp, not just the last. With 25 and then 10, the
  // final request equals the first, yet the one between differed, so the terms are no longer kept
  // and the result stays in doubt.
  test.each([
    { stakes: ['10'], isInDoubt: false },
    { stakes: ['25'], isInDoubt: true },
    { stakes: ['25', '10'], isInDoubt: true },
  ])('stakes of $stakes after a lost answer leave the result in doubt: $isInDoubt', async ({ stakes, isInDoubt }) => {
    const { placing, stake, press, backend, expectOneBet } = await setUpBet()
    // One failure for each stake listed covers the first press and all but the last of the loop.
    // For 25 and 10, the presses at 10 and 25 fail and the second one at 10 succeeds.
    backend.addFault({ operation: PLACE, times: stakes.length, status: 502, isHandled: true })
    await press()
    for (const amount of stakes) {
      stake.handleStakeInput(amount)
      await press()
    }
    expect(placing).toMatchObject({
      resultState: SUCCESS,
      mayBeEarlierAttempt: isInDoubt,
      isSameBetAgain: !isInDoubt,
    })
    // Even a repeat at 25 gets the first bet back: the server books nothing more and the balance
    // shows the original stake of 10.
    expectOneBet()

    placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
    await press()
    expect(placing).toMatchObject({ resultState: SUCCESS, mayBeEarlierAttempt: false, isSameBetAgain: false })
    expect(backend.betsOf()).toHaveLength(2)
  })

  test('the stamp of an open placement survives a refused repeat and a reload', async () => {
    const { press, backend, reload, settle, expectOneBet } = await setUpBet()
    backend.loseNextBetAnswer()
    await press()
    // Refusing a repeat says nothing about the first attempt, which the server did accept.
    // Dropping the stamp here would make the next press a second bet.
    backend.addFault({ operation: PLACE, times: 1, error: { errorCode: 'SERVICE_SUSPENDED' } })
    await press()
    const { root, placing } = await reload()
    await settle()
    await root.handleMainButtonClick()
    expect(placing).toMatchObject({ resultState: SUCCESS, isSameBetAgain: true, mayBeEarlierAttempt: false })
    expectOneBet()
  })

  test("the stamp survives when the client's own repeat of a lost request is refused", async () => {
    const { placing, press, hold, backend, expectOneBet } = await setUpBet()
    backend.addFault({ operation: PLACE, times: 1, drop: 'after' })
    await hold(PLACE, press)
    // Added while the first request is held, so that the refusal falls on the client's own repeat.
    // The first request has its own fault, which drops the line after the bet was booked.
    backend.addFault({ operation: PLACE, times: 1, error: { errorCode: 'SERVICE_SUSPENDED' } })
    backend.release()
    await eventually(() => expect(placing.resultState).toBe(ERROR))
    await press()
    expect(placing.resultState).toBe(SUCCESS)
    expectOneBet()
  })

  test('the stamp survives an adding that fails and is cancelled', async () => {
    const { slip, press, tap, warnings, backend, expectOneBet } = await setUpBet()
    backend.loseNextBetAnswer()
    await press()
    backend.addFault({ operation: 'getBatchSlipInfo', status: 502 })
    await tap(prematchHome)
    await eventually(() => expect(warnings).toHaveLength(1))
    // The failed adding leaves the slip as it was when the answer was lost, so the stamp still
    // belongs to its contents.
    slip.cancelSlipAdding()
    await press()
    expectOneBet()
  })

  test('the stamp survives a reload of a slip that the server keeps', async () => {
    const { press, backend, resync, reload, settle, expectOneBet } = await setUpBet([liveHome], (it) =>
      it.patchSiteConfig({ slip: { forgottenCouponEnabled: true } }),
    )
    backend.loseNextBetAnswer()
    await press()
    // The slip is synced before the reload, so that the copy kept by the server is up to date when
    // the slip comes back.
    await resync()
    const { root, placing } = await reload()
    await settle()
    await root.handleMainButtonClick()
    expect(placing.resultState).toBe(SUCCESS)
    expectOneBet()
  })

  test('a refusal and a success both end the placement, so the next one is new', async () => {
    const { placing, slip, press, backend, stamps } = await setUpBet()
    backend.addFault({ operation: PLACE, times: 1, error: { errorCode: 'SERVICE_SUSPENDED', message: 'Closed' } })
    await press()
    // A first attempt that is refused has certainly made no bet, unlike a refused repeat after a
    // lost answer, so its stamp is dropped.
    expect([placing.placeBetErrorText, slip.lastBetTimeStamp]).toEqual(['Closed', null])
    await press()
    placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
    await press()
    // The refusal, the first success and the bet after leaving the result each had a stamp of
    // their own, and two of the three were booked.
    expect([new Set(stamps()).size, backend.betsOf().length]).toEqual([3, 2])
  })

  test('a logout ends the resends', async () => {
    const { placing, press, hold, release, backend, stamps } = await setUpBet()
    // Enough delays for several resends. The logout comes while the first request is held, so a
    // count of one proves that none followed.
    backend.delayAcceptance(1, 5)
    await hold(PLACE, press)
    useAuthStore().setLoggedIn(false)
    await release()
    expect([placing.resultState, stamps().length]).toEqual([INITIAL, 1])
  })

  test('an expired session reaches the caller', async () => {
    const { press, backend } = await setUpBet()
    backend.addFault({ operation: PLACE, error: { errorCode: 'ACCESS_DENIED' } })
    // The press rejects instead of showing an error result, so the caller can deal with the lost
    // session.
    await expect(press()).rejects.toBeInstanceOf(GqlApiSessionExpiredError)
  })
})

describe("the result is the server's", () => {
  test('a bet stands when its report fails', async () => {
    const { placing, press, log, expectOneBet } = await setUpBet()
    // The result lacks a part that the report needs, while its acceptance is left intact. The
    // failure may reach the log but not the customer.
    spoilAnswer((results) => results.map((result) => ({ ...result, betTransfer: null })))
    await press()
    expect(placing.resultState).toBe(SUCCESS)
    expect(log.join()).toContain('Unable to report the result of a bet')
    expectOneBet()
  })

  test('until the new bet is listed, the open bets count as loading', async () => {
    const { press, hold, release } = await setUpBet()
    const pendingBets = usePendingBetsStore()
    // Waiting for the first load makes sure that the later false was caused by the new bet and not
    // by the start.
    await eventually(() => expect(pendingBets.isLoaded).toBe(true))
    await hold('getPendingBets', press)
    expect(pendingBets.isLoaded).toBe(false)
    await release()
    await eventually(() => expect(pendingBets).toMatchObject({ isLoaded: true, myBets: { length: 1 } }))
  })

  test('a line that drops after the acceptance raises no connection notice over it', async () => {
    // The batch is lost with all its other refreshes.
    collectUnhandledFailures()
    const { placing, press, backend } = await setUpBet()
    const pendingBets = usePendingBetsStore()
    await eventually(() => expect(pendingBets.isLoaded).toBe(true))
    // Stands in for the notice that would ask the customer to retry. It must not be called, as a
    // connection error over a successful result would cast doubt on the bet.
    const notice = vi.fn(() => Promise.reject(new Error('Closed')))
    useGraphqlClient()?.setConnectionErrorResolver(notice)
    backend.addFault({ operation: 'getPendingBets', drop: 'before' })
    await press()
    // The failure is awaited first, for only then does the absence of a notice mean anything.
    await eventually(() => expect(pendingBets.hasLoadFailed).toBe(true))
    expect([placing.resultState, notice.mock.calls]).toEqual([SUCCESS, []])
  })

  test('a full storage stops no bet', async () => {
    const { placing, press, log, expectOneBet } = await setUpBet()
    // Set after the slip has been built, so that only the writes of the placement fail.
    vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
      throw new Error('QuotaExceededError')
    })
    await press()
    expect(placing.resultState).toBe(SUCCESS)
    expect(log.join()).toContain('unable to save the value')
    expectOneBet()
  })

  test('a withheld result is read on the second check when the first one fails', async () => {
    const { placing, press, backend, endLongWaits, expectOneBet } = await setUpBet()
    backend.withholdNextBetResult()
    backend.addFault({ operation: 'getLastBetResult', times: 1, error: { errorCode: 'TECH' } })
    await press()
    await endLongWaits()
    // The first check has failed, but the bet may stand, so the state is still pending and this
    // press must send nothing. The second check then finds the result.
    await press()
    expect(placing.resultState).toBe(PENDING)
    await endLongWaits()
    expect(placing.resultState).toBe(SUCCESS)
    expectOneBet()
  })

  test.each([
    { other: 'that was shown before', selection: liveHome, isShown: true },
    { other: 'on another event', selection: secondLiveHome, isShown: false },
  ])('the last result of a bet $other does not pass for that of the placement', async ({ selection, isShown }) => {
    // The slip starts with a bet that succeeds. Its result later plays the part of the server's
    // last one, while the placement on liveHome is never accepted.
    const { placing, press, add, stake, endLongWaits, backend } = await setUpBet([selection])
    const answers = vi.spyOn(placeBetRequest, 'requestPlaceBet')
    await press()
    const earlier = await answers.mock.results[0]?.value
    placing.resetSlipResultState()
    await add(liveHome)
    stake.handleStakeInput('10')

    // An unknown bet id leaves the other event as the only ground for turning the result down. In
    // the other case the id is kept, and the selection matches, so having been shown before has to
    // be enough.
    if (!isShown) earlier.results[0].betId = 999
    vi.spyOn(placeBetRequest, 'requestLastBetResult').mockResolvedValue(earlier)
    // With no time to wait, the first answer without acceptance already leads to the check of the
    // last result.
    useModuleTimersStore().setModuleTimeouts({ 'max-place-bet-await-timeout': 0 })
    backend.delayAcceptance(1, 100)
    await press()
    await endLongWaits()
    expect(placing).toMatchObject({ resultState: ERROR, isUnanswered: true })
  })

  test.each([{ checkFails: false }, { checkFails: true }])(
    'acceptance that outlasts the time-out ends in an error and an empty slip (failed check: $checkFails)',
    async ({ checkFails }) => {
      const { placing, press, backend, endLongWaits, selected } = await setUpBet()
      useModuleTimersStore().setModuleTimeouts({ 'max-place-bet-await-timeout': 0 })
      backend.delayAcceptance(1, 100)
      if (checkFails) backend.addFault({ operation: 'getLastBetResult', error: { errorCode: 'TECH' } })
      await press()
      expect(placing.resultState).toBe(WAIT_FOR_RETRY)
      await endLongWaits()
      // Whether the check fails or finds nothing, the outcome is the same, and the slip is emptied
      // so that another press cannot send it again.
      expect([placing.resultState, placing.isUnanswered, selected()]).toEqual([ERROR, true, []])
      expect(placing.placeBetErrorText).toMatch(/^Something went wrong/)
    },
  )

  test('an empty answer leaves the outcome open, with a slip that goes on syncing and keeps the stamp', async () => {
    const { placing, slip, press, resync } = await setUpBet()
    vi.spyOn(placeBetRequest, 'requestPlaceBet').mockResolvedValue(null)
    await press()
    expect(placing).toMatchObject({ resultState: ERROR, isUnanswered: true })
    // Unlike after the time-out, the slip stays. It keeps its stamp, so a later press repeats this
    // placement and does not start a new one.
    expect([await resync(), slip.lastBetTimeStamp]).toEqual([true, expect.any(Number)])
  })

  test('an expired freebet returns to a coupon that goes on syncing', async () => {
    const { placing, press, backend, resync, warnings } = await setUpBet([prematchHome], (it) => it.grantFreeBet())
    useFreebetStore().activateFreebetMode()
    backend.rejectSelection(prematchHome, { errorCode: BetErrorCode.FREEBET_EXPIRED, errorMessage: 'Too late' })
    await press()
    expect(warnings).toEqual([{ type: 'freebet_expired', message: 'Too late' }])
    // The result returns to the initial state and not to an error, so the customer lands in a
    // coupon that can still be changed.
    expect([placing.resultState, await resync()]).toEqual([INITIAL, true])
  })

  test('odds that drop on the way come back to the coupon, and a double tap on "accept" places nothing', async () => {
    const { root, press, backend, expectOneBet } = await setUpBet()
    backend.setPrice(liveHome, 1.3)
    await press()
    expect(root).toMatchObject({
      mainButtonMode: 'must_accept_changes',
      summaryWarningMessage: 'The odds have changed',
    })
    // Both presses start while the button means "accept". The second must not take effect as a
    // placement once the first has accepted the odds, so a bet needs a further press.
    await Promise.all([press(), press()])
    await eventually(() => expect(root.mainButtonMode).toBe('ready_to_place_bet'))
    expect(backend.betsOf()).toEqual([])
    await press()
    expectOneBet()
  })

  // Each cause is tried twice, as an ordinary placement and as one after a deposit. The limit has
  // no kind of its own there, because neither the market nor the line has changed.
  test.each<{ name: string; cause(backend: Backend): void; expected: object; afterDeposit: string | null }>([
    {
      name: 'a closed market',
      cause: (backend) => backend.closeMarket(liveOver),
      expected: { placeBetErrorText: 'Some of your selections are no longer available' },
      afterDeposit: SlipDepositReturnErrorKind.CLOSED_LINE,
    },
    {
      name: 'a moved total',
      cause: (backend) => backend.replaceTotal(liveOver, 4.5),
      expected: { isTotalHandicapReplacedInResult: true },
      afterDeposit: SlipDepositReturnErrorKind.TOTALS_CHANGED,
    },
    {
      name: "the customer's limit",
      cause: (backend) => backend.rejectSelection(liveOver, { errorCode: BetErrorCode.LIMIT_EXCEEDED }),
      expected: { limitsExceeded: true, placeBetErrorText: 'This bet was not accepted' },
      afterDeposit: null,
    },
  ])('$name gives the error result', async ({ cause, expected, afterDeposit }) => {
    const { placing, slip, backend } = await setUpBet([liveOver])
    // Kept before the cause strikes, so that the second round can start from the same slip as the
    // first.
    const { batchedSlipInfo, betsInfo } = slip
    cause(backend)
    await placing.placeBet()
    expect(placing).toMatchObject({ resultState: ERROR, isDepositReturnError: false, ...expected })
    expect(dataLayerEntries('betSubmitError')).toMatchObject([{ value: '10', bet_count: 1 }])

    placing.resetResultErrorState()
    if (!batchedSlipInfo) throw new Error('The slip is empty')
    // Entries that have come since are kept, and for the others the saved state wins. The cause is
    // then applied afresh.
    slip.setBetsInfo({ ...slip.betsInfo, ...betsInfo })
    slip.applyBatchedSlipInfoUpdate({ updatedSlipInfo: batchedSlipInfo })
    cause(backend)
    await placing.placeBet(undefined, { depositReturnPlaceBet: true })
    expect(placing).toMatchObject({ resultState: ERROR, depositReturnErrorKind: afterDeposit })
  })
})

describe('several singles', () => {
  // Three singles of which the server refuses the middle one, so the default outcome is two
  // accepted out of three.
  async function setUpSingles(prepare?: (backend: Backend) => void) {
    const bed = await setUpBet([liveOver, prematchHome, secondLiveHome], prepare)
    await bed.slip.selectBetMode(SlipTypeId.SINGLE)
    bed.backend.rejectSelection(prematchHome)
    return bed
  }

  test('two of three are a success, and keeping the rejected leaves that one', async () => {
    const { placing, press, selected, resync, backend } = await setUpSingles()
    await press()
    // One acceptance is enough for a success. There is no single bet id to show, as two bets were
    // made.
    expect(placing).toMatchObject({
      resultState: SUCCESS,
      totalBetsAccepted: 2,
      totalEntriesInSlip: 3,
      lastBetId: null,
      missingBets: [{ label: 'Valmora', value: 'This bet was not accepted' }],
    })
    expect(placing.lastPlacedSingleEntries).toMatchObject([liveOver, secondLiveHome])
    expect([dataLayerEntries('betSubmit').length, dataLayerEntries('betSubmitError').length]).toEqual([2, 1])

    placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_UNACCEPTED)
    await nextTick()
    expect([selected(), await resync()]).toEqual([idsOf(prematchHome), true])
    await press()
    // The two accepted at first and the kept one, which goes through on this press, make three.
    expect(backend.betsOf()).toHaveLength(3)
  })

  test.each([
    { errorCode: BetErrorCode.LIMIT_EXCEEDED, limitsExceeded: true, isSelfExcluded: false },
    { errorCode: BetErrorCode.SELF_EXCLUDED, limitsExceeded: false, isSelfExcluded: true },
  ])('what keeps the customer from betting is told above them all: $errorCode', async ({ errorCode, ...flags }) => {
    const { slip, placing, press, backend } = await setUpBet([liveOver, prematchHome])
    await slip.selectBetMode(SlipTypeId.SINGLE)
    // The plain refusal comes first on purpose: the reason that concerns the customer has to win
    // although it belongs to the second selection.
    backend.rejectSelection(liveOver)
    backend.rejectSelection(prematchHome, { errorCode, errorMessage: 'Not for you' })
    await press()
    expect(placing).toMatchObject({ resultState: ERROR, placeBetErrorText: 'Not for you', ...flags })
    placing.resetResultErrorState()
    expect(placing).toMatchObject({ limitsExceeded: false, isSelfExcluded: false })
  })

  test('one whose market is paused is told of, and can be kept', async () => {
    const { slip, placing, press, selected, resync, backend } = await setUpBet([liveOver, prematchHome, secondLiveHome])
    await slip.selectBetMode(SlipTypeId.SINGLE)
    backend.suspendMarket(prematchHome)
    // The slip has to learn of the pause before the press. The paused single still counts in the
    // total of three and is listed with its reason.
    await resync()
    await press()
    expect(placing).toMatchObject({
      totalBetsAccepted: 2,
      totalEntriesInSlip: 3,
      missingBets: [{ label: 'Valmora', value: 'Paused' }],
    })
    placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_UNACCEPTED)
    expect(selected()).toEqual(idsOf(prematchHome))
  })

  test('one that was left at 0 counts neither as accepted nor as refused', async () => {
    // With a shared stake the single could not be left at 0 by itself, so each one gets its own
    // here.
    const { placing, press } = await setUpSingles((it) => it.patchCustomerData({ sameStakeForSingleByDefault: false }))
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '' })
    await press()
    // Without a stake the single is not part of the placement, so the total is two and not three,
    // even though the backend was set to refuse it.
    expect(placing).toMatchObject({ totalBetsAccepted: 2, totalEntriesInSlip: 2 })
  })

  test('an accepted one that comes without its record does not count as rejected', async () => {
    const { placing, press } = await setUpSingles()
    // The first bet keeps its acceptance but loses its record. Counting must go by the acceptance,
    // or this bet would be offered again as rejected.
    spoilAnswer(([first, ...others]) => (first ? [{ ...first, slipInfo: null }, ...others] : []))
    await press()
    expect(placing).toMatchObject({ totalBetsAccepted: 2, slipUnsettledSingles: idsOf(prematchHome) })
  })

  test('neither a market that stays closed nor another odds format touches a placed slip', async () => {
    const { placing, press, hold, release, resync, endLongWaits, selected, backend } = await setUpSingles()
    backend.closeMarket(secondLiveHome)
    await resync()
    // Counted after the last wanted sync, so that an equal number at the end proves that the
    // placed slip asked for nothing more.
    const syncs = backend.inputsOf('getBatchSlipInfo').length
    await hold(PLACE, press)
    await Promise.all([endLongWaits(), release()])
    // A change of the odds format is a reason to fetch the slip again, which must not happen once
    // it has been placed.
    useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
    await resync()
    expect([placing.resultState, localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY)]).toEqual([SUCCESS, null])
    expect(backend.inputsOf('getBatchSlipInfo')).toHaveLength(syncs)

    placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_UNACCEPTED)
    await nextTick()
    // What was not accepted is kept for either reason: prematchHome was refused by the server and
    // secondLiveHome was closed before the press.
    expect(selected()).toEqual(idsOf(prematchHome, secondLiveHome))
  })

  test('a total that was taken on another line does not count as rejected', async () => {
    const allowed = PriceChangePolicy.ALLOW_CHANGES
    const { placing, press, backend } = await setUpSingles((it) =>
      it.patchCustomerData({ priceChangePolicy: allowed, totalHandicapPriceChangePolicy: allowed }),
    )
    // The policy lets the bet through on the new line, so what comes back no longer matches the
    // entry that was sent. It must still be counted as accepted.
    backend.replaceTotal(liveOver, 4.5)
    await press()
    expect(placing).toMatchObject({ totalBetsAccepted: 2, slipUnsettledSingles: idsOf(prematchHome) })
  })

  // The state depends on how many were sent: one with new odds leads back to the coupon, while two
  // give an error result. The new odds must be visible in both cases.
  test.each([
    { sent: [secondLiveHome], resultState: INITIAL },
    { sent: [liveOver, secondLiveHome], resultState: ERROR },
  ])(
    'the new odds of $sent.length show at once, beside one that was left out before',
    async ({ sent, ...expected }) => {
      const { slip, placing, press, resync, selected, backend } = await setUpBet([prematchHome, ...sent])
      await slip.selectBetMode(SlipTypeId.SINGLE)
      backend.setPrice(prematchHome, 1.5)
      // The slip learns of this change first, and as nobody accepts it, prematchHome is left out
      // of the press that follows.
      await resync()
      for (const selection of sent) backend.setPrice(selection, 1.3)
      await press()
      expect(placing).toMatchObject(expected)
      // No sync is running, so the odds below must have come from the answer to the placement.
      expect(slip.isSyncInProgress).toBe(false)
      const odds = slip.allFlatEvents.map(({ id, odd, needToAcceptChanges }) => [id, odd, needToAcceptChanges])
      // The first entry shows the 1.50 from the earlier sync, the sent ones show 1.30, and each
      // still waits to be accepted.
      expect(odds).toEqual(selected().map((id, index) => [id, index === 0 ? '1.50' : '1.30', true]))

      // Accepting the one and removing the others settles every change, so no warning may be left
      // over.
      await slip.acceptSinglePriceChanges(idsOf(prematchHome)[0] ?? '')
      await slip.removeMultipleBets(idsOf(...sent))
      expect(slip.warningMessage).toBe('')
    },
  )

  test('after a deposit, a rejected one makes the result an error', async () => {
    const { placing } = await setUpSingles()
    // The same two out of three that count as a success on an ordinary press are an error here,
    // though the number of accepted bets is still told.
    await placing.placeBet(undefined, { depositReturnPlaceBet: true })
    expect(placing).toMatchObject({
      resultState: ERROR,
      depositReturnErrorKind: 'MULTI_UNACCEPTED',
      totalBetsAccepted: 2,
    })
  })
})
