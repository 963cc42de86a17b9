import { SECOND_MS } from './durations'
import { type TimeBusSubscriber, useTimeBus } from './useTimeBus'

/** One timer for many clocks. It runs only while somebody listens and the app is in front, and ticks at once on return. */
export function createSharedTick(interval = SECOND_MS) {
  const { now, isRunning, start, stop, tick, subscribe, unsubscribe, getSubscriptionsCount } = useTimeBus(interval)
  let isAway: boolean | undefined

  function onPause() {
    isAway = true
    stop()
  }

  function onResume() {
    isAway = false
    if (getSubscriptionsCount() > 0) tick()
  }

  function removeSubscription(callback: TimeBusSubscriber) {
    unsubscribe(callback)
    if (getSubscriptionsCount() === 0) stop()
  }

  function addSubscription(callback: TimeBusSubscriber) {
    if (isAway === undefined) {
      isAway = false
      document.addEventListener('pause', onPause)
      document.addEventListener('resume', onResume)
    }
    subscribe(callback)
    if (!isRunning.value && !isAway) start()
    return () => removeSubscription(callback)
  }

  return { addSubscription, removeSubscription, hasSubscriptions: isRunning, getSubscriptionsCount, now }
}
