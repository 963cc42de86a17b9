import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { isVersionGreaterThanCurrent } from '@/native/isVersionGreaterThanCurrent'
import type { AppStore } from '@/api/enums/settings'

/** When the update dialog was last dismissed. */
export const APK_LAST_UPDATE_TIMESTAMP_KEY = 'LAST_UPDATE_TIMESTAMP'
export const APK_UPDATE_FAILED_KEY = 'APK_UPDATE_FAILED'

export interface ApkData {
  apkStorageUrl?: string
  apkName?: string
  appVersion?: string
  apkStore?: AppStore
  isUpdateAvailable?: boolean
  isApkUpdateMandatory?: boolean
}

export interface ApkUpdateConfig {
  apkData: ApkData
  /** Minutes. */
  updateCheckInterval?: number
}

export function cancelApkUpdate(): void {
  useLocalStorageManager().setItem(APK_LAST_UPDATE_TIMESTAMP_KEY, String(Date.now()))
}

/** The flag holds the version that was to be replaced: once another runs, that update has succeeded after all. */
export const isFailedApkUpdateFlagSet = () =>
  useLocalStorageManager().getItem(APK_UPDATE_FAILED_KEY) === getNativeAppConfig().wwwVersion
export const setFailedApkUpdateFlag = () =>
  useLocalStorageManager().setItem(APK_UPDATE_FAILED_KEY, getNativeAppConfig().wwwVersion)
export const removeFailedApkUpdateFlag = () => useLocalStorageManager().removeItem(APK_UPDATE_FAILED_KEY)

export function isApkUpdateAvailable({ apkData }: ApkUpdateConfig): boolean {
  const { isEnabled } = getNativeAppConfig().apkUpdate
  return isEnabled && Boolean(apkData.isUpdateAvailable) && isVersionGreaterThanCurrent(apkData.appVersion)
}

export function isUpdateCheckIntervalExpired(minutes: number): boolean {
  const dismissedAt = Number(useLocalStorageManager().getItem(APK_LAST_UPDATE_TIMESTAMP_KEY))
  const age = Date.now() - dismissedAt
  // A time to come was written while the phone's clock was wrong.
  return !dismissedAt || age < 0 || Math.trunc(age / MINUTE_MS) >= minutes
}

/** A mandatory update that has failed waits like any other, or it would lock the customer out. */
export function isUpdateDialogAllowed({ apkData, updateCheckInterval }: ApkUpdateConfig): boolean {
  if (apkData.isApkUpdateMandatory && !isFailedApkUpdateFlagSet()) return true
  return isUpdateCheckIntervalExpired(updateCheckInterval || 0)
}
