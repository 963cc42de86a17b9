/*
 * Drives the slip's stores against a test backend and checks that money moves just as the customer
 * was told. In the first half a seeded customer makes random decisions: each bet or cash-out runs
 * under random troubles, is repeated until it succeeds, and is noted in a list that must equal the
 * backend's ledger at the end. In the second half the answer to a bet is lost, the slip goes
 * through some detour, and the same bet is placed again. The backend's count of bets then shows
 * whether the repeat was taken for the earlier attempt or for a new bet.
 */
import { IDBFactory } from 'fake-indexeddb'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { ApiError } from '@/api/errors/ApiError'
import { setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { openDomainDatabase } from '@/native/backup-domains/domainDatabase'
import { setInitialActiveOrigin } from '@/native/backup-domains/setInitialActiveOrigin'
import { BetCashoutMode, CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { BetSlipResultState, LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { OPEN_PLACEMENTS_STORAGE_KEY } from '@/slip/core/placing/useOpenPlacements'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import { SLIP_SNAPSHOT_STORAGE_KEY } from '@/slip/core/saved-slip/slipSnapshot'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { createRandom } from '@backend/line/random'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually, logIn, startSubscriptions } from '@testing/customerApp'
import { loseFirstOrigin, MONEY_TROUBLES, type MoneyMove } from '@testing/slip/moneyTroubles'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { sumAmounts } from './decimals'

const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
const { ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES } = PriceChangePolicy
const OPENING_BALANCE = 10_000
const DECISIONS = 50
/** More than the worst mix of troubles needs. */
const MOST_PRESSES = 12

/** A customer who keeps pressing until each bet or cash-out has gone through. All that varies comes from the seed. */
async function setUpCustomer(seed: number, policy: PriceChangePolicy) {
  // One generator serves every draw below, so a draw that is added, removed or moved changes all
  // later decisions of the same seed.
  const random = createRandom(seed)
  // A new factory gives each seed an empty database. It has to be in place before
  // openDomainDatabase runs.
  vi.stubGlobal('indexedDB', new IDBFactory())
  const bed = await setUpSlip({
    // The balance's polls, and the pause between two sockets.
    isLongWait: (delay) => delay > 500 && delay <= 5000,
    prepare(backend) {
      backend.setBalance(OPENING_BALANCE)
      // With the same stake for all singles, one typed amount counts for each of them. That is why
      // bet() later notes the full stake once per bet made.
      backend.patchCustomerData({ priceChangePolicy: policy, sameStakeForSingleByDefault: true })
    },
  })
  const { backend, graphqlClient, root, slip, placing } = bed
  const cashout = useCashoutStore()
  const finance = useCustomerFinanceStore()
  graphqlClient.setAccumTime(0)
  // The backup domains are on before the database is opened and the first origin is set, because
  // the run later loses that origin and must end on the second.
  setDomainBackupEnabled(true)
  await openDomainDatabase()
  await setInitialActiveOrigin()
  await startSubscriptions()
  // No decision is made until the backend has received a subscription's start frame.
  await eventually(() => expect(backend.receivedFrames('start')).not.toEqual([]))

  // Cuts a draw to two decimals and back to a number, so 12.3456 becomes 12.35 and amounts can be
  // compared exactly.
  const amountBetween = (low: number, high: number) => Number(random.between(low, high).toFixed(2))
  const met = new Set<string>()
  /** Every movement of money that the customer was told of. */
  const shown: { betId: number; amount: number }[] = []

  /** Gives the customer's way of pressing a button this time. */
  function causeTroubles(move: MoneyMove, isOriginLost: boolean) {
    // Shuffling before the slice keeps the chosen troubles distinct. The repeated 1 and 2 make one
    // or two troubles likelier than none or three.
    const troubles = random.shuffle(Object.entries(MONEY_TROUBLES)).slice(0, random.pick([0, 1, 1, 2, 2, 3]))
    for (const [name, cause] of troubles) {
      met.add(name)
      cause(backend, move)
    }
    if (isOriginLost) loseFirstOrigin(backend)
    const taps = random.pick([1, 1, 2])
    // Array.from calls press for each tap without waiting, so two taps overlap like a double tap.
    // allSettled swallows a rejected press, because the callers' loops judge by the store's state.
    // The number of taps is drawn once and holds for every retry of this move.
    return (press: () => Promise<void>) => Promise.allSettled(Array.from({ length: taps }, press))
  }

  /** Does what the slip asks for. Gives the odds that were on show at the last press that placed. */
  async function pressUntilPlaced(tap: (press: () => Promise<void>) => Promise<unknown>) {
    let agreedOdds: number[] = []
    // Only SUCCESS ends the loop. An error, a changed price or a press that merely accepts
    // something leads to another round, and the bound turns an endless retry into a failed test.
    for (let presses = 0; placing.resultState !== BetSlipResultState.SUCCESS; presses += 1) {
      expect(presses).toBeLessThan(MOST_PRESSES)
      if (placing.resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
      // In the mode for several singles, a price change that the policy does not cover is accepted
      // entry by entry. In other modes the list is empty and the main button is the only thing
      // pressed.
      for (const { id, matchedPriceChangePolicy } of slip.isMultiSinglesMode ? slip.combinedEntriesInfo : []) {
        if (!matchedPriceChangePolicy) await slip.acceptSinglePriceChanges(id)
      }
      // The odds are read before the tap, since the tap itself may bring new ones, and only when
      // the button is ready to place. A later ready press overwrites them: 3.10 on a failed press
      // gives way to 1.50 on the next.
      if (root.mainButtonMode === BetSlipMainButtonMode.READY_TO_PLACE_BET)
        agreedOdds = slip.slipEntries.map(({ odds }) => odds)
      await tap(root.handleMainButtonClick)
      await eventually(() => expect(root.isBusy).toBe(false))
    }
    return agreedOdds
  }

  async function bet(isOriginLost: boolean) {
    const selections = random
      .shuffle([liveHome, secondLiveHome, prematchHome, featuredHome])
      .slice(0, random.pick([1, 1, 2, 3]))
    // The length is tested first, so a lone selection is never bet as singles and uses up no draw.
    const areSingles = selections.length > 1 && random.chance(0.4)
    const stake = amountBetween(1, 50)
    for (const selection of selections) {
      // Prices start between 2 and 4, while worsen below draws from 1.2 to 1.9, so the first
      // worsening is sure to be a fall.
      backend.setPrice(selection, amountBetween(2, 4))
      await bed.tap(selection)
    }
    await eventually(() => expect(slip.isSyncInProgress).toBe(false))
    if (areSingles) await slip.selectBetMode(SlipTypeId.SINGLE)
    bed.stake.handleStakeInput(String(stake))

    // Counted before any press, so that the bets of this decision can be told from the older ones.
    const earlierBets = backend.betsOf().length
    // The troubles are set up only once the slip is filled and the stake typed, so the steps above
    // run without the ones drawn for this bet.
    const tap = causeTroubles(
      {
        operation: 'makeBatchSlip',
        delay: () => backend.delayAcceptance(5, 2),
        worsen: () => backend.setPrice(random.pick(selections), amountBetween(1.2, 1.9)),
      },
      isOriginLost,
    )
    const agreedOdds = await pressUntilPlaced(tap)

    // Reversing puts the oldest bets first, and the slice drops those from before. With 7 earlier
    // bets and 2 new ones, slice(7) leaves the 2 in the order in which the ledger is compared.
    const made = backend.betsOf().reverse().slice(earlierBets)
    const legs = made.flatMap(({ legs }) => legs)
    // Each selection must end up as a leg or as a rejected single: three singles with one rejected
    // give two legs. Outside singles nothing may be missing.
    const rejected = areSingles ? (placing.slipUnsettledSingles?.length ?? 0) : 0
    expect(made).toHaveLength(placing.totalBetsAccepted)
    expect(legs).toHaveLength(selections.length - rejected)
    if (made.length === 1) expect(placing.lastBetId).toBe(made[0]?.id)
    // A customer who allows all changes may get other odds than those on show, so that policy
    // skips the check. The lookup relies on the slip listing its entries in the order in which
    // they were tapped.
    for (const { runner, odds } of policy === ALLOW_CHANGES ? [] : legs) {
      expect(odds).toBe(agreedOdds[selections.findIndex((selection) => selection.runner === runner)])
    }
    shown.push(...made.map(({ id }) => ({ betId: id, amount: -stake })))
    root.handleDisplayAnimationEnd(false)
  }

  async function cashOut({ id: betId, stake }: { id: number; stake: number }, isOriginLost: boolean) {
    // The first offer is at least 20 and a worsened one at most 19, so a worsened offer is always
    // below the one first shown.
    backend.setCashOutOffer(betId, amountBetween(20, 40))
    await cashout.initCashout({ betId, stakeAmount: stake, gtmEventSource: CashoutGtmEventSource.SLIP })
    const tap = causeTroubles(
      {
        operation: 'doCashOut',
        delay: () => backend.delayCashOut(5, 2),
        worsen: () => backend.setCashOutOffer(betId, amountBetween(1, 19)),
      },
      isOriginLost,
    )
    let confirmed = 0
    for (let presses = 0; cashout.mode !== BetCashoutMode.SUCCESS; presses += 1) {
      expect(presses).toBeLessThan(MOST_PRESSES)
      // Read anew before each tap. If an offer of 30 falls to 12 and the next press succeeds, 12
      // is what the customer confirmed, and the price shown after success must still be 12.
      confirmed = cashout.coreComponentProps.price
      await tap(cashout.doCashout)
    }
    expect(cashout.coreComponentProps.price).toBe(confirmed)
    shown.push({ betId, amount: confirmed })
    cashout.resetState()
  }

  async function decide(isOriginLost: boolean) {
    // So that it is this decision which meets the dead origin, and not a late request of the last one.
    if (isOriginLost) await bed.roundTrip()
    // Only bets without a settlement can be cashed out. The first decision finds none and is
    // therefore a bet.
    const open = backend.betsOf().filter(({ settlement }) => !settlement)
    await (open.length > 0 && random.chance(0.35) ? cashOut(random.pick(open), isOriginLost) : bet(isOriginLost))
    await eventually(async () => {
      // While the balance on show lags behind the backend, the long waits are ended by hand, so
      // the next poll need not be waited for in real time.
      if (finance.balance !== backend.balanceOf()) await bed.endLongWaits()
      expect(finance.balance).toBe(backend.balanceOf())
    })
  }

  return {
    backend,
    graphqlClient,
    finance,
    met,
    shown,
    decide,
    originLostAt: Math.floor(random.between(10, DECISIONS - 10)),
  }
}

// A new seed or a smaller number of decisions must still meet each kind of trouble, or the check
// on met fails.
test.each([
  { seed: 1, policy: DENY_CHANGES },
  { seed: 2, policy: ALLOW_INCREASE },
  { seed: 3, policy: ALLOW_CHANGES },
  { seed: 4, policy: DENY_CHANGES },
])(
  'under random faults the ledger holds just what the customer was shown (seed $seed, $policy)',
  { timeout: 180_000 },
  async ({ seed, policy }) => {
    const failures = collectUnhandledFailures()
    const { backend, graphqlClient, finance, met, shown, decide, originLostAt } = await setUpCustomer(seed, policy)
    for (let decision = 0; decision < DECISIONS; decision += 1) await decide(decision === originLostAt)

    expect(backend.auditBets()).toEqual([])
    // The order counts too. A bet of 12.50 cashed out for 30 must read -12.5, then 30, so a
    // doubled bet, a lost cash-out or a swapped pair all fail.
    expect(backend.betLedgerOf().map(({ betId, amount }) => ({ betId, amount }))).toEqual(shown)
    expect(finance.balance).toBe(sumAmounts([OPENING_BALANCE, ...shown.map(({ amount }) => amount)]))
    // Requests are meant to fail here, so a stray ApiError is accepted. Any other unhandled
    // failure is not.
    expect(failures.filter((failure) => !(failure instanceof ApiError))).toEqual([])

    // Shows that the run really met each trouble, and did not pass because little went wrong.
    expect(met).toEqual(new Set(Object.keys(MONEY_TROUBLES)))
    expect(graphqlClient.getOrigin()).toBe(backend.origins.second)
  },
)

type Bed = Awaited<ReturnType<typeof setUpSlip>>

/**
 * The tick lets watchers react to the change of mode before settle waits for what they started.
 */
async function setFullScreen({ settle }: Bed, isOn: boolean) {
  const stream = useSlipStreamModeStore()
  if (isOn) stream.requestEnterStreamMode()
  else stream.requestLeaveStreamMode()
  await nextTick()
  await settle()
}

/** Ways in which a slip loses its stamp. Each leaves the first selection in a slip that is ready to be placed. */
const DETOURS: { name: string; isQuickBet?: boolean; take(bed: Bed, snapshotBefore: string): Promise<unknown> }[] = [
  { name: 'adding a selection', take: (bed) => bed.add(featuredHome) },
  { name: 'removing a selection', take: ({ slip }) => slip.removeBetClick(getSlipEntryId(prematchHome)) },
  {
    name: 'a reload after a quick bet',
    isQuickBet: true,
    take: (bed) => bed.reload().then(() => bed.add(liveHome)),
  },
  {
    name: 'leaving and re-entering full screen',
    isQuickBet: true,
    async take(bed) {
      await setFullScreen(bed, false)
      await setFullScreen(bed, true)
      await bed.add(liveHome)
    },
  },
  {
    name: 'a second tab that held the slip',
    // The tick lets a pending write of the snapshot land first, or it could replace the old one
    // put back here. That old snapshot was taken before the bet, so it knows nothing of the
    // attempt.
    async take(bed, snapshotBefore) {
      await nextTick()
      localStorage.setItem(SLIP_SNAPSHOT_STORAGE_KEY, snapshotBefore)
      await bed.reload()
    },
  },
  {
    name: 'a reload whose restore fails',
    // The fault covers only the reload. It is cleared before the selection is added again, so that
    // the slip can become ready to place.
    async take(bed) {
      bed.backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'TECH' } })
      await bed.reload()
      await bed.settle()
      bed.backend.clearFaults()
      await bed.add(liveHome)
    },
  },
  {
    name: 'a logout and a new slip',
    // logIn without an argument brings the same customer back, so the doubt about the first bet
    // must still hold.
    async take(bed) {
      await useUserStore().logout()
      bed.slip.removeBetEvents()
      await bed.roundTrip()
      await logIn()
      await bed.add(liveHome)
    },
  },
]

/** Places what the slip holds, with the stores of the present run. */
async function place({ settle }: Bed) {
  await settle()
  const placing = usePlaceBetStore()
  useStakeInputStore().handleStakeInput('10')
  await placing.placeBet()
  // Both values are copied out before the error is reset, so callers get the outcome of this
  // attempt and not the cleared state.
  const { resultState, mayBeEarlierAttempt } = placing
  if (resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
  return { resultState, mayBeEarlierAttempt }
}

async function loseAnswerOfBet(isQuickBet = false, prepare?: (backend: Bed['backend']) => void) {
  const bed = await setUpSlip({ prepare })
  if (isQuickBet) await setFullScreen(bed, true)
  await bed.add(...(isQuickBet ? [liveHome] : [liveHome, prematchHome]))
  // Taken before the bet is placed, for the detour that puts an outdated slip back.
  const snapshotBefore = localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY) ?? ''
  bed.backend.loseNextBetAnswer()
  expect((await place(bed)).resultState).toBe(BetSlipResultState.ERROR)
  return { bed, snapshotBefore }
}

const IN_DOUBT = { resultState: BetSlipResultState.SUCCESS, mayBeEarlierAttempt: true }
const NEW_BET = { resultState: BetSlipResultState.SUCCESS, mayBeEarlierAttempt: false }

test.each(DETOURS)('a bet whose answer was lost is not placed again after $name', async ({ isQuickBet, take }) => {
  const { bed, snapshotBefore } = await loseAnswerOfBet(isQuickBet)
  await take(bed, snapshotBefore)
  expect(await place(bed)).toEqual(IN_DOUBT)
  // One stake of 10 has left an opening 1000. A second bet would show as 2 and 980.
  expect([bed.backend.betsOf().length, bed.backend.balanceOf()]).toEqual([1, 990])

  // Leaving the result ends the doubt, so the same selections placed again are a bet of their own.
  usePlaceBetStore().handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
  expect(await place(bed)).toEqual(NEW_BET)
  expect(bed.backend.betsOf()).toHaveLength(2)
})

test('a bet on other selections is a new one, and leaves the first in doubt for ten minutes', async () => {
  const { bed } = await loseAnswerOfBet()
  async function placeOnly(selection: typeof liveHome) {
    bed.placing.resetSlipResultState()
    await bed.add(selection)
    return place(bed)
  }
  expect(await placeOnly(featuredHome)).toEqual(NEW_BET)
  bed.backend.loseNextBetAnswer()
  // The result state is left open, since the answer to this attempt is to be lost as well.
  expect(await placeOnly(liveHome)).toMatchObject({ mayBeEarlierAttempt: true })
  // The doubt is measured on the server's clock, so moving that clock is enough and no timer has
  // to run.
  ServerDate.setServerTime(ServerDate.now() + 10 * MINUTE_MS)
  expect(await placeOnly(liveHome)).toEqual(NEW_BET)
  // The first bet, the one on featuredHome and the one after ten minutes make three. The attempt
  // in between added none.
  expect(bed.backend.betsOf()).toHaveLength(3)
})

test('the next customer inherits neither the stamp nor the freebets', async () => {
  const { bed } = await loseAnswerOfBet(false, (backend) => backend.grantFreeBet())
  // Read before the logout, so that the stored snapshot can be searched for this login afterwards.
  const ada = useCustomerDataStore().login
  await useUserStore().logout()
  await bed.roundTrip()
  await logIn(SECOND_CUSTOMER)
  await nextTick()
  const stored = [SLIP_SNAPSHOT_STORAGE_KEY, OPEN_PLACEMENTS_STORAGE_KEY].map((key) => localStorage.getItem(key))
  // The snapshot may hold neither a freebet's id nor the first customer's login, and the list of
  // open placements must be gone altogether.
  expect(stored).toEqual([expect.not.stringMatching(`freeBetId|"${ada}"`), null])
  expect(await place(bed)).toEqual(NEW_BET)
})
