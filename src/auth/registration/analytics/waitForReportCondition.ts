import { until } from '@vueuse/core'

const PATIENCE_MS = 10_000

/** A report waits only so long for what it is to name or to follow; false when it is to be dropped. */
export function waitForReportCondition(condition: () => boolean): Promise<boolean> {
  return until(condition)
    .toBe(true, { timeout: PATIENCE_MS, throwOnTimeout: true })
    .catch(() => false)
}
