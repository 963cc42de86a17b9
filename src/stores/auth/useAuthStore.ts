import { defineStore } from 'pinia'
import { nextTick, onScopeDispose, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { getSessionOrigin } from '@/native/sessions/loginsUnderWay'
import { noteRefusedSession } from '@/native/sessions/sessionEvents'
import { isAnySessionOpen, parseSessionRecord, SESSION_RECORD_KEY } from '@/native/sessions/sessionRecord'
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

  /** For a session that ended without a logout from here, or has become another customer's. */
  function leaveSession() {
    useGraphqlClient()?.dropSession()
    setLoggedIn(false)
  }

  function leaveWithoutPassword() {
    useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
    leaveSession()
  }

  /** Drops a session that the server refuses. Most often there is nobody left to send a logout to. */
  function forgotSession() {
    noteRefusedSession(getSessionOrigin())
    leaveWithoutPassword()
  }

  function setIsTemporarySession(value: boolean) {
    isTemporarySession.value = value
  }

  // All tabs share one session. After a logout in another, this one would spend the money of whoever logs in next.
  function followOtherTabs({ key, newValue }: StorageEvent) {
    if (key !== SESSION_RECORD_KEY) return
    // It was answered to whoever was here before.
    useGraphqlClient()?.dropAnswersAhead()
    if (!isLoggedIn.value) return
    const record = parseSessionRecord(newValue)
    if (record && !isAnySessionOpen(record)) leaveWithoutPassword()
  }

  window.addEventListener('storage', followOtherTabs)
  onScopeDispose(() => window.removeEventListener('storage', followOtherTabs))

  return {
    isLoggedIn,
    isLoadedFromRoot,
    isTemporarySession,
    setLoggedIn,
    leaveSession,
    forgotSession,
    setIsTemporarySession,
  }
})
