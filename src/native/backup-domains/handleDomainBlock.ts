import { isOffline } from '@/api/http/offline'
import { resolveOrigin } from '@/api/http/apiUrls'
import { isDomainBackupEnabled, setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { getActiveDomain, setUpdateSessionFlag, storeActiveDomain } from './activeDomain'
import { backupDebug, domainData } from './backupDebug'
import { BackupDomainIterationService } from './BackupDomainIterationService'
import { checkDomainAlive, isMaintenanceError } from './checkDomainAlive'
import { nextDomainCandidate } from './domainCandidates'
import { getDefaultDomain, type DomainRecord } from './domainRecords'

/** Makes the domain the origin in use, provided that it answers; rejects with a `DomainBlockError` otherwise. */
export async function switchToDomain(domain: DomainRecord): Promise<void> {
  backupDebug(`checking if domain alive: ${domainData(domain)}`)
  await checkDomainAlive(domain.value)
  await storeActiveDomain(domain)
  if (resolveOrigin() === domain.value) return

  setNativeAppOrigin(domain.value)
  await setUpdateSessionFlag(true)
  backupDebug(`set new active origin: ${domainData(domain)}`)
}

/** Checks the domain (by default the active one) and, when it is blocked, walks on until a backup domain answers. */
export async function handleDomainBlock(
  domain?: DomainRecord,
  service = new BackupDomainIterationService(),
): Promise<void> {
  backupDebug('handle domain block')
  if (isOffline()) return backupDebug('device is offline, skipping looking for backup domain')

  // Nothing is stored when the database is unusable, and failover must work then too.
  const current = domain ?? (await getActiveDomain()) ?? getDefaultDomain()
  try {
    return await switchToDomain(current)
  } catch (error) {
    backupDebug('aliveness check failed: ', error)
    if (isMaintenanceError(error)) return
  }

  let candidate = await nextDomainCandidate(service)
  while (candidate?.value === current.value) candidate = await nextDomainCandidate(service)
  if (!candidate) {
    backupDebug('next backup domain not found')
    // Not awaited: where nothing answers this takes long, and the customer must not wait for the error screen.
    void import('./offerBackupApk')
      .then(({ offerBackupApk }) => offerBackupApk())
      .catch((error) => backupDebug('Can`t update app:', error))
    return
  }
  backupDebug(`next backup domain found: ${domainData(candidate)}`)
  return handleDomainBlock(candidate, service)
}

export async function handleDomainBlockIfEnabled(): Promise<void> {
  if (isDomainBackupEnabled()) await handleDomainBlock()
}
