import { onScopeDispose, watch } from 'vue'
import { useIsAmericanOdds } from '@/sportline/data/settings/useOddsSettings'
import { useRootStore } from '@/stores/root/useRootStore'
import { useModulesSyncStore } from '@/stores/sync/useModulesSyncStore'
import { type SyncCallback, type SyncStateOptions, type SyncTimer, useSyncState } from '@/stores/sync/useSyncState'

/**
 * A poll of the line. The line is the same for guests and customers, so a login does not run it; a new change tag of
 * the catalogue does, at once and not silently, and so do another odds format and the return of the network.
 */
export function useSyncSportline(callback: SyncCallback, timer: SyncTimer, options: SyncStateOptions = {}) {
  const root = useRootStore()
  const sync = useSyncState(callback, timer, { ...options, disableLoginLogoutHandlers: true })

  watch(
    () => root.cTag,
    () => {
      if (sync.isSyncAvailable.value) void callback()
    },
  )

  /** Runs that failed in the background or offline have made the timer wait up to a minute, too long for live odds. */
  function forgetFailures(): void {
    if (!sync.isSyncAvailable.value) return
    sync.pauseSyncState()
    sync.resumeSyncState()
  }

  function runSilently(): void {
    if (sync.isSyncAvailable.value) void callback(true)
  }

  function runOnline(): void {
    runSilently()
    forgetFailures()
  }

  watch(useIsAmericanOdds().isAmericanOdds, runSilently)
  useModulesSyncStore().watchGlobalSyncState(forgetFailures)
  window.addEventListener('online', runOnline)
  onScopeDispose(() => window.removeEventListener('online', runOnline), true)

  return sync
}

/** A poll of something that belongs to the customer, not to the catalogue. */
export const useSyncSportlineWithoutCTag = useSyncState
