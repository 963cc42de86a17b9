import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'

export function formatMessageTime(timestamp: number): string {
  return DateTime.formatTimeStamp(timestamp, TimeFormats.hoursMinutes)
}
