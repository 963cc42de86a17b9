import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useAuthStore } from '@/stores/auth/useAuthStore'

/** Always true: the timers run on in the background, and the shell forces them all when the app comes back. */
export function isDocumentVisible(): boolean {
  return true
}

/** Fans out the two triggers that run every sync timer out of turn. The watchers end with their caller's scope. */
export const useModulesSyncStore = defineStore('modules-sync', () => {
  const auth = useAuthStore()
  const forcedSyncs = ref(0)

  function forceSyncStateAll() {
    forcedSyncs.value += 1
  }

  function watchGlobalSyncState(callback: () => void): () => void {
    return watch(forcedSyncs, () => void callback(), { flush: 'sync' })
  }

  /** Skips the value that the root settings give at start-up, which is no login. */
  function watchLoggedInSyncState(callback: () => void): () => void {
    return watch(
      () => auth.isLoggedIn,
      () => {
        if (auth.isLoadedFromRoot) callback()
      },
    )
  }

  return {
    isDocumentVisible: computed(isDocumentVisible),
    forceSyncStateAll,
    watchGlobalSyncState,
    watchLoggedInSyncState,
  }
})

export function useForceSyncStateAll(): () => void {
  return useModulesSyncStore().forceSyncStateAll
}
