import { beforeEach, expect, test, vi } from 'vitest'
import { installFakeShell } from '@testing/installFakeShell'
import { changeCookieJar } from './changeCookieJar'
import { isOwnerOfPhone, setPhoneOwner } from './owner'
import { getOwedOrigins, isSessionUpdateRequired, noteSession } from './sessions'

const [A, B] = ['https://a.test', 'https://b.test']
const ADA = { account: '1', others: ['ada@example.com', '+1 (416) 555-01'] }
const BEN = { account: '2', others: ['ben@example.com', 'N/A', '1416*口口口03'] }

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('No network'))
  installFakeShell({ settings: { MIRK_API_ORIGIN: A } })
})

type Event = Parameters<typeof noteSession>[0]

const on = (origin: string, ...events: Event[]) => events.forEach((event) => noteSession(event, origin))
const getRequired = () => [A, B].filter(isSessionUpdateRequired)

/** As after a login that has passed. */
function logIn(origin: string, customer = ADA) {
  on(origin, 'logoutOwed', 'noLogoutOwed', 'found')
  if (!isOwnerOfPhone(customer)) on(origin, 'foundOther')
  setPhoneOwner(customer, origin)
}

test.each<{ story: string; happen(): void; logsIn?: string[]; owesLogout?: string[] }>([
  { story: 'Ada is in on A', happen: () => {}, logsIn: [B] },
  { story: 'she has moved to B', happen: () => logIn(B), logsIn: [A] },
  { story: 'A confirms the logout', happen: () => on(A, 'loggedOut', 'noLogoutOwed') },
  { story: 'a dead A does not', happen: () => on(A, 'loggedOut'), owesLogout: [A] },
  {
    story: 'B confirms it after a move',
    happen: () => (logIn(B), on(B, 'loggedOut', 'noLogoutOwed')),
    owesLogout: [A],
  },
  { story: 'A has ended the session', happen: () => on(A, 'refused', 'noLogoutOwed') },
  { story: 'A refuses her, and still reports her as in', happen: () => on(A, 'refused', 'found'), owesLogout: [A] },
  { story: 'B has ended it after a move', happen: () => (logIn(B), on(B, 'refused', 'noLogoutOwed')), owesLogout: [A] },
  {
    story: 'she is back on A, where hers has run out',
    happen: () => (logIn(B), on(A, 'refused', 'noLogoutOwed')),
    logsIn: [A],
  },
  { story: 'B never had one', happen: () => on(B, 'refused', 'noLogoutOwed'), logsIn: [B] },
  { story: 'no password is stored for B', happen: () => on(B, 'loginNeeded', 'refused', 'noLogoutOwed') },
  {
    story: 'she is back from there, and A still has hers',
    happen: () => (on(B, 'loginNeeded'), on(A, 'found'), setPhoneOwner(ADA, A)),
    logsIn: [B],
  },
  { story: 'the answer of a login there is lost', happen: () => on(B, 'logoutOwed'), logsIn: [B], owesLogout: [B] },
  { story: 'Ben logs in on B', happen: () => logIn(B, BEN), logsIn: [A], owesLogout: [A] },
  { story: 'nobody knows yet who he is', happen: () => on(B, 'found', 'foundOther'), owesLogout: [A] },
  { story: 'she is back after a logout', happen: () => (on(A, 'loggedOut'), logIn(B)), logsIn: [A], owesLogout: [A] },
])('$story: a login is due on $logsIn, and a logout on $owesLogout', ({ happen, logsIn = [], owesLogout = [] }) => {
  logIn(A)
  happen()
  expect([getRequired(), getOwedOrigins()]).toEqual([logsIn, owesLogout])
})

// Ahead of the tests in which the client answers: from then on it counts as alive.
test('customers stay in while the shell has an HTTP client that is silent at every start', async () => {
  vi.stubGlobal('NativePlugins', { http: { sendRequest: () => 1, abort() {}, getCookieString: () => '' } })
  await changeCookieJar(A, true)
  logIn(A)
  vi.useFakeTimers()
  const change = changeCookieJar(A, false)
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  await change
  expect([getRequired(), getOwedOrigins()]).toEqual([[B], []])
})

test('with other cookies every session from before is ended first, and the customer gets a new one', async () => {
  vi.stubGlobal('NativePlugins', { http: {} })
  logIn(A)
  const change = async (isInWebView: boolean) => {
    await changeCookieJar(A, isInWebView)
    const owed = getOwedOrigins()
    for (const origin of owed) on(origin, 'noLogoutOwed')
    return { owed, logsIn: getRequired() }
  }
  expect(await change(true)).toEqual({ owed: [A], logsIn: [A, B] })
  logIn(B)
  on(B, 'loggedOut', 'noLogoutOwed')
  // The shell's client still has Ada's first session, although the web view has logged her out since.
  expect(await change(false)).toEqual({ owed: [A], logsIn: [] })
})

test('a customer is known by each of their names, however it is written, and nobody by a hidden one', () => {
  logIn(A)
  const isKnown = (name: string) => isOwnerOfPhone({ others: [name] })
  expect(['1', 'Ada@Example.com', '+141655501', '1 416 555-01'].map(isKnown)).toEqual([true, true, true, true])
  logIn(A, BEN)
  expect(['2', 'ada@example.com', 'N/A', '1416*口口口03', ''].map(isKnown)).toEqual([true, false, false, false, false])
  // An address can pass on to another customer; the account number decides.
  expect(isOwnerOfPhone({ account: '1', others: ['ben@example.com'] })).toBe(false)
})

test('a damaged record counts as none', () => {
  localStorage.setItem('deviceSessions', '{"owner":"1","isOwnerIn":true}')
  expect([getRequired(), getOwedOrigins()]).toEqual([[], []])
})
