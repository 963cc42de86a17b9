/*
 * Runs the pending-bets store against a test backend and checks what a customer would see: the
 * rows, paging, refreshing, failures, logout and cash-out. Each test places its bets first and
 * logs in afterwards, which makes the store load by itself. Requests are counted at the backend to
 * prove that loads are shared and that no needless ones are sent. Intervals are faked for every
 * test and moved by hand; the last one switches to faked timeouts and a faked clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { App } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { BetCashoutMode } from '@/slip/core/cash-out/cashoutTypes'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useMyBetsView } from './useMyBetsView'
import { usePendingBetsStore } from './usePendingBetsStore'

const { liveHome, secondLiveHome, prematchHome, outright } = SELECTIONS
let app: App
let backend: Backend

/**
 * Gives the bet ids in the order of placing, so the newest is last, the opposite of the list.
 */
const placeSingles = (count: number) =>
  Array.from({ length: count }, () => backend.placeBet({ selections: [liveHome] }))
const pagesAsked = () => backend.inputsOf('getPendingBets')
/**
 * As long as the default refresh interval, so one call brings one refresh due.
 */
const tick = () => vi.advanceTimersByTime(10 * MINUTE_MS)

async function logInAndLoad() {
  // The store is created before the login, and nothing here calls its load, so the wait below also
  // shows that logging in starts it.
  const store = usePendingBetsStore()
  await logIn()
  await eventually(() => expect(store.isLoaded).toBe(true))
  return store
}

beforeEach(async () => {
  ;({ app, backend } = await setUpApp())
  await feedBootAnswers()
  useUserStore()
  // Timeouts are left real, so waiting for answers works as usual while the refresh stands still
  // until `tick`.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
})

test('each kind of bet gets its row', async () => {
  const three = [liveHome, secondLiveHome, prematchHome]
  // Placed in the reverse of the expected rows, because the list starts with the newest bet.
  backend.placeBet({ selections: three, slipType: '0_2/3' })
  backend.placeBet({ selections: three })
  backend.placeBet({ selections: [outright], freeBetId: backend.grantFreeBet() })
  backend.placeBet({ selections: [liveHome], stake: 12.5 })
  const store = await logInAndLoad()

  // Matching an array also compares its length, so a missing or an extra row fails too.
  await eventually(() =>
    expect(store.myBets).toMatchObject([
      {
        betType: 'SINGLE',
        competitors: ['Harbour City', 'Aldwick Rovers'],
        eventName: undefined,
        marketName: backend.betsOf()[0]?.legs[0]?.marketName,
        odd: '1.42',
        stake: '$\u00A012.50',
        cashOutAvailable: true,
        isFreeBet: false,
        eventDate: expect.stringMatching(/^\d\d\.\d\d\.\d{4}\s\d\d:\d\d$/),
      },
      {
        competitors: undefined,
        eventName: 'Premier Division',
        marketName: 'Winner',
        cashOutAvailable: false,
        isFreeBet: true,
      },
      { betType: 'EXPRESS', eventName: 'Accumulator', marketName: '', itemsQuantity: 3 },
      { betType: 'SYSTEM', eventName: 'System', runnerName: '2 of 3' },
    ]),
  )
})

test('pages load one at a time, and a bet placed in between repeats no row', async () => {
  const ids = placeSingles(40).reverse()
  const store = await logInAndLoad()
  await Promise.all([store.loadMorePendingBets(), store.loadMorePendingBets()])
  // Two calls at the same moment share one request. With pages of 15, the login asked from 0 and
  // both calls together from 15, which leaves 30 rows loaded.
  expect(pagesAsked()).toMatchObject([0, 15].map((from) => ({ from, count: 15 })))

  // The new bet pushes all others down by one on the server. The last loaded row moves from index
  // 29 to 30, so a next page counted from the 30 rows held would bring it a second time.
  placeSingles(1)
  await store.loadMorePendingBets()
  expect(store.myBets.map(({ id }) => id)).toEqual(ids)
  // The new bet heads the list, which a refresh shows, and is no further page.
  expect(store).toMatchObject({ pendingBetsCount: 41, hasMorePendingBets: false })
})

test('one timer refreshes the first page, or the whole list while it is shown', async () => {
  placeSingles(40)
  const store = await logInAndLoad()
  await Promise.all([store.loadPendingBets(), store.loadPendingBets()])
  await store.loadMorePendingBets()
  // Taken after all the loads above, so that only the refreshes are counted below.
  const askedBefore = pagesAsked().length

  for (const [tab, count] of [[TopLevelTabs.MY_BETS, 30] as const, [TopLevelTabs.SLIP, 15] as const]) {
    // A fresh bet in each round makes the refresh visible, as its id must come to the top. On the
    // bets tab all 30 loaded rows are renewed; on the other tab the list shrinks to the first 15.
    const [newest] = placeSingles(1)
    useSlipViewSettingsStore().selectTopTab(tab)
    tick()
    await eventually(() => expect(store.myBets[0]?.id).toBe(newest))
    expect(store.myBets).toHaveLength(count)
  }
  // One request per round, even for 30 rows. A second timer, or a request for each page, would
  // push the count higher.
  expect(pagesAsked()).toHaveLength(askedBefore + 2)
})

test('without bets nothing is refreshed', async () => {
  await logInAndLoad()
  tick()
  // Another load is awaited to give an unwanted refresh time to reach the backend. The one request
  // expected below is that of the login.
  await useUserStore().loadUserBonusData()
  expect(pagesAsked()).toHaveLength(1)
})

test('a failed load ends its loader and keeps the list', async () => {
  placeSingles(20)
  const store = await logInAndLoad()
  backend.addFault({ operation: 'getPendingBets', error: { errorCode: 'BROKEN' } })
  // The same step that a retry in the view takes, so the load has to raise the flag again although
  // it fails.
  store.setIsLoaded(false)
  await expect(store.loadPendingBets()).rejects.toThrow('BROKEN')
  await expect(store.loadMorePendingBets()).rejects.toThrow('BROKEN')
  // The 15 rows from before are still there to show, so the failure is not reported as a failed
  // list.
  expect(store).toMatchObject({ isLoaded: true, isLoadingMore: false, hasLoadFailed: false, myBets: { length: 15 } })
})

test('a list that was empty before a failed load no longer passes for empty', async () => {
  const store = await logInAndLoad()
  expect(store).toMatchObject({ hasLoadFailed: false, myBets: [] })
  placeSingles(1)
  backend.addFault({ operation: 'getPendingBets', error: { errorCode: 'BROKEN' }, times: 1 })
  // This call has to resolve, as a rejection would end the test. The failure shows only in
  // `hasLoadFailed`, which tells an unknown list from an empty one.
  await store.loadPendingBets()
  expect(store.hasLoadFailed).toBe(true)
  await store.loadPendingBets()
  expect(store).toMatchObject({ hasLoadFailed: false, myBets: { length: 1 } })
})

test('answers that arrive after a logout are dropped', async () => {
  placeSingles(20)
  const store = await logInAndLoad()
  backend.addFault({ operation: 'getPendingBets', hold: true })
  // Not awaited yet, because the answers are held back. The logout must fall between a request and
  // its answer, hence the wait for a held request.
  const loads = [store.loadPendingBets(), store.loadMorePendingBets()]
  await eventually(() => expect(backend.heldCount()).toBeGreaterThan(0))
  useAuthStore().setLoggedIn(false)
  backend.release()
  // Both loads must still finish without an error, or their callers would wait or fail after the
  // logout.
  await Promise.all(loads)
  expect(store).toMatchObject({ myBets: [], pendingBetsCount: 0, isLoaded: false, isLoadingMore: false })
})

test('a sold bet leaves the list; a failed sale only loses its button', async () => {
  const [sold, failed] = placeSingles(2)
  const store = await logInAndLoad()
  store.updatePendingBetsOnCashout({ betId: sold, result: BetCashoutMode.SUCCESS })
  store.updatePendingBetsOnCashout({ betId: failed, result: BetCashoutMode.ERROR })
  // No reload is involved: the sold bet lowers the count from 2 to 1, while the other row stays
  // with its cash-out switched off.
  expect(store).toMatchObject({ pendingBetsCount: 1, myBets: [{ id: failed, cashOutAvailable: false }] })
})

test('another odds format loads the list again', async () => {
  placeSingles(1)
  const store = await logInAndLoad()
  useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
  // Decimal odds of 1.42 win 0.42 for each 1 staked, and 100 / 0.42 is about 238, so the American
  // form is -238.
  await eventually(() => expect(store.myBets).toMatchObject([{ odd: '-238' }]))
})

test.each([
  {
    cause: 'the balance has moved',
    wait: 5 * SECOND_MS,
    start: () => useCustomerFinanceStore().setBalance(1100, 9e15),
  },
  { cause: 'the list is on show', wait: 10 * SECOND_MS, start: () => mountKeptAlive(useMyBetsView) },
])('a bet that was settled meanwhile leaves the list while $cause', async ({ wait, start }) => {
  // The view resolves routes while it is set up, so the router must be there before `start` mounts
  // it.
  await setUpRouter(app)
  placeSingles(1)
  const store = await logInAndLoad()
  expect(store.myBets).toHaveLength(1)
  backend.endEvent(liveHome.event)
  // Done only now, as the login and first load above rely on real timeouts. From here on the
  // waiting time is moved by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  start()
  // One second more than the wait, so 6 or 11 seconds, to be past the moment when the refresh is
  // due.
  await vi.advanceTimersByTimeAsync(wait + SECOND_MS)
  await eventually(() => expect(store).toMatchObject({ myBets: [], pendingBetsCount: 0 }))
})
