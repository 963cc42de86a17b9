import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { logger } from '@/kernel/logging/logger'
import type { GTMRecord } from './gtmFields'

export function pushRecord(record: GTMRecord): void {
  useAnalyticsService().pushDL(record.event, record)
}

/** For a record about an event or a league, which cannot be built when the cache lacks it. */
export function pushBuiltRecord(name: string, record: GTMRecord | undefined, inputs: Record<string, unknown>): void {
  if (record) pushRecord(record)
  else logger.error(`Empty ${name} metric event`, inputs)
}
