import { watch } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { Timer } from '@/kernel/time/Timer'

/** Calls `advance` once a period while the component is active and the app is in front. A period of 0 switches it off. */
export function useAutoplay(getPeriod: () => number, advance: () => void) {
  let timer = 0
  let isActive = false

  function stop() {
    Timer.clearTimeout(timer)
    timer = 0
  }

  function restart() {
    stop()
    if (!isActive || getPeriod() <= 0) return
    timer = Timer.setTimeout(() => {
      restart()
      advance()
    }, getPeriod())
  }

  function setActive(flag: boolean) {
    isActive = flag
    restart()
  }

  onComponentActivated(() => setActive(true))
  onComponentDeactivated(() => setActive(false))
  useWindowVisibilityChanged((isVisible) => (isVisible ? restart() : stop()))
  watch(getPeriod, restart)

  return { restart, stop }
}
