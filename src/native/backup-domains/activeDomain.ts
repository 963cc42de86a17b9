import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { sortDomainsByPriority, type DomainRecord } from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'

export function getActiveDomain(): Promise<DomainRecord | null> {
  return DomainsDataStorage.getInstance().getActiveDomain()
}

/** A new origin has no session yet, so it is stored as needing one. A stored domain of more than `priority` stays. */
export function storeActiveDomain(domain: DomainRecord, priority = Infinity): Promise<void> {
  return DomainsDataStorage.getInstance().changeActiveDomain((stored) =>
    stored?.value === domain.value || (stored?.priority ?? 0) > priority ? null : { ...domain, doUpdateSession: true },
  )
}

/**
 * For the stored record of the origin in use: whether the app has just come there. Whether it must log in is told by
 * `isSessionUpdateRequired`. A domain that is stored for the next launch still needs a session of its own.
 */
export function setUpdateSessionFlag(doUpdateSession: boolean): Promise<void> {
  return DomainsDataStorage.getInstance().changeActiveDomain((stored) =>
    stored?.value === getNativeAppOrigin() ? { ...stored, doUpdateSession } : null,
  )
}

/** Chooses the best of the domains for the next launch, unless the stored one is better. The origin in use stays. */
export async function promoteDomain(domains: readonly DomainRecord[]): Promise<void> {
  const [best] = sortDomainsByPriority(domains)
  if (best) await storeActiveDomain(best, best.priority)
}
