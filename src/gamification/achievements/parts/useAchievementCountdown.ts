import { computed, type MaybeRefOrGetter, onScopeDispose, ref, toValue, watch } from 'vue'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { useWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'

const pad = (value: number) => String(value).padStart(2, '0')

/** Counts down by the server's clock. It ticks only before the deadline, and while the app is in front. */
export function useAchievementCountdown(deadline: MaybeRefOrGetter<number>) {
  const now = ref(ServerDate.now())
  const isRunning = computed(() => toValue(deadline) > now.value)
  const { timeLeftValue } = useCountdown(deadline, now)
  let interval: ReturnType<typeof Timer.setInterval> | undefined

  function stop() {
    if (interval !== undefined) Timer.clearInterval(interval)
    interval = undefined
  }

  function tick() {
    now.value = ServerDate.now()
    if (!isRunning.value) stop()
  }

  function start() {
    stop()
    tick()
    if (isRunning.value) interval = Timer.setInterval(tick, 1000)
  }

  watch(() => toValue(deadline), start, { immediate: true })
  useWindowVisibilityChanged((isVisible) => (isVisible ? start() : stop()))
  onScopeDispose(stop)

  return {
    isRunning,
    days: computed(() => timeLeftValue.value.days),
    /** Hours, minutes and seconds, of two digits each. */
    clock: computed(() => {
      const { hours, minutes, seconds } = timeLeftValue.value
      return [hours, minutes, seconds].map(pad)
    }),
  }
}
