import { defineStore } from 'pinia'
import { nextTick, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { isSessionUpdateRequired, noteSession } from '@/native/sessions/sessions'
import { useIsLoggedIn } from './useIsLoggedIn'

/** Local-storage key of the mark that the session was lost; the next successful login removes it. */
export const IS_CLEAR_PASSWORD_KEY = 'isClearPasswordOnLogin'

export const useAuthStore = defineStore('auth', () => {
  const { isLoggedIn } = useIsLoggedIn()
  /** The root settings have set the login flag at least once. */
  const isLoadedFromRoot = ref(false)
  /** The customer is let in only to finish a PIN reset; the root settings leave the login flag alone meanwhile. */
  const isTemporarySession = ref(false)

  function setLoggedIn(value: boolean, fromRoot = false) {
    isLoggedIn.value = value
    // A tick later, so that the flag's watchers can tell the start-up value from a login.
    if (fromRoot) void nextTick(() => (isLoadedFromRoot.value = true))
  }

  /** For a session that has ended by itself, or has become another customer's. */
  function leaveWithoutLogout() {
    useGraphqlClient()?.clearQueue('queries')
    setLoggedIn(false)
  }

  /** For a session that the server refuses. */
  function forgotSession() {
    noteSession('refused')
    // A new origin refuses whoever has yet to get a session there. The stored password will open it.
    if (!isSessionUpdateRequired()) useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
    leaveWithoutLogout()
  }

  function setIsTemporarySession(value: boolean) {
    isTemporarySession.value = value
  }

  return {
    isLoggedIn,
    isLoadedFromRoot,
    isTemporarySession,
    setLoggedIn,
    leaveWithoutLogout,
    forgotSession,
    setIsTemporarySession,
  }
})
