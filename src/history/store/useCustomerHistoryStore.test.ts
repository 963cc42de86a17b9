/*
 * Runs the history store against the test backend and checks how lists are paged, cached, renewed
 * and cleared. `setUp` logs a customer in and returns the store together with the backend. Its
 * `hold` parks one answer, so that a test can leave a list or renew a bet while the request is
 * under way and then release it. The later tests cover opened items, cancelled withdrawals and the
 * change of customer.
 */
import { disposePinia } from 'pinia'
import { expect, onTestFinished, test } from 'vitest'
import { CustomerHistoryFilterType, HistoryFilter, TransactionGroup } from '@/api/enums/history'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { getSelectedHistoryItem } from '@/slip/core/analytics/betDetailsForLog'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'
import { DEFAULT_ORDER_FILTER } from './orderFilter'
import { useCustomerHistoryStore } from './useCustomerHistoryStore'

const LIST = 'getCustomerHistoryList'
const YEAR = { ...DEFAULT_ORDER_FILTER, dateType: CustomerHistoryFilterType.MONTH, dateRange: 12 }
const DEPOSITS = { ...YEAR, filter: HistoryFilter.ALL_DEPOSITS }
const betRequest = (id: number) => ({ id: String(id), group: TransactionGroup.BET })

async function setUp(customer = DEMO_CUSTOMER) {
  const { backend, pinia } = await setUpApp()
  // Stops the stores' effects, so that one test's watchers do not react during the next.
  onTestFinished(() => disposePinia(pinia))
  useMockedTheme()
  await feedBootAnswers()
  await logIn(customer)

  async function hold(operation: string, cause: () => unknown) {
    // Holds a single answer, so later requests for the same operation get through.
    backend.addFault({ operation, hold: true, times: 1 })
    // Not awaited, since it cannot finish before the release. The next line waits until the
    // backend really holds the request.
    void cause()
    await eventually(() => expect(backend.heldCount()).toBe(1))
  }
  return { backend, hold, history: useCustomerHistoryStore() }
}

test('pages are appended without the row that a new transaction pushed down, and the list ends', async () => {
  const { backend, history } = await setUp()
  expect(history.isInitialLoader).toBe(true)
  await history.updateCustomerHistory(YEAR)
  expect([history.historyItems.length, history.isLastPage]).toEqual([25, false])
  expect(history.historyItems.map(({ txTypeName }) => txTypeName)).toContain('Free bet of $\u00A05')

  backend.addTransaction()
  await history.loadMoreCustomerHistory()
  // The new transaction makes 32 and pushes the 25th row onto the second page. That page brings 7
  // rows, one of them already held, so the list grows by 6, from 25 to 31.
  expect(history.historyItems).toHaveLength(31)
  // The server counts 32 but the list holds 31, so one more page is asked for. It comes back
  // empty, and `toAnsweredEntry` then lowers the count to 31, which ends the list.
  await history.loadMoreCustomerHistory()
  expect(history.isLastPage).toBe(true)

  await history.updateCustomerHistory(DEPOSITS)
  const back = history.updateCustomerHistory(YEAR)
  // Read before the new answer is in. Leaving the list cut its 31 rows to the first 25, and these
  // fill the screen without the loader.
  expect([history.historyItems.length, history.isInitialLoader]).toEqual([25, false])
  await back
})

test('a failed page clears its mark and is asked for again', async () => {
  const { backend, history } = await setUp()
  await history.updateCustomerHistory(YEAR)
  backend.addFault({ operation: LIST, error: { errorCode: 'BUSY' }, times: 1 })
  await expect(history.loadMoreCustomerHistory()).rejects.toThrow()
  // The page has gone back to 0. Had it stayed at 1, the next call would ask for page 2 and leave
  // a gap.
  expect(history.currentFilterState).toMatchObject({ isLoading: false, hasFailed: true, page: 0 })

  await history.loadMoreCustomerHistory()
  expect(backend.inputsOf(LIST)).toMatchObject([{ page: 0 }, { page: 1 }, { page: 1 }])
  expect(history.isLastPage).toBe(true)
})

test.each(['foreground', 'background'])('a %s answer for a list that was left is dropped', async (kind) => {
  const { backend, history, hold } = await setUp()
  await history.updateCustomerHistory(YEAR)
  history.setIsCustomerHistoryListActive(true)
  const added = backend.placeBet({ selections: [SELECTIONS.liveHome] })
  // `useForceSyncStateAll()` returns the function that starts a sync, so both branches hand `hold`
  // something to call.
  await hold(LIST, kind === 'background' ? useForceSyncStateAll() : history.loadMoreCustomerHistory)

  const deposits = history.updateCustomerHistory(DEPOSITS)
  backend.release()
  await deposits
  // One more round trip gives the released answer time to be handled before the checks.
  await history.checkIfZeraDuroHistoryExists()
  expect(history.historyItems.map(({ txTypeKind }) => txTypeKind)).toEqual(Array(4).fill('Deposit'))
  // A dropped answer must not reach the item map either. The bet was placed after the first load,
  // so a background answer is what would have brought it in.
  expect(history.customerHistoryItems.size).toBe(26)
  expect(history.customerHistoryItems.has(`BET-${added}`)).toBe(false)
})

test('one background request renews all pages; unchanged rows keep their identity, and a null overwrites', async () => {
  const { backend, history } = await setUp()
  backend.placeBet({ selections: [SELECTIONS.liveHome] })
  await history.updateCustomerHistory(YEAR)
  await history.loadMoreCustomerHistory()
  const [bet, other] = history.historyItems
  // Kept to compare by reference: an answer with the same ids in the same order must leave this
  // very array in place.
  const entries = history.currentFilterState?.entries
  expect(bet?.cashoutAmount).toBe(9.5)

  backend.endEvent(EVENTS.live.id)
  history.setIsCustomerHistoryListActive(true)
  useForceSyncStateAll()()
  // The null must replace the 9.5 from before; a merge that skipped nulls would go on offering a
  // cash-out for a finished bet.
  await eventually(() => expect(history.historyItems[0]).toMatchObject({ cashoutAmount: null, credit: 14.2 }))
  // Two pages are loaded, so (1 + 1) * 25 = 50 rows are asked for at once.
  expect(backend.inputsOf(LIST).at(-1)).toMatchObject({ page: 0, rows: 50 })
  expect(history.historyItems[1]).toBe(other)
  expect(history.currentFilterState?.entries).toBe(entries)

  // Three ids are fewer than the list holds and fewer than the count of 40, so this background
  // answer is taken as cut short. The entries stay and just the count changes.
  history.updateHistoryCache({
    data: history.historyItems.slice(0, 3),
    filter: YEAR,
    entriesCount: 40,
    isBackgroundUpdate: true,
  })
  expect(history.currentFilterState).toMatchObject({ entries, entriesCount: 40 })
})

test('what is open is renewed as soon as the balance changes', async () => {
  const { backend, history } = await setUp()
  const bet = backend.placeBet({ selections: [SELECTIONS.liveHome] })
  const { loadData } = useCustomerBalanceUpdateStore()
  // Loads the balance as it stands after the stake, so that the load after the event's end brings
  // a different one.
  await loadData()
  await history.getAccountTransaction(betRequest(bet))

  backend.endEvent(EVENTS.live.id)
  await loadData()
  await eventually(() => expect(history.selectedHistoryItem?.credit).toBe(14.2))
})

test('only the latest item is opened; it is refreshed, told to the slip, and leaves the open bets when renewed', async () => {
  const { backend, history } = await setUp()
  const first = backend.placeBet({ selections: [SELECTIONS.prematchHome] })
  const second = backend.placeBet({ selections: [SELECTIONS.liveHome] })
  const abandoned = history.getAccountTransaction(betRequest(first))
  // Called while the first request is under way. Its promise still resolves, but the answer
  // selects nothing.
  history.invalidatePendingAccountTransaction()
  await abandoned
  expect(history.selectedHistoryItem).toBeNull()

  await history.getAccountTransaction(betRequest(second))
  // Read through the slip's own helper, which shows that the selection has reached the slip.
  expect(getSelectedHistoryItem()?.objectId).toBe(second)
  backend.scoreGoal(EVENTS.live.id)
  useForceSyncStateAll()()
  await eventually(() => expect(history.selectedHistoryItem?.liveStatus?.score).toBe('3:1'))

  await history.updateCustomerHistory({ ...YEAR, filter: HistoryFilter.PENDING_BETS })
  await history.updateHistoryListItem(betRequest(second))
  // The list was requested with PENDING_BETS, yet the selected filter reads ALL_BETS.
  expect(history.selectedHistoryFilter).toBe(HistoryFilter.ALL_BETS)
  // The second bet leaves the list on being renewed, although its event has merely had a goal.
  expect(history.historyItems.map(({ objectId }) => objectId)).toEqual([first])
})

test('a refresh that was under way does not bring a renewed bet back among the open ones', async () => {
  const { backend, history, hold } = await setUp()
  const bet = backend.placeBet({ selections: [SELECTIONS.liveHome] })
  await history.updateCustomerHistory({ ...YEAR, filter: HistoryFilter.PENDING_BETS })
  history.setIsCustomerHistoryListActive(true)
  // The refresh starts while the bet is open and is held, so its answer arrives after the bet has
  // been renewed.
  await hold(LIST, useForceSyncStateAll())
  backend.endEvent(EVENTS.live.id)
  await history.updateHistoryListItem(betRequest(bet))

  backend.release()
  await history.checkIfZeraDuroHistoryExists()
  expect(history.historyItems).toEqual([])
  // The bet is gone from the list but stays in the item map, where the late answer must not undo
  // the null.
  expect(history.customerHistoryItems.get(`BET-${bet}`)?.cashoutAmount).toBeNull()
})

test('a cancelled withdrawal returns its money once, and the requested amount follows', async () => {
  const { backend, history } = await setUp()
  const input = { paymentId: SEEDED.withdrawal, cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM }
  await history.doWithdrawalCancel(input)
  expect(useUserStore().profileData?.requestedWithdrawal).toBe(0)
  // As after an outcome that nobody knew.
  await history.doWithdrawalCancel(input)
  // Checked after both calls: a second payout would have raised the balance above 1150.
  expect(backend.balanceOf()).toBe(1150)
})

test('a cancellation stands although the profile data cannot be loaded after it', async () => {
  const { backend, history } = await setUp()
  backend.addFault({ operation: 'getUserProfileBonus', error: { errorCode: 'BUSY' } })
  // The await is part of the test: if the failed profile load made the cancellation reject, it
  // would stop here.
  await history.doWithdrawalCancel({
    paymentId: SEEDED.withdrawal,
    cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM,
  })
  expect(backend.balanceOf()).toBe(1150)
})

test("opening a shop order leaves the amount in its row's name", async () => {
  const { history } = await setUp()
  await history.updateCustomerHistory({ ...YEAR, filter: HistoryFilter.ZERADURO })
  await history.getAccountTransaction({ id: String(SEEDED.shopOrder), group: TransactionGroup.ZERADURO })
  // The amount follows a non-breaking space. Row and opened item must both have it, so the details
  // may not overwrite the row with a name that lacks the amount.
  const named = { txTypeName: 'Free bet of $\u00A05' }
  expect(history).toMatchObject({ historyItems: [named], selectedHistoryItem: named })
})

test('nothing of one customer is left for the next', async () => {
  const { history } = await setUp()
  const withdrawal = { id: String(SEEDED.withdrawal), group: TransactionGroup.PAYMENT }
  await history.updateCustomerHistory(YEAR)
  // Fills the list, the flag and the selected item first, so that the logout has something to
  // clear.
  await Promise.all([history.checkIfZeraDuroHistoryExists(), history.getAccountTransaction(withdrawal)])
  expect(history.isZeraDuroHistoryExists).toBe(true)

  await useUserStore().logout()
  expect(history).toMatchObject({
    historyItems: [],
    isInitialLoader: true,
    selectedCustomerHistoryItem: null,
    isZeraDuroHistoryExists: false,
  })
})

test('another customer’s item is not found', async () => {
  const { history } = await setUp(SECOND_CUSTOMER)
  // The same seeded id that opens without error for the demo customer in the test above.
  const withdrawal = { id: String(SEEDED.withdrawal), group: TransactionGroup.PAYMENT }
  await expect(history.getAccountTransaction(withdrawal)).rejects.toThrow('not found')
})
