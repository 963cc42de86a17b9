import { setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { endOwedSessions } from '@/native/sessions/endOwedSessions'
import { isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import { isLogoutOwed, isSessionUpdateRequired, noteSession } from '@/native/sessions/sessions'
import { importComponent } from '@/routing/lazy/importComponent'
import { useAuthStore } from '@/stores/auth/useAuthStore'

/**
 * A session holds on one origin only. So the customer is logged in again, if need be, at every start, after every switch
 * of origin, and when the root settings say that nobody is in: the login may have got lost, with a file or an answer.
 * A session that the server has refused where it was in use is not renewed: its customer must log in by hand.
 * False when the session there is owed a logout: nothing of the customer on the screen may be sent in it.
 */
export async function updateSession(): Promise<boolean> {
  // The client will repeat that login on the new origin.
  if (isLoginUnderWay()) {
    noteSession('logoutOwed')
    return true
  }
  void endOwedSessions()
  if (isSessionUpdateRequired()) {
    backupDebug('session update is required')
    // A guest's first odds must not wait for what only customers need. Without it the start goes on, with a guest.
    await importComponent(() => import('./logInAgain'))
      .then(({ logInAgain }) => logInAgain())
      .catch((error) => backupDebug('session update failed', error))
  }
  // The splash does not wait for the database.
  void setUpdateSessionFlag(false)
  const auth = useAuthStore()
  const isOut = auth.isLoggedIn && !isLoginUnderWay() && isLogoutOwed()
  if (isOut) auth.setLoggedIn(false)
  return !isOut
}
