import { addLeadingZero } from '@/kernel/values/numbers'

/** "hh:mm:ss". The hours may pass a day. */
export function getLongTimerString(seconds: number): string {
  return [seconds / 3600, (seconds % 3600) / 60, seconds % 60]
    .map((part) => addLeadingZero(Math.floor(part), 2))
    .join(':')
}

/** "mm:ss", or "hh:mm:ss" from an hour on. */
export function getTimerString(seconds: number): string {
  const text = getLongTimerString(seconds)
  return seconds >= 3600 ? text : text.slice('hh:'.length)
}
