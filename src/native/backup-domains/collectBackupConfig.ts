import { getNativeAppOrigin, isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { getActiveDomain } from './activeDomain'
import { getBackupConfig, isSchemeEnabled } from './backupConfig'
import { loadDnsDomains } from './dnsDomains'
import { type DomainRecord, DomainScheme, getDefaultDomain } from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'

export interface BackupSnapshot {
  backupSchemes: string
  /** The API origin in use. */
  activeDomain: string
  /** The one that the next launch starts with. */
  storageActiveDomain: DomainRecord | null
  storageBackupDomains: DomainRecord[]
  defaultDomain: DomainRecord
  /** Only while that scheme is on. */
  dns?: { domains: DomainRecord[] }
}

/** What the app knows of its domains, for telemetry and error reports. Nothing while backup domains are off. */
export async function collectBackupConfig(): Promise<BackupSnapshot | undefined> {
  try {
    if (!isDomainBackupEnabled()) return undefined
    return {
      backupSchemes: getBackupConfig().domainBackupSchemes,
      activeDomain: getNativeAppOrigin(),
      storageActiveDomain: await getActiveDomain(),
      storageBackupDomains: (await DomainsDataStorage.getInstance().getDomains()) ?? [],
      defaultDomain: getDefaultDomain(),
      dns: isSchemeEnabled(DomainScheme.DNS) ? { domains: await loadDnsDomains() } : undefined,
    }
  } catch (error) {
    logger.error('Unable to collect backup config:', error)
    return undefined
  }
}
