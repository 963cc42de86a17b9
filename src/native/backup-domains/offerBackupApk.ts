import { isVersionGreaterThanCurrent } from '@/native/isVersionGreaterThanCurrent'
import { openInSystem } from '@/native/links/openAddress'
import { backupDebug } from './backupDebug'
import { BackupFileType, fetchBackupFile, getStorageFileUrl, loadBackupStorageUrls } from './backupStorage'

async function hasNewerPackage(storageUrl: string): Promise<boolean> {
  try {
    return isVersionGreaterThanCurrent(await fetchBackupFile(getStorageFileUrl(storageUrl, BackupFileType.APKVERSION)))
  } catch (error) {
    backupDebug('Unable to load backup apk version from:', storageUrl, error)
    return false
  }
}

export async function findBackupApkUrl(): Promise<string | null> {
  try {
    for (const storageUrl of await loadBackupStorageUrls()) {
      if (await hasNewerPackage(storageUrl)) return getStorageFileUrl(storageUrl, BackupFileType.APK)
    }
  } catch (error) {
    backupDebug('Unable to load backup apk:', error)
  }
  return null
}

async function openNewerPackage(): Promise<void> {
  const url = await findBackupApkUrl()
  if (!url) return
  try {
    if (new URL(url).pathname.endsWith('/')) throw new Error(`Invalid backupApkUrl=${url}`)
    backupDebug(`Download apk from ${url}`)
    openInSystem(url)
  } catch (error) {
    backupDebug('Can`t update app:', error)
  }
}

let offer: Promise<void> | undefined

/** The last resort when no origin answers: a newer package knows newer origins. Calls share an offer under way. */
export function offerBackupApk(): Promise<void> {
  return (offer ??= openNewerPackage().finally(() => (offer = undefined)))
}
