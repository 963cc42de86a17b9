import { useIntervalFn } from '@vueuse/core'
import { computed, onMounted, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { addLeadingZero } from '@/kernel/values/numbers'

export const RING = { cx: 50, cy: 50, r: 45 }
export const CIRCUMFERENCE = 2 * Math.PI * RING.r

/** The ring starts full, and empties over the time that was left when it appeared. */
export function usePaymentsWithdrawalHitRateProgress(expiresAt: string, onEnd: () => void) {
  const end = new Date(expiresAt).getTime() || 0
  const total = Math.max(end - ServerDate.now(), 0)
  const left = ref(total)
  const seconds = computed(() => Math.floor(left.value / SECOND_MS))

  function tick() {
    left.value = Math.max(end - ServerDate.now(), 0)
    if (seconds.value > 0) return
    timer.pause()
    onEnd()
  }

  const timer = useIntervalFn(tick, SECOND_MS)
  onMounted(tick)

  return {
    dashOffset: computed(() => CIRCUMFERENCE * (total ? 1 - left.value / total : 1)),
    timeText: computed(() =>
      [seconds.value / 3600, (seconds.value % 3600) / 60, seconds.value % 60]
        .map((part) => addLeadingZero(Math.floor(part), 2))
        .join(':'),
    ),
  }
}
