import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorage } from '@/kernel/storage/storageManagers'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { readSessions } from '@/native/sessions/sessions'
import { getPlugin } from '@/platform/shellPlugins'
import { parseCookieString } from '@/stores/cookies/parseCookieString'

/** In local storage, while a customer is logged in. */
const LOGGED_IN_KEY = 'userLoginKey'
const SESSION_ID_KEY = 'cordovaJsessionid'

function logFailure(error: unknown): void {
  logger.error('Failed to update the stored session id', error)
}

/** Tells the shell that a customer is logged in, and leaves it the session id. */
export function doNativeLogin(): void {
  useLocalStorage().setItem(LOGGED_IN_KEY, '1')
  const { JSESSIONID } = parseCookieString(getPlugin('http').getCookieString(getNativeAppOrigin()))
  // The shell's client may still know a former customer's.
  if (JSESSIONID && !readSessions().isInWebView)
    SecuredKeyStoreManager.getInstance().set(SESSION_ID_KEY, JSESSIONID).catch(logFailure)
}

/** Whether a customer was logged in when the app last ran on this device. */
export function wasLastLoggedIn(): boolean {
  return useLocalStorage().getItem(LOGGED_IN_KEY) !== null
}

export function doNativeLogout(): void {
  useLocalStorage().removeItem(LOGGED_IN_KEY)
  SecuredKeyStoreManager.getInstance().delete(SESSION_ID_KEY).catch(logFailure)
}
