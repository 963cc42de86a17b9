import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { decodeBackupText } from '@/kernel/values/base64'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { promoteDomain } from './activeDomain'
import { isSchemeEnabled } from './backupConfig'
import { backupDebug } from './backupDebug'
import { checkDomainAlive } from './checkDomainAlive'
import { addDomains } from './domainDatabase'
import {
  DOMAIN_TEMPLATES,
  DomainScheme,
  filterEnabledDomains,
  getCustomDomains,
  getPersonalDomains,
  makeDomainRecords,
  type DomainRecord,
} from './domainRecords'

export interface DomainUpdates {
  /** The reserve domains of the site configuration. */
  customDomains?: readonly string[] | null
  /** The customer's personal link. */
  personalDomain?: string | null
  hasDeposit?: boolean
}

/** The domain that this build keeps for customers who have made a deposit. */
export function getDepositDomain(buildId: string): DomainRecord | null {
  const hidden = getNativeAppConfig().backupEndpoints.depositDomains[`qx-mirk-${buildId}`.toLowerCase()]
  return makeDomainRecords([decodeBackupText(hidden ?? '')], DOMAIN_TEMPLATES.deposit)[0] ?? null
}

export async function applyDepositDomain(): Promise<void> {
  try {
    const domain = getDepositDomain(getNativeAppConfig().appBuildId)
    if (!domain) return
    const [storedKey] = await addDomains([domain])
    if (storedKey) useLocalStorageManager().setItem('deposit', '1')
    await promoteDomain([domain])
  } catch (error) {
    backupDebug('Can`t set deposit domain.', error)
  }
}

/** Remembers the domains that the server named, as far as they answer, and prefers the best from the next launch on. */
export async function handleDomainUpdates(updates: DomainUpdates = {}): Promise<void> {
  const { customDomains, personalDomain, hasDeposit } = updates
  if (hasDeposit && isSchemeEnabled(DomainScheme.DEPOSIT)) await applyDepositDomain()

  const named = [
    ...getCustomDomains(customDomains ?? []),
    ...getPersonalDomains(personalDomain ? [personalDomain] : []),
  ]
  const alive: DomainRecord[] = []
  for (const domain of filterEnabledDomains(named)) {
    try {
      await checkDomainAlive(domain.value)
      alive.push(domain)
    } catch (error) {
      backupDebug('aliveness update check failed: ', error)
    }
  }
  await addDomains(alive)
  await promoteDomain(alive)
}
