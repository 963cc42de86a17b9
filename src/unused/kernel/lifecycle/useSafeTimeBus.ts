import { getCurrentInstance, onActivated, onBeforeMount } from 'vue'
import { isInParkedPage, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { type TimeBus, useTimeBus } from '@/kernel/time/useTimeBus'

/** A time bus that runs only while the calling component is on screen. */
export function useSafeTimeBus(interval = 1000): Pick<TimeBus, 'now' | 'subscribe' | 'unsubscribe'> {
  const { now, isRunning, start, stop, subscribe, unsubscribe, forceUpdateNow } = useTimeBus(interval)
  const component = getCurrentInstance()

  function resume() {
    if (isRunning.value || isInParkedPage(component)) return
    // A cached page would otherwise show the time of its last visit until the first tick.
    forceUpdateNow()
    start()
  }

  onBeforeMount(resume)
  onActivated(resume)
  onComponentDeactivated(stop)

  return { now, subscribe, unsubscribe }
}
