import { isSchemeEnabled } from './backupConfig'
import type { BackupDomainIterationService } from './BackupDomainIterationService'
import { addDomains } from './domainDatabase'
import {
  DomainScheme,
  filterEnabledDomains,
  getDefaultDomain,
  sortDomainsByPriority,
  type DomainRecord,
} from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'

/** The domains known without asking anybody, best first. The configured default replaces a stored one. */
export async function getLocalDomainCandidates(): Promise<DomainRecord[]> {
  const stored = (await DomainsDataStorage.getInstance().getDomains()) ?? []
  const byScheme = new Map([...stored, getDefaultDomain()].map((domain) => [domain.id, domain]))
  return sortDomainsByPriority(filterEnabledDomains([...byScheme.values()]))
}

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
