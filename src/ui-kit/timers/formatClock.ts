import { getTimerString } from '@/kernel/time/getTimerString'

/** "04:05", or "01:04:05" from an hour on; empty when no time is left. */
export function formatClock(seconds: number): string {
  return seconds >= 1 ? getTimerString(seconds) : ''
}
