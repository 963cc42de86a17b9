import { isSchemeEnabled } from './backupConfig'
import { BackupDomainIterationService } from './BackupDomainIterationService'
import { getLocalDomainCandidates } from './domainCandidates'
import { addDomains } from './domainDatabase'
import { DomainScheme, sortDomainsByPriority, type DomainRecord } from './domainRecords'

export async function loadRemoteBackupDomains(): Promise<DomainRecord[]> {
  const lists = await Promise.all([
    isSchemeEnabled(DomainScheme.STORAGE)
      ? import('./backupStorage').then((source) => source.loadStorageBackupDomains())
      : [],
    isSchemeEnabled(DomainScheme.DNS) ? import('./dnsDomains').then((source) => source.loadDnsDomains()) : [],
  ])
  return sortDomainsByPriority(lists.flat())
}

/** The local candidates first; the remote sources are asked only when those have run out. */
export async function nextDomainCandidate(service: BackupDomainIterationService): Promise<DomainRecord | undefined> {
  if (service.iteration === 0) {
    const first = service.create({ items: await getLocalDomainCandidates() }).next()
    if (first) return first
  }
  if (service.iteration === 1 && service.isPassed) {
    const items = await loadRemoteBackupDomains()
    await addDomains(items)
    service.create({ items })
  }
  return service.next()
}

export const createIterationService = () => new BackupDomainIterationService()
