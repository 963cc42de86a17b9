import { getNativeAppConfig, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { BackupConfig } from '@/platform/nativeAppConfig'

const BACKUP_STATUS_KEY = 'backupStatus'
/** In local storage from a failed start on the main origin until one succeeds. */
export const MAIN_START_FAILED_KEY = 'mainStartFailed'

export function getBackupConfig(): BackupConfig {
  return getNativeAppConfig().backup ?? { isEnabled: false, domainBackupSchemes: 'd' }
}

export function isSchemeEnabled(letter: string): boolean {
  return getBackupConfig().domainBackupSchemes.includes(letter)
}

/** The switch that a developer set on this device, else the build's. */
export function getStoredBackupStatus(): boolean {
  const stored = useLocalStorageManager().getItem(BACKUP_STATUS_KEY)
  return stored === 'true' || (stored !== 'false' && getBackupConfig().isEnabled)
}

export function toggleBackupServiceActivity(isEnabled: boolean): void {
  setDomainBackupEnabled(isEnabled)
  useLocalStorageManager().setItem(BACKUP_STATUS_KEY, JSON.stringify(isEnabled))
}
