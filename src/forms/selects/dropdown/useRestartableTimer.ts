import { onBeforeUnmount } from 'vue'
import { Timer } from '@/kernel/time/Timer'

/** A timer of which only the latest start counts, and which ends with its component. */
export function useRestartableTimer(delay: number) {
  let timer = 0
  const cancel = () => Timer.clearTimeout(timer)

  function restart(callback: () => void) {
    cancel()
    timer = Timer.setTimeout(callback, delay)
  }

  onBeforeUnmount(cancel)

  return { restart, cancel }
}
