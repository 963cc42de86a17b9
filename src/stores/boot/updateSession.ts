import { isSessionUpdateRequired, setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { endLeftSessions } from '@/native/sessions/endLeftSession'
import { getSessionOrigin, isLoginUnderWay, trackLogin } from '@/native/sessions/loginsUnderWay'
import { isRenewalDue, mayRenewSession } from '@/native/sessions/sessionEvents'
import { importComponent } from '@/routing/lazy/importComponent'
import { isShownCustomerOut } from '@/stores/auth/phoneOwner'
import { useAuthStore } from '@/stores/auth/useAuthStore'

async function renewIfDue(): Promise<void> {
  if (!isRenewalDue(getSessionOrigin()) && !(await isSessionUpdateRequired())) return
  backupDebug('session update is required')
  try {
    // A guest's first odds must not wait for what only customers need.
    if (mayRenewSession()) {
      const { renewSession } = await importComponent(() => import('./renewSession'))
      await renewSession()
    }
    // The flag is down at once; the splash does not wait for the database.
    void setUpdateSessionFlag(false)
  } catch (error) {
    // Without it the visitor is a guest, which must not keep the app from starting.
    backupDebug('session update failed', error)
  }
}

/**
 * A session holds on one origin only, so after a switch the customer is logged in again. If that gets lost, the client
 * tries it once more whenever the server says that nobody is in.
 * False when another customer may be logged in there instead: nothing of this one's may be sent there.
 */
export async function updateSession(): Promise<boolean> {
  // The client will repeat that login on the new origin.
  if (isLoginUnderWay()) {
    trackLogin()
    return true
  }
  void endLeftSessions()
  await renewIfDue()
  const auth = useAuthStore()
  const isStrangers = auth.isLoggedIn && !isLoginUnderWay() && isShownCustomerOut()
  if (isStrangers) auth.setLoggedIn(false)
  return !isStrangers
}
