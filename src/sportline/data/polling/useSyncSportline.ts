import { watch } from 'vue'
import { useRootStore } from '@/stores/root/useRootStore'
import { type SyncCallback, type SyncStateOptions, type SyncTimer, useSyncState } from '@/stores/sync/useSyncState'

/**
 * A poll of the line. The line is the same for guests and customers, so a login does not run it; a new change tag of
 * the catalogue does, at once and not silently.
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

  return sync
}

/** A poll of something that belongs to the customer, not to the catalogue. */
export const useSyncSportlineWithoutCTag = useSyncState
