import { showErrorDialog } from '@/analytics/errors/errorDialog'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { isSessionUpdateRequired, noteSession } from '@/native/sessions/sessions'
import { useAppRouter } from '@/routing/useAppRouter'
import { IS_CLEAR_PASSWORD_KEY } from '@/stores/auth/useAuthStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { updateSession } from '@/stores/boot/updateSession'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'

/** The splash waits for the login. */
const LONGEST_RENEWAL = 15 * SECOND_MS

function callOffLogin(): void {
  noteSession('loginNeeded')
  useGraphqlClient()?.clearQueue('queries')
}

function tellIfOut(): void {
  if (useIsLoggedIn().isLoggedIn.value) return
  // As for every session that has ended with this message: the password must be typed.
  useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
  showErrorDialog(new GqlApiSessionExpiredError({ extensions: { errorCode: 'ACCESS_DENIED' } }), useAppRouter())
}

/** Lets the customer in on the origin of this start. Whoever has to log in by hand reads so over the first page. */
export async function renewSession(): Promise<void> {
  const isRequired = isSessionUpdateRequired()
  const timer = setTimeout(callOffLogin, LONGEST_RENEWAL)
  await updateSession()
  clearTimeout(timer)
  if (isRequired) useOnAppContentLoadedCallback().performOnLoad(tellIfOut)
}
