/*
 * Keeps a reactive count of seconds that an interval lowers by one per tick.
 */
import { onScopeDispose, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'

/** Counts whole seconds down to 0, for as long as its owner lives. */
export function useSecondsLeft(onTick?: (secondsLeft: number) => void) {
  const secondsLeft = ref(0)
  let interval: number | undefined

  const stop = () => Timer.clearInterval(interval)

  function tick() {
    secondsLeft.value = Math.max(secondsLeft.value - 1, 0)
    // Stopped before `onTick`, so a callback that starts anew at 0 keeps its new interval.
    if (secondsLeft.value === 0) stop()
    onTick?.(secondsLeft.value)
  }

  function start(seconds: number) {
    // Without this, a second start would leave two intervals counting.
    stop()
    secondsLeft.value = Math.max(seconds, 0)
    if (seconds > 0) interval = Timer.setInterval(tick, SECOND_MS)
  }

  onScopeDispose(stop, true)
  return { secondsLeft, start }
}
