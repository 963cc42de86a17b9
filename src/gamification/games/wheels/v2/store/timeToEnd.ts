import { HOUR_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

/** In the wording that the analytics reports expect. */
export function timeToEnd(timestamp?: number | null): string {
  if (!timestamp) return 'undefined'
  const hours = Math.floor((timestamp - ServerDate.now()) / HOUR_MS)
  return `${hours > 1 ? hours : 0} hours`
}
