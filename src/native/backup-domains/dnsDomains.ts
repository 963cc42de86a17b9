import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { decodeBackupText } from '@/kernel/values/base64'
import { isObject } from '@/kernel/guards/guards'
import { backupDebug } from './backupDebug'
import { fetchBackupFile } from './backupStorage'
import { DOMAIN_TEMPLATES, makeDomainRecords, type DomainRecord } from './domainRecords'

/** Reads the origins out of a DNS-over-HTTPS answer whose first record is the obscured form of `{"a": [...]}`. */
export function parseDnsAnswer(answer: unknown): string[] {
  const record: unknown = isObject(answer) && Array.isArray(answer.Answer) ? answer.Answer[0] : undefined
  if (!isObject(record) || typeof record.data !== 'string') return []
  const content: unknown = JSON.parse(decodeBackupText(record.data.replaceAll('"', '')))
  return isObject(content) && Array.isArray(content.a) ? content.a.filter((origin) => typeof origin === 'string') : []
}

export async function loadDnsDomains(): Promise<DomainRecord[]> {
  try {
    const resolverUrl = decodeBackupText(getNativeAppConfig().backupEndpoints.dnsResolverUrl)
    if (!resolverUrl) return []
    return makeDomainRecords(parseDnsAnswer(JSON.parse(await fetchBackupFile(resolverUrl))), DOMAIN_TEMPLATES.dns)
  } catch (error) {
    backupDebug('Can`t load dns domain urls:', error)
    return []
  }
}
