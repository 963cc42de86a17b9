import { computed, onBeforeUnmount, onMounted, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_SECONDS = 60
/** A code that was typed as the pie ran out can still be sent. */
const GRACE_SECONDS = 2

/** The time for typing the code. Once it is over, `onTimeOut` is called every second until the page goes. */
export function useTfaCountdown(onTimeOut: () => void) {
  const totalSeconds = useSiteConfigStore().g2svInactiveInterval || DEFAULT_SECONDS
  const remainingSeconds = ref(totalSeconds)
  let timer: number | undefined

  function tick() {
    remainingSeconds.value -= 1
    if (remainingSeconds.value <= -GRACE_SECONDS) onTimeOut()
  }

  onMounted(() => (timer = Timer.setInterval(tick, SECOND_MS)))
  onBeforeUnmount(() => Timer.clearInterval(timer))

  return {
    remainingSeconds,
    percentage: computed(() => Math.max(0, Math.round((100 / totalSeconds) * remainingSeconds.value))),
  }
}
