import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { DomainRecord } from './domainRecords'

export const backupDebug = /* @__PURE__ */ getDebugLogger('backup-domains')

export function domainData({ value, id, priority, doUpdateSession }: DomainRecord): string {
  return `url=${value}, id=${id}, priority=${priority}, doUpdateSession=${doUpdateSession}`
}
