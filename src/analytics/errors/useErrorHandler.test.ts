/*
 * Runs the error handler against the app that setUpAnalytics prepares, and checks what the
 * customer sees, what the log receives and where the router ends up. The loggability rules are
 * tested directly first; the later tests go through handleError and read the dialog store, the
 * spied logger and the route. Navigation and the online check finish later, so those results are
 * awaited with eventually.
 */
import { describe, expect, test, vi } from 'vitest'
import {
  GqlApiBatchedSubRequestError,
  GqlApiRateLimiterError,
  GqlApiSessionExpiredError,
} from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { doChangeLanguage, getApiSettings } from '@/api/operations/system/system'
import { AppError } from '@/kernel/errors/app/AppError'
import { logger } from '@/kernel/logging/logger'
import { LogLevel } from '@/kernel/logging/LogLevel'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/eventually'
import { dataLayerEntries, queuedGoals, setUpAnalytics } from '@testing/setUpAnalytics'
import { isLoggableError } from './isLoggableError'
import { useErrorHandler } from './useErrorHandler'

const handleError = (error?: unknown) => useErrorHandler().handleError(error)
/**
 * A new error for each call, because the handler writes to the silent and loggable flags of what
 * it is given.
 */
const expired = () => new GqlApiSessionExpiredError({ extensions: { errorCode: 'ACCESS_DENIED' } })
const refusal = (errorCode: string) => new GqlApiBatchedSubRequestError({ extensions: { errorCode, message: 'No' } })
const shownDialog = () => useDialogsStore().currentDialog?.dialog
/**
 * Sends the close action as a tap would, which sets off the follow-up that showErrorDialog
 * subscribed.
 */
const closeDialog = () => useDialogsStore().callAction(shownDialog()?.id ?? '', DialogAction.MODAL_CLOSE)

describe('loggability', () => {
  test.each([
    { name: 'a text', value: () => 'oops', isLoggable: true },
    { name: 'nothing', value: () => undefined, isLoggable: true },
    { name: 'a debug-level error', value: () => new AppError({ logLevel: LogLevel.DEBUG }), isLoggable: false },
    {
      name: 'a rate limit',
      value: () => new GqlApiRateLimiterError({ extensions: { errorCode: 'RATE_LIMITER' } }),
      isLoggable: false,
    },
    {
      name: "an extension's error",
      // The stack is replaced so that only the extension address in it can decide the result.
      value: () => Object.assign(new Error('x'), { stack: 'at moz-extension://1/a.js' }),
      isLoggable: false,
    },
  ])('$name: $isLoggable', ({ value, isLoggable }) => {
    expect(isLoggableError(value())).toBe(isLoggable)
  })

  test('a duplicated navigation is not loggable, an aborted one is', async () => {
    const { router } = await setUpAnalytics()
    // The guard refuses every real navigation. Pushing the current address is found to be a
    // duplicate before guards run, so the first push fails differently from the second.
    router.beforeEach(() => false)
    expect(isLoggableError(await router.push('/'))).toBe(false)
    const aborted = await router.push('/login')
    expect([aborted?.type, isLoggableError(aborted)]).toEqual([4, true])
  })
})

// A row without a shown text expects no dialog. The guest's expired session makes no record
// because its class is on the expected list, and no dialog because the handler marks it silent.
test.each([
  { name: 'a refusal', error: () => refusal('LIMIT'), shown: 'No', records: 1 },
  { name: 'an ignored code', error: () => refusal('INVALID_TS'), records: 1 },
  { name: 'a silent, loggable error', error: () => new AppError({ silent: true, loggable: true }), records: 1 },
  { name: 'an aborted request', error: () => new ApiRequestAbortedError(), records: 1 },
  { name: "a guest's expired session", error: expired, records: 0 },
  { name: 'a missing value', error: () => null, shown: 'Unable to handle error: null', records: 1 },
])('$name shows $shown and makes $records records', async ({ error, shown, records }) => {
  await setUpAnalytics()
  const log = vi.spyOn(logger, 'sendLog')
  handleError(error())
  expect(shownDialog()?.confirmMessage).toBe(shown)
  // Can be checked at once: report waits only for connection errors, so these records are written
  // before handleError returns.
  expect(log).toHaveBeenCalledTimes(records)
})

test('an error that is handed in twice is recorded once, and one tap closes its dialogs', async () => {
  const { router } = await setUpAnalytics({ address: '/#/history/details' })
  const log = vi.spyOn(logger, 'sendLog')
  // It must be one object, since the second record is prevented by the flag that the first pass
  // cleared on it. Both passes still ask for a dialog, under the same id.
  const error = refusal('LIMIT')
  handleError(error)
  handleError(error)
  closeDialog()

  expect(log).toHaveBeenCalledOnce()
  expect(shownDialog()).toBeUndefined()
  // Closing an error on the details page leads to the transaction list.
  await eventually(() => expect(router.getName()).toBe('customer-transactions-history'))
})

test.each([true, false])('a connection error is recorded only when the device is online (%s)', async (isOnline) => {
  await setUpAnalytics()
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline)
  const log = vi.spyOn(logger, 'sendLog')
  const error = new ApiConnectionError()
  handleError(error)

  // The online check sets this property, and the decision to log follows it.
  await eventually(() => expect(error.isOnline).toBe(isOnline))
  expect(log.mock.calls.map(([level]) => level)).toEqual(isOnline ? [LogLevel.WARN] : [])
  expect(shownDialog()).toBeUndefined()
})

test('an expired session is forgotten with one dialog, which leads to the login and goes with one', async () => {
  const { router } = await setUpAnalytics({ session: true })
  // The silent flag set here is overwritten, because the customer is still logged in. That call
  // forgets the session, so the next error finds a guest, is silenced and adds no dialog.
  handleError(Object.assign(expired(), { silent: true }))
  handleError(expired())
  expect(useAuthStore().isLoggedIn).toBe(false)
  expect(shownDialog()).toMatchObject({ title: 'Your session has expired', buttons: [{ label: 'Log in' }] })

  // Another origin, say, has let them in again.
  useAuthStore().setLoggedIn(true)
  await eventually(() => expect(shownDialog()).toBeUndefined())

  // Counts as a fresh expiry, since the customer is logged in again.
  handleError(expired())
  closeDialog()
  await eventually(() => expect(router.getName()).toBe('login'))
  // One entry for two dialogs: the first was closed by the renewed login and not by a tap, so it
  // offered no login.
  expect(queuedGoals('zClickMap')).toEqual([{ clickCounter: { enter: 'sessionExpiredEnter' } }])
  expect(dataLayerEntries('ctaButton')).toMatchObject([{ event_label: 'Session expired', lead_section: 'home' }])
})

test('maintenance shows a dialog after a mutation, and its own page after a query', async () => {
  const { backend, router, graphqlClient } = await setUpAnalytics()
  backend.addFault({ status: 503 })
  // With no retries, the failure reaches the handler straight away. After a mutation the customer
  // stays on the page and gets a dialog.
  await doChangeLanguage(graphqlClient, { options: { languageTag: 'en_US' } }, { retry: 0 }).catch(handleError)
  expect(shownDialog()).toBeDefined()

  closeDialog()
  await getApiSettings(graphqlClient, {}, { retry: 0 }).catch(handleError)
  await eventually(() => expect(router.getName()).toBe('service-unavailable'))
  expect(shownDialog()).toBeUndefined()
})
