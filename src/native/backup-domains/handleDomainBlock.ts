import { isOffline } from '@/api/http/offline'
import { resolveOrigin } from '@/api/http/apiUrls'
import { isDomainBackupEnabled, setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { getActiveDomain, setUpdateSessionFlag, storeActiveDomain } from './activeDomain'
import { backupDebug, domainData } from './backupDebug'
import type { BackupDomainIterationService } from './BackupDomainIterationService'
import { checkDomainAlive, isMaintenanceError, isQueryMaintenanceError } from './checkDomainAlive'
import { getDefaultDomain, type DomainRecord } from './domainRecords'

/** Makes the domain the origin in use, provided that it answers; rejects with a `DomainBlockError` otherwise. */
export async function switchToDomain(domain: DomainRecord): Promise<void> {
  backupDebug(`checking if domain alive: ${domainData(domain)}`)
  await checkDomainAlive(domain.value)
  const stored = storeActiveDomain(domain)
  // The start goes on without the database, which takes its time. But a domain that was chosen since the last one is new.
  if (resolveOrigin() === domain.value && !domain.doUpdateSession) return
  await stored

  // Loaded on demand, since the API client comes with it and the start's first requests must not wait for that.
  const { endSessionsFromBefore } = await import('@/native/sessions/endOwedSessions')
  await endSessionsFromBefore(domain.value)
  setNativeAppOrigin(domain.value)
  await setUpdateSessionFlag(true)
  backupDebug(`set new active origin: ${domainData(domain)}`)
}

function offerPackage(): void {
  // Not awaited: where nothing answers this takes long, and the customer must not wait for the error screen.
  void import('./offerBackupApk')
    .then(({ offerBackupApk }) => offerBackupApk())
    .catch((error) => backupDebug('Can`t update app:', error))
}

/**
 * Checks the domain (by default the active one) and, unless it answers, walks on until a backup domain does. One that
 * fails is ruled out for this walk only. The main origin speaks for the back end, so its maintenance ends the walk; that
 * of a backup domain may be its own trouble, and counts only when nothing answers. `failedOrigins` are not tried.
 */
export async function handleDomainBlock(
  domain?: DomainRecord,
  service?: BackupDomainIterationService,
  failedOrigins: readonly string[] = [],
): Promise<void> {
  backupDebug('handle domain block')
  if (isOffline()) return backupDebug('device is offline, skipping looking for backup domain')

  const ruledOut = new Set(failedOrigins)
  // What has answered the checks before needs no other package either.
  let isUnderMaintenance = ruledOut.size > 0
  // Nothing is stored when the database is unusable, and failover must work then too.
  let candidate: DomainRecord | undefined = domain ?? (await getActiveDomain()) ?? getDefaultDomain()
  while (candidate) {
    try {
      if (!ruledOut.has(candidate.value)) return await switchToDomain(candidate)
    } catch (error) {
      backupDebug('aliveness check failed: ', error)
      ruledOut.add(candidate.value)
      if (isMaintenanceError(error) && candidate.value === getDefaultDomain().value) return
      isUnderMaintenance ||= isMaintenanceError(error) || isQueryMaintenanceError(error)
    }
    const { createIterationService, nextDomainCandidate } = await import('./nextDomainCandidate')
    service ??= createIterationService()
    candidate = await nextDomainCandidate(service)
    if (candidate) backupDebug(`next backup domain found: ${domainData(candidate)}`)
  }
  backupDebug('next backup domain not found')
  if (!isUnderMaintenance) offerPackage()
}

export async function handleDomainBlockIfEnabled(domain?: DomainRecord): Promise<void> {
  if (isDomainBackupEnabled()) await handleDomainBlock(domain)
}
