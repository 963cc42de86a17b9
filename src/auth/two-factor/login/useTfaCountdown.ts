import { computed, watch } from 'vue'
import { toSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_SECONDS = 60
/** A code that was typed as the pie ran out can still be sent. */
const GRACE_SECONDS = 2

/** The time for typing the code. Once it is over, `onTimeOut` is called every second until the page goes. */
export function useTfaCountdown(onTimeOut: () => void) {
  const totalSeconds = useSiteConfigStore().g2svInactiveInterval || DEFAULT_SECONDS
  const end = ServerDate.now() + totalSeconds * SECOND_MS
  const now = useServerClock()
  const remainingSeconds = computed(() => toSecondsLeft(end - now.value))
  watch(now, () => remainingSeconds.value <= -GRACE_SECONDS && onTimeOut(), { flush: 'sync' })

  return {
    remainingSeconds,
    percentage: computed(() => Math.max(0, Math.round((100 / totalSeconds) * remainingSeconds.value))),
  }
}
