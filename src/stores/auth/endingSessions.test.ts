import { IDBFactory } from 'fake-indexeddb'
import { expect, test, vi } from 'vitest'
import { PriceChangePolicy } from '@/api/enums/bets'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { doLogin } from '@/api/operations/auth/login'
import { logout } from '@/api/operations/auth/logout'
import { makeBatchSlip } from '@/api/operations/bets/betSlip'
import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import { getUserData } from '@/api/operations/customer/customerData'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { Deferred } from '@/kernel/async/Deferred'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { noop } from '@/kernel/values/functions'
import { noteLogin, noteLoginBy } from '@/native/sessions/loginEvents'
import { isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import { getLeftOrigins, isOwnerOfPhone, noteLoginSent, noteOwner } from '@/native/sessions/sessionEvents'
import { SESSION_RECORD_KEY } from '@/native/sessions/sessionRecord'
import { createGraphqlClient } from '@/stores/boot/createApiClients'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { fetchRootSettings } from '@/stores/root/doRootSettingsRequest'
import { useRootStore } from '@/stores/root/useRootStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Fault } from '@backend/core/faults'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { openNewAccount } from './openSession'
import { useAuthStore } from './useAuthStore'

const isUnconfirmed = () => getLeftOrigins().length > 0

const dispatchStorageEvent = (change: object) => window.dispatchEvent(Object.assign(new Event('storage'), change))
const recordOf = (origins: object) => JSON.stringify({ owner: '', names: [], isOwnerIn: false, origins })
/** It brings the cookie of the session all the same. */
const UNANSWERED_LOGIN: Fault = { operation: 'doLogin', status: 503, isHandled: true }
const outcomes = [() => true, () => false] as const
const logOutElsewhere = () => dispatchStorageEvent({ key: SESSION_RECORD_KEY, newValue: recordOf({}) })

const BET: BatchMakeBetRequest = {
  slipType: null,
  entries: [],
  timestamp: 1,
  pcp: PriceChangePolicy.DENY_CHANGES,
  liveStreamBet: false,
  oddsType: 'CLASSIC',
}

/** The next customer logs in in another tab, which has a client of its own. */
const logInElsewhere = ({ login: username, password } = SECOND_CUSTOMER) =>
  doLogin(createGraphqlClient(), { options: { username, password } })

async function setUp() {
  const app = await setUpApp()
  const stores = { root: useRootStore(), auth: useAuthStore(), user: useUserStore() }
  await logIn()
  await stores.root.fetchData()
  return { ...app, ...stores }
}

async function failLogout(fault: Fault) {
  // The refreshes that share the logout's batch fail with it.
  collectUnhandledFailures()
  const bed = await setUp()
  bed.backend.addFault({ operation: 'logout', ...fault })
  await expect(bed.user.logout()).rejects.toBeDefined()
  return bed
}

test.each<Fault>([{ status: 502 }, { drop: 'before' }])(
  'after a logout that fails with %o the customer stays out, and it is sent until the server confirms it',
  async (fault) => {
    const { backend, root, auth } = await failLogout(fault)
    await root.fetchData()
    expect([auth.isLoggedIn, isUnconfirmed()]).toEqual([false, true])

    backend.clearFaults()
    await root.fetchData()
    await eventually(() => expect(isUnconfirmed()).toBe(false))
    await root.fetchData()
    expect(auth.isLoggedIn).toBe(false)
  },
)

test('a wrong password leaves the failed logout standing, and a login ends it', async () => {
  const { backend, root, auth } = await failLogout({ status: 502 })
  await expect(logIn({ ...SECOND_CUSTOMER, password: 'wrong' })).rejects.toBeDefined()
  expect(isUnconfirmed()).toBe(true)

  await logIn(SECOND_CUSTOMER)
  backend.clearFaults()
  await root.fetchData()
  expect([auth.isLoggedIn, isUnconfirmed()]).toEqual([true, false])
})

test.each<{ outcome: string; faults: Fault[]; isLoggedIn: boolean }>([
  { outcome: 'was carried out', faults: [UNANSWERED_LOGIN], isLoggedIn: true },
  { outcome: 'never arrived', faults: [{ operation: 'doLogin', drop: 'before' }], isLoggedIn: false },
  {
    outcome: 'cannot be asked for',
    faults: [UNANSWERED_LOGIN, { operation: 'getUserData', status: 502 }],
    isLoggedIn: false,
  },
])('a login without an answer that $outcome leaves the customer logged in: $isLoggedIn', async (lost) => {
  const { backend } = await setUpApp()
  const [root, auth] = [useRootStore(), useAuthStore()]
  for (const fault of lost.faults) backend.addFault(fault)
  expect(await logIn().then(...outcomes)).toBe(lost.isLoggedIn)

  backend.clearFaults()
  await root.fetchData()
  expect(auth.isLoggedIn).toBe(lost.isLoggedIn)
  // What was not shown as a login is none on the server either.
  await eventually(() => expect(isUnconfirmed()).toBe(false))
  expect((await fetchRootSettings()).isCustomerLoggedIn).toBe(lost.isLoggedIn)
})

test('a lost login does not let in by the session that an earlier logout has left', async () => {
  const { backend, auth } = await failLogout({ status: 502 })
  backend.addFault({ operation: 'doLogin', drop: 'before' })
  await expect(logIn({ ...DEMO_CUSTOMER, password: 'guessed' })).rejects.toBeDefined()
  expect(auth.isLoggedIn).toBe(false)
})

test('after a good logout, a session from outside is taken', async () => {
  const { graphqlClient, root, auth, user } = await setUp()
  await user.logout()
  await root.fetchData()
  await doLogin(graphqlClient, { options: { username: DEMO_CUSTOMER.login, password: DEMO_CUSTOMER.password } })
  await root.fetchData()
  expect(auth.isLoggedIn).toBe(true)
})

test.each([
  { key: SESSION_RECORD_KEY, newValue: recordOf({ 'https://a.test': 'left' }), staysLoggedIn: false },
  { key: SESSION_RECORD_KEY, newValue: recordOf({ 'https://a.test': 'open' }), staysLoggedIn: true },
  { key: SESSION_RECORD_KEY, newValue: null, staysLoggedIn: true },
  { key: 'theme', newValue: recordOf({}), staysLoggedIn: true },
])('another tab sets $key to $newValue: the session stays: $staysLoggedIn', async ({ staysLoggedIn, ...change }) => {
  const { auth } = await setUp()
  dispatchStorageEvent(change)
  expect(auth.isLoggedIn).toBe(staysLoggedIn)
})

test('after a login in another tab no page gets what was asked ahead of it', async () => {
  const { graphqlClient } = await setUp()
  const ask = () => getUserData(graphqlClient, { options: {} })
  await new Promise((resolve) => {
    graphqlClient.preload(() => [ask().then(resolve)])
  })
  await logInElsewhere()
  dispatchStorageEvent({ key: SESSION_RECORD_KEY, newValue: recordOf({ 'https://a.test': 'open' }) })
  expect(await ask()).toMatchObject({ customerData: { customerLogin: SECOND_CUSTOMER.login } })
})

test("a late answer from before another tab's login does not pass that session off as the former customer's", async () => {
  const { backend, auth, user } = await setUp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const before = backend.inputsOf('getUserData').length
  const load = user.loadCustomerData(true)
  await eventually(() => expect(backend.inputsOf('getUserData').length).toBeGreaterThan(before))
  await logInElsewhere()
  noteLogin(backend.origin, SECOND_CUSTOMER.login)
  noteOwner(backend.origin, { account: SECOND_CUSTOMER.login })
  backend.release()
  await load

  expect(isOwnerOfPhone({ account: SECOND_CUSTOMER.login })).toBe(true)
  expect(auth.isLoggedIn).toBe(false)
})

test('a login gives way to one that another tab has sent since, and shows nobody whose session is gone', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const login = logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  noteLoginBy()
  await logInElsewhere()
  backend.release()

  await expect(login).rejects.toBeInstanceOf(ApiRequestAbortedError)
  expect([useAuthStore().isLoggedIn, useCustomerDataStore().login]).toEqual([false, ''])
})

test('while nobody knows whether a registration has replaced the session, no bet goes out in it', async () => {
  const { graphqlClient, backend, auth } = await setUp()
  void openNewAccount(
    () => new Promise<never>(noop),
    () => true,
  )
  await eventually(() => expect(isLoginUnderWay()).toBe(true))
  await logInElsewhere()
  await expect(makeBatchSlip(graphqlClient, { options: BET })).rejects.toBeInstanceOf(ApiRequestAbortedError)
  expect([backend.inputsOf('makeBatchSlip'), auth.isLoggedIn]).toEqual([[], false])
})

test('no bet goes out while another tab logs somebody in, though this one has not heard of it', async () => {
  const { graphqlClient, backend, auth } = await setUp()
  noteLoginSent(backend.origin)
  noteLoginBy()
  await expect(makeBatchSlip(graphqlClient, { options: BET })).rejects.toBeInstanceOf(ApiRequestAbortedError)
  expect([backend.inputsOf('makeBatchSlip'), auth.isLoggedIn]).toEqual([[], false])
})

const elsewhere = [
  { name: 'another tab logs out', end: async () => logOutElsewhere() },
  {
    name: 'the server has ended it',
    end: ({ graphqlClient, root }: Awaited<ReturnType<typeof setUp>>) =>
      logout(graphqlClient, {}).then(() => root.fetchData()),
  },
]

test.each(elsewhere)('a bet that waits for Retry is not made by the next customer, when $name', async ({ end }) => {
  const bed = await setUp()
  const { backend, graphqlClient, root, auth } = bed
  const retry = new Deferred()
  const showNotice = vi.fn(() => retry.promise)
  graphqlClient.setConnectionErrorResolver(showNotice)
  backend.addFault({ operation: 'makeBatchSlip', drop: 'before' })
  const bet = makeBatchSlip(graphqlClient, { options: BET })
  await eventually(() => expect(showNotice).toHaveBeenCalled())
  backend.clearFaults()

  await end(bed)
  await logInElsewhere()
  await eventually(() => root.fetchData().then(() => expect(auth.isLoggedIn).toBe(true)))
  retry.resolve()
  await expect(bet).rejects.toBeInstanceOf(ApiRequestAbortedError)
})

test("an answer about the customer before does not serve the next one's load", async () => {
  const { backend, root, user } = await setUp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  void user.loadUserData(true)
  await eventually(() => expect(backend.heldCount()).toBe(1))

  logOutElsewhere()
  await logInElsewhere()
  await root.fetchData()
  const load = user.loadUserData(true)
  await root.fetchData()
  backend.release()
  await load
  expect(useCustomerDataStore().login).toBe(SECOND_CUSTOMER.login)
})

test("a link starts a performance run only in a developer's build, and a logout empties the cache", async () => {
  vi.stubGlobal('indexedDB', new IDBFactory())
  location.hash = '#/?test-case=performance'
  const { graphqlClient, user } = await setUp()
  expect(isPerformanceRun()).toBe(false)
  getBuiltinConfig().isNT = true
  expect(isPerformanceRun()).toBe(true)

  await graphqlClient.setCache('account', 'Ada', Infinity)
  await user.logout()
  expect(await graphqlClient.getCache('account')).toBeUndefined()
})
