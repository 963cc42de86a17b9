import { computed, type MaybeRefOrGetter, onBeforeUnmount, onMounted, ref, toValue, watch } from 'vue'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { SECOND_MS } from '@/kernel/time/durations'
import { splitDistance } from '@/kernel/countdown/timeUnits'

/** Counts down by the server's clock, for a bonus may end with it. Without a deadline it stands at zero and never ends. */
export function useTimeUntil(deadline: MaybeRefOrGetter<number | undefined>, onEnd: () => void) {
  const distance = ref(0)
  let timer: number | undefined

  function tick(): void {
    Timer.clearTimeout(timer)
    const end = toValue(deadline)
    distance.value = Math.max(0, (end ?? 0) - ServerDate.now())
    if (end === undefined) return
    if (distance.value < SECOND_MS) onEnd()
    else timer = Timer.setTimeout(tick, SECOND_MS)
  }

  onMounted(tick)
  watch(() => toValue(deadline), tick)
  onBeforeUnmount(() => Timer.clearTimeout(timer))

  return computed(() => {
    const { days, hours, minutes, seconds } = splitDistance(distance.value)
    const pad = (value: number) => String(value).padStart(2, '0')
    return { days: pad(days), hours: pad(hours), minutes: pad(minutes), seconds: pad(seconds) }
  })
}
