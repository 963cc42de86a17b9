import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { sortDomainsByPriority, type DomainRecord } from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'

/** The flag as this run last set it. The database may be absent or full, and a new origin needs its session even so. */
const sessionFlagKey = defineScoped(
  'native/update-session-flag',
  (): { doUpdateSession?: boolean; atStart?: boolean } => ({}),
)

export function getActiveDomain(): Promise<DomainRecord | null> {
  return DomainsDataStorage.getInstance().getActiveDomain()
}

/** A new origin has no session yet, so it is stored as needing one. A stored domain of more than `priority` stays. */
export function storeActiveDomain(domain: DomainRecord, priority = Infinity): Promise<void> {
  return DomainsDataStorage.getInstance().changeActiveDomain((stored) =>
    stored?.value === domain.value || (stored?.priority ?? 0) > priority ? null : { ...domain, doUpdateSession: true },
  )
}

/** For the origin in use. A domain that is stored for the next launch still needs a session of its own. */
export function setUpdateSessionFlag(doUpdateSession: boolean): Promise<void> {
  useScoped(sessionFlagKey).doUpdateSession = doUpdateSession
  return DomainsDataStorage.getInstance().changeActiveDomain((stored) =>
    stored?.value === getNativeAppOrigin() ? { ...stored, doUpdateSession } : null,
  )
}

export async function isSessionUpdateRequired(): Promise<boolean> {
  const { doUpdateSession, atStart } = useScoped(sessionFlagKey)
  // A flag that was down at the start is raised by a switch alone, which is noted. So no start waits for the database here.
  return doUpdateSession ?? (atStart !== false && (await getActiveDomain())?.doUpdateSession === true)
}

/** The flag as the start has found it, or set it for a new origin. */
export function noteSessionFlagAtStart(doUpdateSession: boolean): void {
  useScoped(sessionFlagKey).atStart = doUpdateSession
}

/** The same while the page starts, for those who cannot wait for the database. */
export function isSessionUpdateRequiredAtStart(): boolean {
  const { doUpdateSession, atStart = true } = useScoped(sessionFlagKey)
  return doUpdateSession ?? atStart
}

/** Chooses the best of the domains for the next launch, unless the stored one is better. The origin in use stays. */
export async function promoteDomain(domains: readonly DomainRecord[]): Promise<void> {
  const [best] = sortDomainsByPriority(domains)
  if (best) await storeActiveDomain(best, best.priority)
}
