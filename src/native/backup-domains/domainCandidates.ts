import { filterEnabledDomains, getDefaultDomain, sortDomainsByPriority, type DomainRecord } from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'

/** The domains known without asking anybody, best first. The configured default replaces a stored one. */
export async function getLocalDomainCandidates(): Promise<DomainRecord[]> {
  const stored = (await DomainsDataStorage.getInstance().getDomains()) ?? []
  const byScheme = new Map([...stored, getDefaultDomain()].map((domain) => [domain.id, domain]))
  return sortDomainsByPriority(filterEnabledDomains([...byScheme.values()]))
}
