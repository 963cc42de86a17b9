import { isSessionUpdateRequired, setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { endLeftSessions } from '@/native/sessions/endLeftSession'
import { getSessionOrigin, isLoginUnderWay, trackLogin } from '@/native/sessions/loginsUnderWay'
import { isRenewalDue } from '@/native/sessions/sessionEvents'

/** A session holds on one origin only, so after a switch the customer is logged in again. Tried once for each switch. */
export async function updateSession(): Promise<void> {
  // The client will repeat that login on the new origin.
  if (isLoginUnderWay()) return trackLogin()
  void endLeftSessions()
  if (!isRenewalDue(getSessionOrigin()) && !(await isSessionUpdateRequired())) return
  backupDebug('session update is required')
  try {
    const { renewSession } = await import('./renewSession')
    await renewSession()
    await setUpdateSessionFlag(false)
  } catch (error) {
    // Without it the visitor is a guest, which must not keep the app from starting.
    backupDebug('session update failed', error)
  }
}
