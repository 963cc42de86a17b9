/*
 * Checks the sync timers against a fake clock: periods, backoff, suspension, forced runs, login
 * changes and the life of a component's timer. Each test starts with a new app scope and a new
 * Pinia, so configured periods and the count of forced syncs do not carry over. The tests move
 * time with `pass` and then compare how often, and with which arguments, the callback ran.
 */
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, ref } from 'vue'
import { mountIntoParkedPage, mountKeptAlive } from '@testing/mountKeptAlive'
import { Deferred } from '@/kernel/async/Deferred'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useComponentSyncState } from './useComponentSyncState'
import { useForceSyncStateAll } from './useModulesSyncStore'
import { useModuleTimersStore } from './useModuleTimersStore'
import { useSyncState } from './useSyncState'

beforeEach(() => {
  vi.useFakeTimers()
  const app = createApp({})
  provideAppScope(app, createAppScope())
  setActivePinia(createPinia())
})

afterEach(() => {
  vi.useRealTimers()
})

/**
 * The async variant lets promises settle between timers. `runScheduled` plans the next run only
 * after awaiting the callback, so a synchronous advance would see one run at most.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test('runs silently once a period, and starts over when its period changes', async () => {
  const refresh = vi.fn()
  useSyncState(refresh, 'i18n')
  await pass(59_999)
  expect(refresh).not.toHaveBeenCalled()
  // The clock now stands at 90 s: one run at 60 s, the next due at 120 s.
  await pass(30_001)
  expect(refresh.mock.calls).toEqual([[true]])

  // The change drops the run due at 120 s and counts the new period from now, so the second run
  // comes at 210 s.
  useModuleTimersStore().setModuleTimeouts({ i18n: 120_000 })
  await pass(119_999)
  expect(refresh).toHaveBeenCalledTimes(1)
  await pass(1)
  expect(refresh).toHaveBeenCalledTimes(2)
})

test('refuses an empty timer name', () => {
  expect(() => useSyncState(vi.fn(), '')).toThrow('Please provide timerName to use syncState')
})

test('backs off from the second failure in a row, passes the failures on and recovers', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0)
  const failures = collectUnhandledFailures()
  const start = Date.now()
  const seconds: number[] = []
  useSyncState(() => {
    // `push` returns the new length, so runs one to four fail and the fifth succeeds.
    if (seconds.push((Date.now() - start) / 1000) <= 4) throw new Error('down')
  }, ref(10_000))

  await pass(150_000)
  // The gaps are 10, 10, 20, 40, 60 and 10 s: the first failure costs no extra wait, the last
  // backoff stops at 60 instead of 80, and the success at 140 s brings the plain period back.
  expect(seconds).toEqual([10, 20, 40, 80, 140, 150])
  expect(failures).toHaveLength(4)
})

test('schedules nothing while its condition fails or its period is 0', async () => {
  const refresh = vi.fn()
  const condition = ref(false)
  const period = ref(1000)
  useSyncState(refresh, period, { condition })
  await pass(5000)
  condition.value = true
  // Holds one run, at 1000 ms; the one due at 2000 ms is cancelled when the period becomes 0.
  await pass(1500)
  period.value = 0
  await pass(5000)
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('resuming waits a full period, and changes nothing on a running timer', async () => {
  const refresh = vi.fn()
  const { resumeSyncState } = useSyncState(refresh, ref(1000), { suspendedByDefault: true })
  await pass(5000)
  resumeSyncState()
  await pass(999)
  expect(refresh).not.toHaveBeenCalled()
  // Returns early, as the timer is no longer suspended. A restart here would move the run from
  // 1000 ms to 1999 ms.
  resumeSyncState()
  await pass(1)
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('never overlaps its own runs, even when rescheduled in the middle of one', async () => {
  const answer = new Deferred()
  const refresh = vi.fn(() => answer.promise)
  const period = ref(1000)
  const { pauseSyncState, resumeSyncState } = useSyncState(refresh, period)
  await pass(1000)
  // The unresolved answer keeps the first run open. The calls and the new period each reach
  // `schedule`, which plans nothing until that run ends and then uses 500 ms.
  pauseSyncState()
  resumeSyncState()
  period.value = 500
  await pass(5000)
  expect(refresh).toHaveBeenCalledTimes(1)

  answer.resolve()
  await pass(500)
  expect(refresh).toHaveBeenCalledTimes(2)
})

test('a forced sync runs a suspended timer once, even after another one has thrown', async () => {
  const failures = collectUnhandledFailures()
  const refresh = vi.fn()
  // Throws synchronously and is registered first, so it would stop the next timer's run if the
  // error were not turned into a rejection.
  useSyncState(() => JSON.parse('{'), 'broken', { suspendedByDefault: true })
  useSyncState(refresh, 'user', { suspendedByDefault: true })

  useForceSyncStateAll()()
  // Two default periods, to show that the forced run does not wake a suspended timer.
  await pass(120_000)
  expect(refresh.mock.calls).toEqual([[true]])
  expect(failures).toHaveLength(1)
})

test('a logout runs the timers aloud; the login state of the start-up does not', async () => {
  const refresh = vi.fn()
  const optedOut = vi.fn()
  useSyncState(refresh, 'user')
  useSyncState(optedOut, 'root', { disableLoginLogoutHandlers: true })

  useAuthStore().setLoggedIn(true, true)
  // No time passes, but the login watcher gets its flush; without this the next check would pass
  // before the watcher had run.
  await pass(0)
  expect(refresh).not.toHaveBeenCalled()

  useAuthStore().forgotSession()
  await pass(0)
  // One call without arguments: `silent` stays undefined, whereas scheduled and forced runs pass
  // true.
  expect(refresh.mock.calls).toEqual([[]])
  expect(optedOut).not.toHaveBeenCalled()
  expect(localStorage.getItem('isClearPasswordOnLogin')).toBe('true')
})

test("a component's timer rests while it is parked and ends with it", async () => {
  const refresh = vi.fn()
  const { park, show, unmount } = mountKeptAlive(() => useComponentSyncState(refresh, ref(1000)))
  await pass(2000)
  await park()
  await pass(5000)
  expect(refresh).toHaveBeenCalledTimes(2)

  await show()
  await pass(2000)
  expect(refresh).toHaveBeenCalledTimes(4)

  unmount()
  // The watcher of forced syncs ended with the component's scope, so this no longer reaches the
  // callback.
  useForceSyncStateAll()()
  await pass(5000)
  expect(refresh).toHaveBeenCalledTimes(4)
})

test('a component that comes late to a parked page polls once the page is shown', async () => {
  const refresh = vi.fn()
  // Mounting alone must not start the timer; it waits for the activation that `show` brings.
  const { show } = await mountIntoParkedPage(() => useComponentSyncState(refresh, ref(1000)))
  await pass(5000)
  expect(refresh).not.toHaveBeenCalled()

  await show()
  await pass(1000)
  expect(refresh).toHaveBeenCalledOnce()
})
