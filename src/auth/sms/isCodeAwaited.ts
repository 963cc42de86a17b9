import { isNumber } from '@/kernel/guards/guards'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

const KEPT_MS = 30 * MINUTE_MS

/**
 * Whether a code that was sent at this server time may still be entered. Its customer may have closed the app to read it. A
 * time to come was noted by a wrong clock.
 */
export function isCodeAwaited(sentAt: unknown): sentAt is number {
  return isNumber(sentAt) && Math.abs(ServerDate.now() - sentAt) < KEPT_MS
}
