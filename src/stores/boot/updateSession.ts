import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { isSessionUpdateRequired, setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { getFullAuthData } from '@/stores/storage/authData'
import { LOGGED_OUT_KEY } from '@/stores/storage/storageKeys'
import { getLoginType } from '@/stores/user/getLoginType'
import { useUserStore } from '@/stores/user/useUserStore'

async function logInWithStoredCredentials(): Promise<void> {
  const { login, password, cordovaDeviceUUID, appGUID } = await getFullAuthData()
  // The credentials outlive a logout, for biometric login's sake.
  if (!login || !password || useLocalStorageManager().getItem(LOGGED_OUT_KEY)) return

  await useUserStore().auth({
    username: login,
    password,
    cordovaDeviceUUID,
    fingerprint: cordovaDeviceUUID,
    appGUID,
    loginType: getLoginType(login),
  })
}

/** A session holds on one origin only, so after a switch the customer is logged in again. Tried once for each switch. */
export async function updateSession(): Promise<void> {
  if (!(await isSessionUpdateRequired())) return
  backupDebug('session update is required')
  await logInWithStoredCredentials().catch((error) => backupDebug('session update failed', error))
  await setUpdateSessionFlag(false)
}
