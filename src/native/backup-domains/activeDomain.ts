import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { backupDebug, domainData } from './backupDebug'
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

/** A new origin has no session yet, so it is stored as needing one. */
export async function storeActiveDomain(domain: DomainRecord): Promise<void> {
  if ((await getActiveDomain())?.value === domain.value) return
  const active = { ...domain, doUpdateSession: true }
  backupDebug(`update active domain storage: ${domainData(active)}`)
  await DomainsDataStorage.getInstance().setActiveDomain(active)
}

export async function setUpdateSessionFlag(doUpdateSession: boolean): Promise<void> {
  useScoped(sessionFlagKey).doUpdateSession = doUpdateSession
  const stored = await getActiveDomain()
  if (!stored) return
  const active = { ...stored, doUpdateSession }
  backupDebug(`toggle update session flag: ${domainData(active)}`)
  await DomainsDataStorage.getInstance().setActiveDomain(active)
}

export async function isSessionUpdateRequired(): Promise<boolean> {
  return useScoped(sessionFlagKey).doUpdateSession ?? (await getActiveDomain())?.doUpdateSession === true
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
  if (best && best.priority >= ((await getActiveDomain())?.priority ?? 0)) await storeActiveDomain(best)
}
