import { getNativeAppConfig, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { isBoolean } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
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
export const getStoredBackupStatus = () => readStored(BACKUP_STATUS_KEY, isBoolean) ?? getBackupConfig().isEnabled

export function toggleBackupServiceActivity(isEnabled: boolean): void {
  setDomainBackupEnabled(isEnabled)
  writeStored(BACKUP_STATUS_KEY, isEnabled)
}
