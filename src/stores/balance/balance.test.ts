/*
 * Drives the balance, deposit and currency stores in a whole app against a simulated backend, and
 * checks what reaches the stores, the server and analytics. Each test calls setUp, changes
 * something at the backend or in a store, and then looks at the result. Socket events and requests
 * take their time, so many checks wait with eventually. Two tests hold an answer back and release
 * it later, which lets them choose the order in which answers arrive.
 */
import { expect, test, vi } from 'vitest'
import { PriceChangePolicy } from '@/api/enums/bets'
import type { DepositMetric } from '@/api/types/finance/balance'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, spyOnStoreAnalytics, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useBetSlipDepositMarker } from './betSlipDeposit'
import { useCustomerBalanceUpdateStore } from './useCustomerBalanceUpdateStore'
import { useCustomerFinanceStore } from './useCustomerFinanceStore'

/**
 * The stores are created before the subscriptions start, because the update store registers its
 * balance subscription, polling included, while it is being created.
 */
async function setUp(session?: true) {
  const { backend } = await setUpApp({ session })
  const stores = { finance: useCustomerFinanceStore(), updates: useCustomerBalanceUpdateStore() }
  await startSubscriptions()
  return { backend, ...stores }
}

const deposit = (paymentId: number, firstDeposit = false): DepositMetric => ({
  paymentId,
  firstDeposit,
  status: 'OK',
  paymentSystemId: 'VISA',
  systemAmount: 20,
})

test('only a newer balance counts, and it is low below the limit of its currency', async () => {
  const { backend, finance } = await setUp()
  backend.patchSiteConfig({ payments: { lowBalanceAmounts: [{ currency: 'USD', value: 100 }] } })
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()

  // The timestamps decide here. 100 comes with 5; 90 also has 5, and an equal timestamp is not
  // newer; 70 has 4, which is older. So 100 stays, and it is not low, since the limit of 100 has
  // to be above the balance.
  finance.setBalance(100, 5)
  finance.setBalance(90, 5)
  finance.setBalance(70, 4)
  expect(finance).toMatchObject({ formattedBalance: '100.00', isLowBalance: false })
  // 6 is newer than 5, so 80 is taken, and with 100 above 80 the balance is low.
  finance.setBalance(80, 6)
  expect(finance).toMatchObject({ balance: 80, isLowBalance: true })
})

test('the socket moves the balances, and the next customer inherits none of them', async () => {
  const { backend, finance, updates } = await setUp()
  await logIn()
  // Until the start frame has arrived the server knows of no subscription, and a change would be
  // fetched by a load instead of being sent as an event.
  await eventually(() => expect(backend.receivedFrames('start')).toHaveLength(1))

  backend.patchWallet({ cashbackBalance: 7 })
  backend.addFault({ operation: 'getBalance', hold: true, times: 1 })
  backend.setBalance(640)
  // The balance is already 640 while the getBalance answer is still held, so the amount came with
  // the event. The held request is the load that follows an event of the main wallet.
  await eventually(() => expect([finance.balance, backend.heldCount()]).toEqual([640, 1]))
  backend.release()
  // The event had only the main amount. The cashback of 7 arrives with the released answer.
  await eventually(() => expect(updates.cashbackFromPolling).toBe(7))
  backend.publish('onBalanceChange', { walletTypeId: 'CBC', availableBalance: 12, date: 9 })
  await eventually(() => expect(updates.cbcBalanceFromPolling).toEqual({ balance: 12, lastModifiedAt: 9 }))
  finance.setTotalAvailableForWithdraw(600)

  // This load starts before the session is lost and ends after it. Its answer must not refill what
  // the logout has emptied.
  const lateLoad = updates.loadData()
  useAuthStore().forgotSession()
  await lateLoad
  expect(finance).toMatchObject({ balance: 0, totalAvailableForWithdraw: 0 })
  expect([updates.cashbackFromPolling, updates.cbcBalanceFromPolling.balance]).toEqual([0, 0])
  await eventually(() => expect(backend.sockets()).toEqual([]))

  // The next customer's balance is taken on its own merits, because the logout has also set the
  // last timestamp back to 0.
  await logIn(SECOND_CUSTOMER)
  expect(finance.balance).toBe(250)
})

test('an answer that a newer one has overtaken changes no wallet, and one without a currency leaves it alone', async () => {
  const { backend, updates } = await setUp(true)
  useAuthStore().setLoggedIn(true)
  backend.patchWallet({ cashbackBalance: 3 })
  // The first load is held, so that the second can start later and still finish first.
  backend.addFault({ operation: 'getBalance', hold: true, times: 1 })
  const late = updates.loadData()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.patchWallet({ cashbackBalance: 7 })
  // Until something has been changed, a second load would share the first one's answer.
  await useCustomerDataStore().savePriceChangePolicy({ priceChangePolicy: PriceChangePolicy.ALLOW_CHANGES })
  await updates.loadData()
  // The older answer arrives now, after the newer one has brought 7. The overtaking guard drops
  // it, so the cashback does not go back to 3.
  backend.release()
  await late
  expect(updates.cashbackFromPolling).toBe(7)

  const currencyStore = useCurrencyStore()
  currencyStore.setCurrency('EUR')
  // An answer may lack a currency, and then the last known one stays.
  currencyStore.setCurrency(null)
  expect(currencyStore.currency).toBe('EUR')
})

test('without a socket the balance follows by polling', async () => {
  const { backend, finance } = await setUp(true)
  backend.refuseSockets(true)
  backend.setBalance(333)
  // The clock is replaced before the login, so that the polling timer starts on the fake one. Only
  // the listed functions are faked; other timers go on in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  useAuthStore().setLoggedIn(true)
  // The polling period is 5000 ms. At 4999 nothing may have been asked yet; 500 ms later, at 5499,
  // the first poll is due.
  await vi.advanceTimersByTimeAsync(4999)
  expect(backend.inputsOf('getBalance')).toEqual([])
  await vi.advanceTimersByTimeAsync(500)
  await eventually(() => expect(finance.balance).toBe(333))
})

test('each deposit is reported once, when the customer is known', async () => {
  const { backend, updates } = await setUp(true)
  const analytics = spyOnStoreAnalytics()
  useAuthStore().setLoggedIn(true)
  // The marker holds the id in lower case and without "dep", so it matches the VISA of the
  // deposits below.
  useBetSlipDepositMarker().pendingPaymentSystemId = 'visa'
  backend.patchWallet({ depositMetrics: [deposit(1), deposit(2), deposit(3, true)] })
  await updates.loadData()
  // The deposits have arrived, but the customer's data has not, so the reports are still waiting.
  expect(analytics.pushDL).not.toHaveBeenCalled()

  await useUserStore().loadUserData()
  // This load brings the same three deposits again. Their ids keep them from being reported twice.
  await updates.loadData()
  // The reporting code is imported on demand, so the calls are there only after that import has
  // finished.
  await vi.dynamicImportSettled()
  // Deposit 1 uses up the slip marker, which leaves Standard for deposit 2 although it has the
  // same payment system.
  expect(analytics.pushDL.mock.calls).toMatchObject([
    ['makeDeposit', { transaction_id: '1', made_from: 'Slip', system_id: 'visa', customer_id: '1000001' }],
    ['makeDeposit', { transaction_id: '2', made_from: 'Standard' }],
    ['firstDeposit', { transaction_id: '3', amount: 20, currency: 'USD' }],
  ])
  expect(analytics.trackDeposit).toHaveBeenCalledTimes(3)
  // The last two pushes belong to deposit 3. The one for new users is made for a first deposit
  // only.
  expect(analytics.push.mock.calls.slice(-2)).toMatchObject([
    ['zMakeDeposite', { deposits: { ok: { paymentSystemId: 'depvisa', firstDeposit: true } } }],
    ['zABTestNewUsers', {}],
  ])
})

test('a qualified deposit waits for analytics, and then the server is told', async () => {
  const { backend } = await setUp()
  backend.patchCustomerData({ isAppsFlyerDepositQualified: true })
  await logIn()
  // The spy is put in place after the login and has its call at once, so the report was kept until
  // analytics was there.
  expect(spyOnStoreAnalytics().trackDepositQualified).toHaveBeenCalledExactlyOnceWith({ login: '1000001' })
  await eventually(() => expect(backend.inputsOf('doAppsFlyerQualifiedDepositsReported')).toHaveLength(1))
})

test('a change during a short break of the socket is fetched when the socket is back', async () => {
  const { backend, finance } = await setUp()
  await logIn()
  await eventually(() => expect(backend.receivedFrames('start')).toHaveLength(1))
  // Long enough after the last connection for the next to be made at once, well before the first poll.
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 10_000)
  backend.dropSockets()
  // The balance changes while no socket is open, so no event tells of it. The load made on
  // connecting has to find it.
  backend.setBalance(640)
  await eventually(() => expect(finance.balance).toBe(640))
})

test('a change between the login and the first connection of the socket is fetched', async () => {
  const { backend, finance } = await setUp()
  await logIn()
  // No subscription has started yet, so the change below cannot arrive as an event either.
  expect(backend.receivedFrames('start')).toEqual([])
  backend.setBalance(640)
  await eventually(() => expect(finance.balance).toBe(640))
})
