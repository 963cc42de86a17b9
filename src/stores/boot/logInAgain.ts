import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiRateLimiterError } from '@/api/errors/subRequestErrors'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import { isSessionUpdateRequired, noteSession } from '@/native/sessions/sessions'
import { IS_CLEAR_PASSWORD_KEY } from '@/stores/auth/useAuthStore'
import { getFullAuthData } from '@/stores/storage/authData'
import { getLoginType } from '@/stores/user/getLoginType'
import { isWrongLogin } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'

/** With the stored credentials. Never fails. */
export async function logInAgain(): Promise<void> {
  // The credentials outlive a logout, for biometric login's sake. And whoever logs in meanwhile is the one who is here.
  const isStillRequired = () => isSessionUpdateRequired() && !isLoginUnderWay()
  try {
    const { login, password, cordovaDeviceUUID, appGUID } = await getFullAuthData()
    if (!isStillRequired()) return
    if (!login || !password) return noteSession('loginNeeded')

    const fingerprint = cordovaDeviceUUID
    const loginType = getLoginType(login)
    const payload = { username: login, password, cordovaDeviceUUID, fingerprint, appGUID, loginType }
    await useUserStore().auth(payload, isStillRequired)
  } catch (error) {
    backupDebug('session update failed', error)
    // When an origin dies, a great many customers come at once to the next.
    const mayPassLater = isAnswerLost(error) || error instanceof GqlApiRateLimiterError
    if (!(error instanceof ApiError) || mayPassLater) return
    noteSession('loginNeeded')
    if (isWrongLogin(error)) useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
  }
}
