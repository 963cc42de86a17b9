import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiRateLimiterError } from '@/api/errors/subRequestErrors'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { endLeftSession } from '@/native/sessions/endLeftSession'
import { getSessionOrigin, isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import {
  getOwner,
  isOwnerReplaced,
  isRenewalDue,
  mayRenewSession,
  noteLogout,
  noteRenewalRefused,
  noteStranger,
} from '@/native/sessions/sessionEvents'
import { isShownCustomerReplaced } from '@/stores/auth/phoneOwner'
import { getFullAuthData } from '@/stores/storage/authData'
import { getLoginType } from '@/stores/user/getLoginType'
import { useUserStore } from '@/stores/user/useUserStore'

/** Without a login, a session that is open here may be anybody's, unless it is known to be the customer's. */
async function endStrangersSession(): Promise<void> {
  const origin = getSessionOrigin()
  if (isOwnerReplaced()) noteLogout(origin)
  else if (isRenewalDue(origin)) noteStranger(origin)
  else return
  await endLeftSession(origin)
}

async function logInWithStoredCredentials(): Promise<void> {
  const owner = getOwner()
  // This tab still holds the former credentials.
  if (isShownCustomerReplaced()) return

  const { login, password, cordovaDeviceUUID, appGUID } = await getFullAuthData()
  // The credentials outlive a logout, for biometric login's sake. And whoever logs in meanwhile is the one who is here.
  const isStillDue = () => mayRenewSession() && !isLoginUnderWay() && (!owner || getOwner() === owner)
  if (!isStillDue()) return
  const canLogIn = login && password && !isOwnerReplaced()
  if (!canLogIn) return endStrangersSession()

  const user = useUserStore()
  const fingerprint = cordovaDeviceUUID
  const loginType = getLoginType(login)
  await user.auth({ username: login, password, cordovaDeviceUUID, fingerprint, appGUID, loginType }, isStillDue)
  // The credentials were another's, left by a version that did not know whose they are.
  if (owner && getOwner() !== owner) await user.logout()
}

/** Gives the origin in use a session of the customer who is logged in. Never fails. */
export async function renewSession(): Promise<void> {
  try {
    await logInWithStoredCredentials()
  } catch (error) {
    backupDebug('session update failed', error)
    // When an origin dies, a great many customers come at once to the next.
    const mayPassLater = isAnswerLost(error) || error instanceof GqlApiRateLimiterError
    if (error instanceof ApiError && !mayPassLater) noteRenewalRefused()
  }
}
