import { isDomainBackupEnabled, setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { getActiveDomain, storeActiveDomain } from './activeDomain'
import { backupDebug } from './backupDebug'
import { getLocalDomainCandidates } from './domainCandidates'
import { addDomains } from './domainDatabase'
import { DomainScheme, getDefaultDomain, type DomainRecord } from './domainRecords'

async function chooseDomain(): Promise<DomainRecord> {
  const configured = getDefaultDomain()
  if (!isDomainBackupEnabled()) return configured
  const stored = await getActiveDomain()
  if (!stored) {
    const [best = configured] = await getLocalDomainCandidates()
    await Promise.all([storeActiveDomain(best), addDomains([best])])
    return best
  }
  if (stored.id !== DomainScheme.DEFAULT || stored.value === configured.value) return stored

  // An update of the app brought a new default origin.
  await storeActiveDomain(configured)
  return configured
}

/** Takes up the origin that worked last time, and gives its record. It is not checked here. */
export async function setInitialActiveOrigin(): Promise<DomainRecord> {
  const domain = await chooseDomain()
  const { value, id, priority } = domain
  setNativeAppOrigin(value)
  backupDebug(`initial api active origin is set: url=${value}, id=${id}, priority=${priority}`)
  return domain
}
