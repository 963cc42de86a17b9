import { markUserTiming, readUserTimingMarks } from '@/kernel/dom/userTiming'

const PREFIX = 'activity-reporter:'

/** The steps of the hand-over, kept as user-timing marks for the developer tools. */
export enum ActivityReporterMark {
  COLLECT = 'collect',
  CONSUME = 'consume',
  HANDED_OVER = 'handed-over',
  DRAINED = 'drained',
  MUTED = 'muted',
  REFUSED = 'refused',
  FAILED = 'failed',
}

export function markActivityReporter(mark: ActivityReporterMark, detail?: object): void {
  markUserTiming(PREFIX + mark, detail)
}

export function readActivityReporterMarks(): PerformanceMark[] {
  return readUserTimingMarks(PREFIX)
}
