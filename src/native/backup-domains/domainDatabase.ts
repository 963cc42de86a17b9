import { answerInTime } from '@/platform/answerInTime'
import { configureDataStorage, type StoreScheme } from './configureDataStorage'
import type { DomainRecord } from './domainRecords'
import { COMMON_STORE, DOMAINS_STORE, DomainsDataStorage } from './DomainsDataStorage'

const scheme: StoreScheme = [
  { name: COMMON_STORE, keyPath: 'key' },
  { name: DOMAINS_STORE, keyPath: 'id' },
]

/**
 * Gives nothing when the database cannot be opened; the app then runs without remembering domains. One that opens late
 * is still taken up.
 */
export async function openDomainDatabase(): Promise<DomainsDataStorage | undefined> {
  const domains = DomainsDataStorage.getInstance()
  if (domains.initialized) {
    console.warn('[SetupDataStorage]: storage already configured.')
    return domains
  }
  try {
    const opening = configureDataStorage({ name: 'lc', version: 2, scheme, client: indexedDB }).then((storage) =>
      domains.configure({ storage, scheme }),
    )
    await answerInTime('database', opening)
    return domains
  } catch (error) {
    console.error('[SetupDataStorage]', error)
    return undefined
  }
}

/** Gives each record's key, or null where it could not be stored. */
export function addDomains(domains: readonly DomainRecord[]): Promise<(IDBValidKey | null)[]> {
  return Promise.all(domains.map((domain) => DomainsDataStorage.getInstance().addDomain(domain)))
}

export async function resetActiveDomainStorage(): Promise<void> {
  await DomainsDataStorage.getInstance().deleteStorage(COMMON_STORE)
}

export async function resetBackupDomainsStorage(): Promise<void> {
  await DomainsDataStorage.getInstance().deleteStorage(DOMAINS_STORE)
}

export async function resetActiveAndBackupDomainsStorage(): Promise<void> {
  await Promise.all([resetActiveDomainStorage(), resetBackupDomainsStorage()])
}
