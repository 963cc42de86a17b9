import { setDebugNamespaces } from '@/kernel/logging/getDebugLogger'
import { isLocalStorageAvailable } from './storageAvailability'
import { useLocalStorage } from './storageManagers'

/** Local-storage keys with which developers turn diagnostics on. */
export enum DEBUG_KEY {
  /** Sends the debug request header. */
  GENERAL = 'DEBUG',
  /** Holds the namespace pattern of the debug loggers. */
  CONSOLE = 'debug',
  ERROR_CONSOLE_DISABLED = 'ERROR_CONSOLE_DISABLED',
  I18N = 'DEBUG_I18N',
  /** Turns the shell's HTTP client off. */
  ADVANCED_HTTP_REQUESTS_DISABLED = 'ADVANCED_HTTP_REQUESTS_DISABLED',
  APK_UPDATE_EMULATED_DOWNLOAD_FAIL = 'APK_UPDATE_EMULATED_DOWNLOAD_FAIL',
  APK_UPDATE_EMULATED_DOWNLOAD_FAIL_ENOSPC = 'APK_UPDATE_EMULATED_DOWNLOAD_FAIL_ENOSPC',
  APK_UPDATE_EMULATED_INSTALL_FAIL = 'APK_UPDATE_EMULATED_INSTALL_FAIL',
}

/** With a value, whether the switch holds exactly that; without, whether it holds anything. */
export function isDebugEnabled(key: string = DEBUG_KEY.GENERAL, value?: string): boolean {
  if (!isLocalStorageAvailable()) return false
  const stored = useLocalStorage().getItem(key)
  return value === undefined ? Boolean(stored) : stored === value
}

/** Stores the value without touching the running debug loggers. */
export function replaceDebug(key: string = DEBUG_KEY.GENERAL, value = '1'): void {
  if (isLocalStorageAvailable()) useLocalStorage().setItem(key, value)
}

/** The value is stored at once; the debug loggers speak when this has resolved. */
export async function enableDebug(key: string = DEBUG_KEY.GENERAL, value = '1'): Promise<void> {
  replaceDebug(key, value)
  if (key === DEBUG_KEY.CONSOLE) await setDebugNamespaces(value)
}

export function disableDebug(key: string = DEBUG_KEY.GENERAL): void {
  if (isLocalStorageAvailable()) useLocalStorage().removeItem(key)
  if (key === DEBUG_KEY.CONSOLE) void setDebugNamespaces('')
}
