import { addLeadingZero } from '@/kernel/values/numbers'

/** "mm:ss", or "hh:mm:ss" from an hour on. */
export function getTimerString(seconds: number): string {
  const parts = [(seconds % 3600) / 60, seconds % 60]
  if (seconds >= 3600) parts.unshift(seconds / 3600)
  return parts.map((part) => addLeadingZero(Math.floor(part), 2)).join(':')
}
