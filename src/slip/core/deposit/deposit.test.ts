/*
 * Checks the deposit rules and the stored deposit session at their boundaries. The session tests
 * share a save helper that writes through the real storage functions under a fake clock, so age
 * can be set to the millisecond.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { OpenIn } from '@/api/enums/payments'
import {
  buildDepositSubmitFormData,
  hasUnsupportedBetSlipRedirectMode,
  isBetSlipDepositActionable,
  resolveBetSlipDepositAmount,
} from './depositRules'
import { PENDING_DEPOSIT_PLACE_BET_STORAGE_TTL_MS, useSlipPendingDepositPlaceBetStorage } from './depositSession'

describe('the deposit session', () => {
  const session = { returnPath: '/live', returnToken: 'token', createdAt: 1000 }
  // The clock starts at the session's own createdAt, which makes its age zero at saving. The extra
  // fields override valid ones, so a case can break a single part.
  function save(fields: object = {}) {
    vi.useFakeTimers({ now: session.createdAt })
    const storage = useSlipPendingDepositPlaceBetStorage()
    storage.saveSession({ ...session, ...fields })
    return storage
  }
  afterEach(() => void vi.useRealTimers())

  // At exactly twelve hours the age equals the limit and still counts. One millisecond later the
  // read itself removes the session and the token, which is why both storages end up empty.
  test('counts for exactly twelve hours, and is then removed', () => {
    const storage = save({ pending: { requestPayload: {}, maxAvailableStakes: [5], slipEventsCount: 1 } })
    vi.advanceTimersByTime(PENDING_DEPOSIT_PLACE_BET_STORAGE_TTL_MS)
    expect(storage.readPendingSession()).toMatchObject(session)
    vi.advanceTimersByTime(1)
    expect([storage.hasStoredSession(), localStorage.length, sessionStorage.length]).toEqual([false, 0, 0])
  })

  // In turn: an empty token, a time that is not a number, and a pending placement without its
  // stakes and count.
  test.each([{ returnToken: '' }, { createdAt: 'today' }, { pending: { requestPayload: {} } }])(
    'with %o is none',
    (fields) => {
      expect(save(fields).hasStoredSession()).toBe(false)
    },
  )

  // Clearing the session storage removes the token but leaves the session, as for a page in
  // another tab. The pending read is null because this session was saved without a placement.
  test('is only the own return of the page that saved it', () => {
    const storage = save()
    expect([storage.isOwnDepositReturn(), storage.readPendingSession()]).toEqual([true, null])
    sessionStorage.clear()
    expect(storage.isOwnDepositReturn()).toBe(false)
  })

  // The second path is the page the customer is already on. The third starts with two slashes,
  // which a browser reads as another host.
  test.each([
    ['/live', '/live'],
    ['/deposits', null],
    ['//elsewhere.example', null],
  ])('leads from the deposits to %s: %s', (returnPath, expected) => {
    expect(save({ returnPath }).resolveReturnPath('/deposits')).toBe(expected)
  })
})

// A stake of 5 is raised to the minimum of 10, 100 just meets the maximum, and 150 passes because
// a maximum of 0 sets no limit.
test('the amount is the stake within the limits of the payment system', () => {
  const resolve = (stake: number, maxAmount = 100) => resolveBetSlipDepositAmount({ stake, minAmount: 10, maxAmount })
  expect([resolve(5), resolve(100), resolve(150, 0)]).toEqual([10, 100, 150])
  expect(() => resolve(150)).toThrow(expect.objectContaining({ maxAmount: 100 }))
  for (const stake of [0, Number.NaN]) expect(() => resolve(stake)).toThrow('amount is invalid')
})

test.each([
  { response: null, hasRedirect: true, expected: false },
  { response: { result: 'LOADING' }, hasRedirect: false, expected: false },
  { response: { result: 'LOADING' }, hasRedirect: true, expected: true },
  { response: { result: 'SUCCESS' }, hasRedirect: false, expected: true },
])('the answer $response with redirect $hasRedirect lets the slip go on: $expected', ({ expected, ...answer }) => {
  expect(isBetSlipDepositActionable(answer)).toBe(expected)
})

// An empty htmlContent counts as absent, so the first redirect can be followed despite having the
// field.
test('only a plain address can be followed', () => {
  const redirects = [
    { openIn: OpenIn.NEW_WINDOW, htmlContent: '' },
    { openIn: OpenIn.IFRAME },
    { redirectFormParams: { a: 1 } },
  ]
  expect(redirects.map(hasUnsupportedBetSlipRedirectMode)).toEqual([false, true, true])
})

// The amount typed in replaces the schema's default of 50, while the currency keeps its own.
test('the form keeps its defaults beside the amount', () => {
  const schema = { properties: { amount: { default: '50' }, currency: { default: 'USD' } } }
  const form = { schema, uiSchema: { fields: { amount: {}, currency: {} } } }
  expect(buildDepositSubmitFormData(form, '12.5')).toEqual({ amount: '12.5', currency: 'USD' })
})
