/*
 * Runs the stores against a simulated backend to check who counts as logged in once a session has
 * ended, failed to end or passed to somebody else. Faults make the backend refuse, drop or hold
 * chosen operations. A call of root.fetchData then has the app ask the server again, and the login
 * flag is compared with the logouts still owed. Faults without a limit in times stay until they
 * are cleared, so the place of clearFaults decides which requests can succeed.
 */
import { IDBFactory } from 'fake-indexeddb'
import { expect, test, vi } from 'vitest'
import { PriceChangePolicy } from '@/api/enums/bets'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { doLogin } from '@/api/operations/auth/login'
import { logout } from '@/api/operations/auth/logout'
import { makeBatchSlip } from '@/api/operations/bets/betSlip'
import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { Deferred } from '@/kernel/async/Deferred'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { isOwnerOfPhone, setPhoneOwner } from '@/native/sessions/owner'
import { getOwedOrigins } from '@/native/sessions/sessions'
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
import { useAuthStore } from './useAuthStore'

const isUnconfirmed = () => getOwedOrigins().length > 0

/** It brings the cookie of the session all the same. */
const UNANSWERED_LOGIN: Fault = { operation: 'doLogin', status: 503, isHandled: true }
/**
 * The two callbacks of then: a login that succeeds gives true, one that is rejected gives false.
 */
const outcomes = [() => true, () => false] as const
const BET: BatchMakeBetRequest = {
  slipType: null,
  entries: [],
  timestamp: 1,
  pcp: PriceChangePolicy.DENY_CHANGES,
  liveStreamBet: false,
  oddsType: 'CLASSIC',
}

/** The next customer gets the session without the app's doing. */
const letNextIn = ({ login: username, password } = SECOND_CUSTOMER) =>
  doLogin(createGraphqlClient(), { options: { username, password } })

/**
 * Leaves a customer logged in and the root data fetched, so its callers start from an open
 * session.
 */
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
    // The fault still stands, so the server has the session open while the customer is already
    // out. The owed logout is what keeps a refresh from letting them in again.
    await root.fetchData()
    expect([auth.isLoggedIn, isUnconfirmed()]).toEqual([false, true])

    backend.clearFaults()
    await root.fetchData()
    // The owed logout goes out in the background and the refresh does not wait for it, hence the
    // polling.
    await eventually(() => expect(isUnconfirmed()).toBe(false))
    await root.fetchData()
    expect(auth.isLoggedIn).toBe(false)
  },
)

test('a wrong password leaves the failed logout standing, and a login ends it', async () => {
  const { backend, root, auth } = await failLogout({ status: 502 })
  // With a logout owed, goThrough cannot take a refusal as proof that no session is open, so the
  // note stays.
  await expect(logIn({ ...SECOND_CUSTOMER, password: 'wrong' })).rejects.toBeDefined()
  expect(isUnconfirmed()).toBe(true)

  // The logout fault is still on, so it is the login itself that settles the debt. A note left
  // over would have the next refresh end the new session.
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
  // A login without an answer is followed by a getUserData request that asks whose session is
  // open. The expected customer makes it a login; no session, or no answer to that question
  // either, makes it a failure.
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
  // The old session belongs to this very customer. Asking the server who is in would name them and
  // let a guessed password pass, so goThrough skips that check while a logout is owed.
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

test("a late answer from before somebody else came in does not pass their session off as the former customer's", async () => {
  const { backend, auth, user } = await setUp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  // Setting up may have sent such requests already, so only an increase shows that the held one
  // has arrived.
  const before = backend.inputsOf('getUserData').length
  const load = user.loadCustomerData(true)
  await eventually(() => expect(backend.inputsOf('getUserData').length).toBeGreaterThan(before))
  await letNextIn()
  // From here the phone is the second customer's, while the held request was made for the first.
  setPhoneOwner({ account: SECOND_CUSTOMER.login })
  backend.release()
  await load

  expect(isOwnerOfPhone({ account: SECOND_CUSTOMER.login })).toBe(true)
  expect(auth.isLoggedIn).toBe(false)
})

test('a bet that waits for Retry is not made by the next customer, when the server has ended the session', async () => {
  const { backend, graphqlClient, root, auth } = await setUp()
  // The notice stays open until this is resolved, which keeps the bet pending across the change of
  // customer.
  const retry = new Deferred()
  const showNotice = vi.fn(() => retry.promise)
  graphqlClient.setConnectionErrorResolver(showNotice)
  backend.addFault({ operation: 'makeBatchSlip', drop: 'before' })
  const bet = makeBatchSlip(graphqlClient, { options: BET })
  await eventually(() => expect(showNotice).toHaveBeenCalled())
  backend.clearFaults()

  await logout(graphqlClient, {})
  await root.fetchData()
  await letNextIn()
  await eventually(() => root.fetchData().then(() => expect(auth.isLoggedIn).toBe(true)))
  // Retry comes when the session is already another customer's. Sent now, the bet would be theirs,
  // so it must be aborted.
  retry.resolve()
  await expect(bet).rejects.toBeInstanceOf(ApiRequestAbortedError)
})

test("an answer about the customer before does not serve the next one's load", async () => {
  const { backend, root, auth, user } = await setUp()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  void user.loadUserData(true)
  await eventually(() => expect(backend.heldCount()).toBe(1))

  auth.leaveWithoutLogout()
  await letNextIn()
  await root.fetchData()
  // Started while the first customer's request is still held; sharing that request would fill the
  // store with the wrong login.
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
  // The link is the same as before; only this flag makes the difference.
  getBuiltinConfig().isNT = true
  expect(isPerformanceRun()).toBe(true)

  await graphqlClient.setCache('account', 'Ada', Infinity)
  await user.logout()
  expect(await graphqlClient.getCache('account')).toBeUndefined()
})
