import { beforeEach, expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { createAppScope, setBrowserScope } from '@/kernel/scoped/scoped'
import { MemoryStorage } from '@/kernel/storage/MemoryStorage'
import { installFakeShell } from '@testing/installFakeShell'
import { changeCookieJar } from './changeCookieJar'
import { noteLogin, noteLoginBy } from './loginEvents'
import {
  getLeftOrigins,
  isOwnerOfPhone,
  isRenewalDue,
  noteLeftSessionEnded,
  noteLoginSent,
  noteLogout,
  noteNewcomer,
  noteNoSession,
  noteOpenSession,
  noteOwner,
  noteRefusedSession,
  noteStranger,
} from './sessionEvents'
import { SESSION_RECORD_KEY } from './sessionRecord'

const [A, B] = ['https://a.test', 'https://b.test']
const ADA = { account: '1', others: ['ada@example.com', '+1 (416) 555-01'] }
const BEN = { account: '2', others: ['ben@example.com', 'N/A', '1416*口口口03'] }

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('No network'))
  installFakeShell({ settings: { MIRK_API_ORIGIN: A } })
})

const adaOnA = () => [noteLoginSent(A), noteLogin(A, 'ada@example.com'), noteOwner(A, ADA)]
const adaOnB = () => [noteLoginSent(B), noteLogin(B, 'ada@example.com'), noteOwner(B, ADA)]
const benOnB = () => [noteLoginSent(B), noteLogin(B, 'ben@example.com'), noteNewcomer(B), noteOwner(B, BEN)]
const benFromOutsideOnA = () => [noteOpenSession(A), noteNewcomer(A), noteOwner(A, BEN)]

test.each([
  { story: 'Ada is in on A', events: [adaOnA], renews: [B], owesLogout: [] },
  { story: 'Ada has moved to B', events: [adaOnA, adaOnB], renews: [], owesLogout: [] },
  {
    story: 'A confirms the logout',
    events: [adaOnA, () => noteLogout(A), () => noteLeftSessionEnded(A)],
    renews: [],
    owesLogout: [],
  },
  { story: 'a dead A does not', events: [adaOnA, () => noteLogout(A)], renews: [], owesLogout: [A] },
  {
    story: 'B confirms a logout after a move',
    events: [adaOnA, adaOnB, () => noteLogout(B), () => noteLeftSessionEnded(B)],
    renews: [],
    owesLogout: [A],
  },
  { story: 'A has ended the session', events: [adaOnA, () => noteNoSession(A)], renews: [], owesLogout: [] },
  {
    story: 'A refuses her, and still reports her session as open',
    events: [adaOnA, () => noteRefusedSession(A), () => noteOpenSession(A)],
    renews: [],
    owesLogout: [A],
  },
  {
    story: 'B has ended it after a move',
    events: [adaOnA, adaOnB, () => noteNoSession(B)],
    renews: [],
    owesLogout: [A],
  },
  {
    story: 'Ada is back on A, whose session has run out while she was on B',
    events: [adaOnA, adaOnB, () => noteNoSession(A)],
    renews: [A],
    owesLogout: [],
  },
  { story: 'no password is stored for B', events: [adaOnA, () => noteStranger(B)], renews: [], owesLogout: [B] },
  { story: 'B never had one', events: [adaOnA, () => noteNoSession(B)], renews: [B], owesLogout: [] },
  { story: 'the answer of a login is lost', events: [() => noteLoginSent(A)], renews: [], owesLogout: [A] },
  {
    story: 'Ben is about to log in on A',
    events: [adaOnA, () => noteLoginSent(A), () => noteLoginBy('ben@example.com')],
    renews: [],
    owesLogout: [A],
  },
  {
    story: 'Ada is about to log in again',
    events: [adaOnA, () => noteLoginSent(A), () => noteLoginBy('Ada@example.com')],
    renews: [B],
    owesLogout: [],
  },
  {
    story: 'Ben logs in on B, and nobody knows yet who he is',
    events: [adaOnA, () => noteLogin(B, 'ben@example.com')],
    renews: [],
    owesLogout: [A],
  },
  { story: 'Ben has taken over on B', events: [adaOnA, benOnB], renews: [A], owesLogout: [A] },
  { story: 'Ben comes from outside', events: [adaOnA, adaOnB, benFromOutsideOnA], renews: [B], owesLogout: [B] },
  { story: 'Ada is back after a logout', events: [adaOnA, () => noteLogout(A), adaOnB], renews: [A], owesLogout: [A] },
])('$story: a new session is due on $renews, and a logout on $owesLogout', ({ events, renews, owesLogout }) => {
  for (const event of events) event()
  expect([[A, B].filter(isRenewalDue), getLeftOrigins()]).toEqual([renews, owesLogout])
})

// Ahead of the tests in which the client answers: from then on it counts as alive.
test('customers stay in while the shell has an HTTP client that is silent at every start', async () => {
  vi.stubGlobal('NativePlugins', { http: { sendRequest: () => 1, abort() {}, getCookieString: () => '' } })
  adaOnA()
  await changeCookieJar(A, true)
  vi.useFakeTimers()
  const change = changeCookieJar(A, false)
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  await change
  expect([getLeftOrigins(), isRenewalDue(A)]).toEqual([[], false])
})

test('with other cookies every session from before is ended first, and the customer gets a new one', async () => {
  vi.stubGlobal('NativePlugins', { http: { getCookieString: () => 'JSESSIONID=1' } })
  adaOnA()
  const change = async (isInWebView: boolean) => {
    await changeCookieJar(A, isInWebView)
    const owed = getLeftOrigins()
    owed.forEach(noteLeftSessionEnded)
    return { owed, isDue: isRenewalDue(A) }
  }
  expect(await change(true)).toEqual({ owed: [A], isDue: true })
  adaOnB()
  noteLogout(B)
  noteLeftSessionEnded(B)
  // The shell's client still has Ada's first session, although the web view has logged her out since.
  expect(await change(false)).toEqual({ owed: [A], isDue: false })
})

test('customers whose sessions have always been in the web view stay in after an update of the app', async () => {
  vi.stubGlobal('NativePlugins', { http: { getCookieString: () => '' } })
  adaOnA()
  await changeCookieJar(A, true)
  expect([getLeftOrigins(), isRenewalDue(A)]).toEqual([[], false])
})

test('a customer is known by each of their names, however it is written, and nobody by a hidden one', () => {
  adaOnA()
  const isKnown = (name: string) => isOwnerOfPhone({ others: [name] })
  expect(['1', 'Ada@Example.com', '+141655501', '1 416 555-01'].map(isKnown)).toEqual([true, true, true, true])
  benFromOutsideOnA()
  expect(['2', 'ada@example.com', 'N/A', '1416*口口口03', ''].map(isKnown)).toEqual([true, false, false, false, false])
  // An address can pass on to another customer; the account number decides.
  expect(isOwnerOfPhone({ account: '1', others: ['ben@example.com'] })).toBe(false)
})

test.each([
  { earlier: { userLoginKey: '1' }, renews: [B], owesLogout: [] },
  { earlier: { userLoginKey: '1', isLoggedOutByCustomer: 'true' }, renews: [], owesLogout: [] },
  { earlier: { isLogoutUnconfirmed: 'true' }, renews: [], owesLogout: [A] },
  { earlier: { deviceSessions: '[7]' }, renews: [], owesLogout: [] },
])('after an update of the app, $earlier still counts', ({ earlier, renews, owesLogout }) => {
  for (const [key, value] of Object.entries(earlier)) localStorage.setItem(key, value)
  expect([[A, B].filter(isRenewalDue), getLeftOrigins()]).toEqual([renews, owesLogout])
})

test.each([
  { storage: 'a full one', takes: (stored: string | null) => stored === null, cookie: '' },
  { storage: 'one that takes no write', takes: () => false, cookie: expect.stringContaining(SESSION_RECORD_KEY) },
])('no storage brings back a session that was logged out: $storage', ({ takes, cookie }) => {
  vi.spyOn(logger, 'error').mockImplementation(() => {})
  const storage = new MemoryStorage()
  vi.stubGlobal('localStorage', storage)
  installFakeShell()
  adaOnA()
  const write = storage.setItem.bind(storage)
  const writes = vi.spyOn(storage, 'setItem').mockImplementation((key, value) => {
    if (!takes(storage.getItem(key))) throw new DOMException('Full', 'QuotaExceededError')
    write(key, value)
  })
  noteLogout(A)
  expect([isRenewalDue(B), getLeftOrigins(), document.cookie]).toEqual([false, [A], cookie])

  writes.mockRestore()
  noteLogout(B)
  expect(getLeftOrigins()).toEqual([A, B])
  expect(document.cookie).not.toMatch(`${SESSION_RECORD_KEY}=.`)
})

test('a logout that only the cookie has kept counts more than what local storage held before', () => {
  adaOnA()
  const record = JSON.stringify({ owner: '1', names: [], isOwnerIn: false, origins: { [A]: 'left' } })
  document.cookie = `${SESSION_RECORD_KEY}=${encodeURIComponent(record)}`
  // The next run of the app.
  setBrowserScope(createAppScope(), () => null)
  expect([isRenewalDue(B), getLeftOrigins()]).toEqual([false, [A]])
  expect(document.cookie).not.toMatch(`${SESSION_RECORD_KEY}=.`)
})
