import { computed } from 'vue'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { SECOND_MS } from '@/kernel/time/durations'
import { getLongTimerString } from '@/kernel/time/getTimerString'
import { ServerDate } from '@/kernel/time/ServerDate'

export const RING = { cx: 50, cy: 50, r: 45 }
export const CIRCUMFERENCE = 2 * Math.PI * RING.r

/** The ring starts full, and empties over the time that was left when it appeared. */
export function usePaymentsWithdrawalHitRateProgress(expiresAt: string, onEnd: () => void) {
  // One that cannot be read counts as past.
  const end = new Date(expiresAt).getTime() || 1
  const total = Math.max(end - ServerDate.now(), 0)
  const left = useDeadline(end, onEnd)

  return {
    dashOffset: computed(() => CIRCUMFERENCE * (total ? 1 - left.value / total : 1)),
    timeText: computed(() => getLongTimerString(left.value / SECOND_MS)),
  }
}
