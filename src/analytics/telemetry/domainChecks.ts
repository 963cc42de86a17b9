import { getTimestamp, postTimestamp } from '@/api/connection/originProbes'
import { HttpError } from '@/api/errors/HttpError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { domainData } from '@/native/backup-domains/backupDebug'
import { collectBackupConfig } from '@/native/backup-domains/collectBackupConfig'
import { logTelemetryToOpensearch, logTelemetryToRPDC } from './domainReports'

const debug = getDebugLogger('telemetry')

async function probe(domain: string, method: 'POST' | 'GET'): Promise<boolean> {
  debug(`${method} check in progress: ${domain}`)
  try {
    await (method === 'POST' ? postTimestamp(domain) : getTimestamp(domain))
    debug(`${method} check succeeded: ${domain}`)
    return true
  } catch (error) {
    debug(`${method} check failed: ${domain}`, error)
    const status = error instanceof HttpError ? String(error.status) : undefined
    void logTelemetryToOpensearch(domain, { domain, method, status })
    return false
  }
}

/** Tries both sides of an origin, and reports it when either fails. */
export async function checkIfDomainAlive(domain: string): Promise<void> {
  const answersQueries = await probe(domain, 'POST')
  const answersRest = await probe(domain, 'GET')
  if (!answersQueries || !answersRest) void logTelemetryToRPDC(domain)
}

/** Resolves once the checks, which run side by side, have been started. */
export async function checkBackupDomains(): Promise<void> {
  const snapshot = await collectBackupConfig()
  if (!snapshot) return
  for (const record of [...snapshot.storageBackupDomains, ...(snapshot.dns?.domains ?? [])]) {
    debug(`checking domain: ${domainData(record)}`)
    void checkIfDomainAlive(record.value)
  }
}
