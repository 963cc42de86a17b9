import { computed, ref, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { getBackoffDelay } from '@/kernel/async/getBackoffDelay'
import { Timer } from '@/kernel/time/Timer'
import { useModulesSyncStore } from './useModulesSyncStore'
import { useModuleTimeout } from './useModuleTimeout'

/** A refresh. `silent` is true except after a login or logout. Runs may overlap. */
export type SyncCallback = (silent?: boolean) => unknown

/** A timer name, whose period the site configuration sets, or a reactive period in milliseconds. */
export type SyncTimer = string | Readonly<Ref<number | null | undefined>> | (() => number | null | undefined)

export interface SyncStateOptions {
  /** The timer waits for `resumeSyncState`. */
  suspendedByDefault?: boolean
  /** No run after a login or logout. */
  disableLoginLogoutHandlers?: boolean
  /** The timer schedules runs only while this holds. */
  condition?: MaybeRefOrGetter<boolean>
  /** Marks a timer that must go on in the background. In the phone app all of them do. */
  canSyncInBackground?: boolean
}

/**
 * Calls a refresh periodically, the first time one period from now, and backs off while it fails. A forced sync and a
 * change of the login state call it at once, even while the timer is paused. Failures reach the global error handler.
 *
 * The end of the caller's scope does not stop the timer: components use `useComponentSyncState`.
 */
export function useSyncState(callback: SyncCallback, timer: SyncTimer, options: SyncStateOptions = {}) {
  if (!timer) throw new Error('Please provide timerName to use syncState')

  const { suspendedByDefault = false, disableLoginLogoutHandlers = false, condition = true } = options
  const { timeout } = typeof timer === 'string' ? useModuleTimeout(timer) : useModuleTimeout(undefined, timer)
  const isSuspended = ref(suspendedByDefault)
  const isSyncAvailable = computed(() => !isSuspended.value && toValue(condition) && timeout.value > 0)

  let pendingRun: number | undefined
  let failuresInRow = 0
  let isRunning = false

  function schedule() {
    Timer.clearTimeout(pendingRun)
    // A run in progress schedules the next one itself when it ends.
    if (isRunning || !isSyncAvailable.value) return
    pendingRun = Timer.setTimeout(runScheduled, getBackoffDelay({ baseDelay: timeout.value, failuresInRow }))
  }

  function restart() {
    failuresInRow = 0
    schedule()
  }

  async function runScheduled() {
    isRunning = true
    try {
      await callback(true)
      failuresInRow = 0
    } catch (error) {
      failuresInRow += 1
      throw error
    } finally {
      isRunning = false
      schedule()
    }
  }

  // Async, so that a refresh that throws at once becomes a rejection and cannot keep the other timers from running.
  async function runOutOfTurn(...args: Parameters<SyncCallback>) {
    await callback(...args)
  }

  function pauseSyncState() {
    isSuspended.value = true
    schedule()
  }

  function resumeSyncState() {
    if (!isSuspended.value) return
    isSuspended.value = false
    restart()
  }

  watch(isSyncAvailable, restart, { immediate: true })
  watch(timeout, schedule)

  const modulesSync = useModulesSyncStore()
  modulesSync.watchGlobalSyncState(() => void runOutOfTurn(true))
  if (!disableLoginLogoutHandlers) modulesSync.watchLoggedInSyncState(() => void runOutOfTurn())

  return { timeout, isSyncAvailable, pauseSyncState, resumeSyncState }
}
