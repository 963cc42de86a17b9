import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { decodeBackupText } from '@/kernel/values/base64'
import { isSchemeEnabled } from './backupConfig'
import {
  BackupFileType,
  decodeMetaUrls,
  getStorageFileUrl,
  loadBackupStorageUrls,
  loadStorageBackupDomains,
} from './backupStorage'
import { collectBackupConfig } from './collectBackupConfig'
import { DomainScheme } from './domainRecords'
import { getDepositDomain } from './handleDomainUpdates'

/** The snapshot with all its sources, for the developer tools. It asks the backup storage, which telemetry need not. */
export async function collectFullBackupConfig() {
  const snapshot = await collectBackupConfig()
  if (!snapshot) return undefined
  try {
    const { appBuildId, backupEndpoints } = getNativeAppConfig()
    const storageUrls = await loadBackupStorageUrls()
    const filesOf = (type: BackupFileType) => storageUrls.map((url) => getStorageFileUrl(url, type))
    return {
      ...snapshot,
      backupApk: { apkVersionUrls: filesOf(BackupFileType.APKVERSION), apkUrls: filesOf(BackupFileType.APK) },
      depositDomain: isSchemeEnabled(DomainScheme.DEPOSIT) ? getDepositDomain(appBuildId) : undefined,
      dns: snapshot.dns && { resolverUrl: decodeBackupText(backupEndpoints.dnsResolverUrl), ...snapshot.dns },
      storage: isSchemeEnabled(DomainScheme.STORAGE)
        ? {
            metaUrls: decodeMetaUrls(),
            storageUrls,
            storageDomainUrls: filesOf(BackupFileType.DOMAIN),
            storageDomains: await loadStorageBackupDomains(),
          }
        : undefined,
    }
  } catch (error) {
    logger.error('Unable to collect backup config:', error)
    return undefined
  }
}
