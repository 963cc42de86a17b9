/*
 * Drives the snack bar store through its methods and checks the current snack bar, the promises of
 * showConnectionError and the analytics calls. Each test begins with setUp, which attaches a
 * holder, because the store turns connection errors away while it counts none. Those promises stay
 * pending until an answer, a hide, a drop or a resume settles them, so the tests start them, act,
 * and await them afterwards. Queue changes are visible at once, while the report of a showing and
 * the clean-up after a detached holder come a tick later.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { START_LOCATION } from 'vue-router'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { enableDebug } from '@/kernel/storage/debugSwitches'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useTranslator } from '@/stores/i18n/translator'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { spyOnStoreAnalytics } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { getAsyncDialog } from './getAsyncDialog'
import { readConnectionErrors } from './recordConnectionError'
import { CONNECTION_LOST_SNACKBAR_ID } from './snackbar'
import { useSnackbarsStore } from './useSnackbarsStore'

async function setUp(isBackupOn = false) {
  await setUpApp({ startupSettings: { MIRK_BACKUP: String(isBackupOn) } })
  const snackbars = useSnackbarsStore()
  return { snackbars, detachHolder: snackbars.attachHolder() }
}

test('snack bars show in turn, each id once', async () => {
  const { snackbars } = await setUp()
  const action = vi.fn()
  snackbars.show({ id: 'a', accept: { action } })
  // Ignored because 'a' is queued already, so the first entry keeps its action, which the answer
  // below has to run.
  snackbars.show({ id: 'a' })
  snackbars.show({ id: 'b' })

  snackbars.respond('a', 'accept')
  expect(action).toHaveBeenCalledOnce()
  // No await is needed: respond takes 'a' out of the queue before it first waits for anything.
  expect(snackbars.currentSnackbar?.id).toBe('b')
})

test('a lost connection is shown through a hold, and one retry answers all who wait', async () => {
  const { snackbars } = await setUp()
  snackbars.show({ id: 'a' })
  snackbars.setPostponedByNative(true)
  expect(snackbars.currentSnackbar).toBeUndefined()

  // Both calls share one queued notice, as the second show finds its id taken, but each adds a
  // wait of its own.
  const waiting = [snackbars.showConnectionError(), snackbars.showConnectionError()]
  expect(snackbars.currentSnackbar?.id).toBe(CONNECTION_LOST_SNACKBAR_ID)
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  await Promise.all(waiting)

  snackbars.setPostponedByNative(false)
  // The hold never removed 'a' from the queue, so it is current again once the hold ends.
  expect(snackbars.currentSnackbar?.id).toBe('a')
})

test('nobody is left waiting for a notice that is closed, loses its layout or has none', async () => {
  const { snackbars, detachHolder } = await setUp()
  const closed = snackbars.showConnectionError()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'cancel')
  await expect(closed).rejects.toThrow('closed')

  const orphaned = snackbars.showConnectionError()
  // The store hides the notice a tick after this, when it still counts no holder, and that rejects
  // the wait.
  detachHolder()
  await expect(orphaned).rejects.toThrow('closed')
  // With the holder count at zero the call is refused before anything is queued, hence the other
  // message.
  await expect(snackbars.showConnectionError()).rejects.toThrow('cannot be shown')
})

test('the connection notice tells of a bet before anything else that waits', async () => {
  const { snackbars } = await setUp()
  useTranslator().updateTexts([{ key: 'TOVU_SLIP_RETRY_UNANSWERED', value: 'It may stand' }])
  // The first read queues the general text, the bet replaces it in place, and the last read
  // changes nothing because the id is taken.
  for (const operationName of ['getEvents', 'makeBatchSlip', 'getEvents'])
    void snackbars.showConnectionError(new ApiConnectionError({ operationName }))
  expect(snackbars.currentSnackbar?.text).toBe('It may stand')
})

test('with backup domains on, a retry opens the page that was loading', async () => {
  const { snackbars } = await setUp(true)
  const onRedirect = vi.fn()
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.REDIRECT, onRedirect)
  snackbars.setConnectionLostRoute('/live?tab=2')

  void snackbars.showConnectionError()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  // The stored address arrives split into path and query.
  expect(onRedirect).toHaveBeenCalledWith({ to: { path: '/live', query: { tab: '2' }, force: true } })
})

test.each([
  { isMutation: false, isKept: false, mayReload: true },
  { isMutation: true, isKept: false, mayReload: false },
  { isMutation: false, isKept: true, mayReload: false },
])('a retry reloads nothing, and lets lost code do so only when no outcome is awaited: %j', async (given) => {
  const { snackbars } = await setUp(true)
  // The stub keeps the page from really reloading, and the reset clears calls counted in an
  // earlier row.
  const reload = vi.spyOn(window.location, 'reload').mockReset().mockReturnValue()
  snackbars.keepPageWhile(() => given.isKept)

  const retry = snackbars.showConnectionError(Object.assign(new ApiConnectionError(), { isMutation: given.isMutation }))
  // A plain read waits beside the given error. One answer goes to all waits, so a single mutation
  // among them makes mayReload false for both.
  void snackbars.showConnectionError(new ApiConnectionError())
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')

  expect(await retry).toEqual({ mayReload: given.mayReload })
  expect(reload).not.toHaveBeenCalled()
})

test("a logout drops the customer's snack bars, and a guest gets no new one", async () => {
  const { snackbars } = await setUp()
  const onHide = vi.fn()
  useAuthStore().setLoggedIn(true)
  snackbars.show({ text: 'own', requiresAuth: true, onHide })
  snackbars.show({ text: 'general' })
  expect(snackbars.currentSnackbar?.text).toBe('own')

  useAuthStore().setLoggedIn(false)
  snackbars.show({ text: 'late', requiresAuth: true })
  expect(onHide).toHaveBeenCalledOnce()
  expect(snackbars.currentSnackbar?.text).toBe('general')
  // The id was made up by show, so it is read back from the store.
  await snackbars.respond(snackbars.currentSnackbar?.id ?? '', 'cancel')
  expect(snackbars.currentSnackbar).toBeUndefined()
})

test('the connection notice is reported once, and debugging keeps the last ten errors', async () => {
  const { snackbars } = await setUp()
  const { pushDL } = spyOnStoreAnalytics()
  void snackbars.showConnectionError(new ApiConnectionError())
  // Debugging is still off here, so the error raised the notice but was not recorded.
  expect(readConnectionErrors()).toEqual([])

  enableDebug()
  // Eleven errors and the nameless one after them make twelve records, of which the last ten stay.
  for (let count = 0; count < 11; count += 1) void snackbars.showConnectionError(new ApiConnectionError())
  void snackbars.showConnectionError()
  expect(readConnectionErrors()).toHaveLength(10)
  expect(readConnectionErrors().at(-1)).toEqual({ date: expect.any(String), name: 'Unknown error' })

  // The showing is reported by a watcher on the current id. Without this tick the notice would
  // come and go before the watcher ran, and only the answer would be reported.
  await nextTick()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  expect(pushDL.mock.calls.map(([event]) => event)).toEqual(['snackbarPopup', 'snackbarCtaButton'])
})

test('a press whose dialog cannot be loaded is answered by the connection notice, and so is the next', async () => {
  const { snackbars } = await setUp()
  vi.useFakeTimers()
  const Dialog = getAsyncDialog(() => Promise.reject(new TypeError('Failed to fetch')))
  const isOpen = ref(false)
  mount(() => (isOpen.value ? h(Dialog, { onClose: () => (isOpen.value = false) }) : null), {
    global: { config: { errorHandler: () => {} } },
  })
  for (const _press of [1, 2]) {
    isOpen.value = true
    // Moves the fake clock on and lets pending promises run, so that the load can fail and the
    // error component can mount.
    await vi.advanceTimersByTimeAsync(10_000)
    expect([isOpen.value, snackbars.currentSnackbar?.id]).toEqual([false, CONNECTION_LOST_SNACKBAR_ID])
    // Clears the notice, so that the second round finds one only if its own press has raised it.
    await snackbars.hide(CONNECTION_LOST_SNACKBAR_ID)
  }
  vi.useRealTimers()
})

test('the connection notice goes with the last one who still wants something', async () => {
  const { snackbars } = await setUp()
  const [start, setting] = ['start', 'setting'].map((operationName) =>
    Object.assign(new ApiConnectionError({ operationName }), { isMutation: true }),
  )
  const outcomes = [start, setting].map((error) => snackbars.showConnectionError(error))

  // Errors are matched by identity, so the second wait survives although both are mutations of the
  // same kind.
  snackbars.dropConnectionError((error) => error === start)
  await expect(outcomes[0]).rejects.toThrow('closed')
  expect(snackbars.currentSnackbar?.id).toBe(CONNECTION_LOST_SNACKBAR_ID)
  snackbars.dropConnectionError((error) => error === setting)
  await expect(outcomes[1]).rejects.toThrow('closed')
  expect(snackbars.currentSnackbar).toBeUndefined()
})

test.each([
  { name: 'reads alone', waiting: [{}], isShownAfter: false },
  { name: 'reads beside a mutation', waiting: [{}, { isMutation: true }], isShownAfter: true },
  { name: 'reads beside code that only a reload brings', waiting: [{}, undefined], isShownAfter: true },
  { name: 'a login', waiting: [{ isMutation: true, isForSession: true }], isShownAfter: false },
])('when the connection is back, $name go on without a reload', async ({ waiting, isShownAfter }) => {
  const { snackbars } = await setUp(true)
  const reload = vi.spyOn(window.location, 'reload').mockReset().mockReturnValue()
  // Each callback runs as far as its first await at once, so all the waits are registered before
  // isResumeDue is read. An undefined entry stands for code that failed to load.
  const outcomes = waiting.map(async (call) => {
    const error = call && Object.assign(new ApiConnectionError(), call)
    return snackbars.showConnectionError(error).then(() => 'resumed')
  })
  expect(snackbars.isResumeDue).toBe(true)

  snackbars.resume()
  // In each row one wait can be resumed. The others are still pending, so the race ends with that
  // one.
  expect(await Promise.race(outcomes)).toBe('resumed')
  expect([!!snackbars.currentSnackbar, snackbars.isResumeDue]).toEqual([isShownAfter, false])
  // Rejects the waits that resume left alone; without it allSettled would never finish.
  if (isShownAfter) snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'cancel')
  const settled = await Promise.allSettled(outcomes)
  expect(settled.filter(({ status }) => status === 'fulfilled')).toHaveLength(1)
  expect(reload).not.toHaveBeenCalled()
})

test('a login whose page has been left waits for Retry, like any other press', async () => {
  const { snackbars } = await setUp()
  const error = Object.assign(new ApiConnectionError(), { isMutation: true, isForSession: true })
  const login = snackbars.showConnectionError(error)
  // The wait holds the route name from the moment of failure. It no longer equals the current one,
  // so the login does not count as resumable.
  useRouterStore().setCurrentRoute({ ...START_LOCATION, name: RouteName.HOME }, '#/')
  expect(snackbars.isResumeDue).toBe(false)
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  await login
})

test('what a login or logout has called off leaves no notice behind', async () => {
  const { snackbars } = await setUp()
  const auth = useAuthStore()
  for (const isLoggedIn of [true, false]) {
    let isMeant = true
    const error = Object.assign(new ApiConnectionError(), { isMutation: true, isStillMeant: () => isMeant })
    const outcome = snackbars.showConnectionError(error)
    // The store asks isStillMeant anew each time. It had to be true for the call to be accepted,
    // and false before the login or logout makes the store look again.
    isMeant = false
    auth.setLoggedIn(isLoggedIn)
    await expect(outcome).rejects.toThrow('closed')
    expect(snackbars.currentSnackbar).toBeUndefined()
  }
})

test('the login that carries a session over goes on by itself, but not once its customer counts as out', async () => {
  const { snackbars } = await setUp()
  const ask = () => {
    const own = { isMutation: true, isForSession: true, isSessionUpdate: true }
    return snackbars.showConnectionError(Object.assign(new ApiConnectionError(), own))
  }
  // A session update is refused for a guest, so the customer has to be logged in before the first
  // ask.
  useAuthStore().setLoggedIn(true)
  const resumed = ask()
  // A session update is resumable on any route, unlike the plain login in the test above.
  useRouterStore().setCurrentRoute({ ...START_LOCATION, name: RouteName.HOME }, '#/')
  snackbars.resume()
  await resumed

  const dropped = ask()
  useAuthStore().setLoggedIn(false)
  await expect(dropped).rejects.toThrow('closed')
  // Now that the customer is out, a new request is refused at once instead of waiting.
  await expect(ask()).rejects.toThrow('cannot be shown')
})
