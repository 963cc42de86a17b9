import { toRef } from 'vue'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { useRef } from '@/kernel/lifecycle/useRef'

const PATIENCE_MS = 10_000

/** A report waits only so long for what it is to name or to follow; false when it is to be dropped. */
export function waitForReportCondition(condition: () => boolean): Promise<boolean> {
  return promiseTimeout({ promise: useRef(toRef(condition)), timeout: PATIENCE_MS }).then(
    () => true,
    () => false,
  )
}
