/*
 * Times named steps with the browser's user timing: markStart sets a start mark, and measure sets
 * the end mark and returns the entry between the two.
 */
import { markUserTiming } from '@/kernel/dom/userTiming'

export enum AppDiagnosticsMark {
  APP_LAUNCH = 'APP_LAUNCH',
  LIVE_OPEN = 'LIVE_OPEN',
  EGS_OPEN = 'EGS_OPEN',
  API_CALL = 'API_CALL',
  API_PROXY_CALL = 'API_PROXY_CALL',
}

export type DiagnosticsMeasures = Readonly<Partial<Record<AppDiagnosticsMark, PerformanceMeasure>>>

function markStart(name: AppDiagnosticsMark): void {
  markUserTiming(`${name}-start`)
}

/** The time since `markStart`; nothing when the platform cannot tell. */
function measure(name: AppDiagnosticsMark): PerformanceMeasure | undefined {
  if (!globalThis.performance) return undefined
  const marks = [`${name}-start`, `${name}-end`] as const
  try {
    markUserTiming(marks[1])
    const entry = performance.measure(name, ...marks)
    // The returned entry survives the clearing. Without the old marks, a later measure that lacks
    // its own start throws and yields undefined.
    for (const mark of marks) performance.clearMarks(mark)
    performance.clearMeasures(name)
    return entry
  } catch {
    console.warn('Failed to execute performance measure')
    return undefined
  }
}

export function useDiagnosticsMeasure() {
  return { markStart, measure }
}
