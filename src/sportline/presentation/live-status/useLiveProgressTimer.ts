import { computed, shallowRef, toValue, watch } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { SECOND_MS } from '@/kernel/time/durations'
import { type TimeBusSubscriber, useTimeBus } from '@/kernel/time/useTimeBus'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isStaticMatchProgressTime, type MatchProgressTimeDirection } from '@/sportline/data/model/matchProgress'
import { formatMatchClock, isReversedMatchProgressTime } from './matchClock'

/** A tick that runs only while someone is subscribed. */
export function useLiveProgressTimerController(interval = SECOND_MS) {
  const { now, isRunning, start, stop, subscribe, unsubscribe, getSubscriptionsCount } = useTimeBus(interval)

  function removeSubscription(callback: TimeBusSubscriber) {
    unsubscribe(callback)
    if (getSubscriptionsCount() === 0) stop()
  }

  function addSubscription(callback: TimeBusSubscriber) {
    subscribe(callback)
    if (!isRunning.value) start()
    return () => removeSubscription(callback)
  }

  return { addSubscription, removeSubscription, hasSubscriptions: isRunning, getSubscriptionsCount, now }
}

interface ClockSources {
  matchProgressTimeDirection: OptionalSource<MatchProgressTimeDirection>
  /** The time that the line last gave. */
  initialSecondsTime: OptionalSource<number>
}

/* @__NO_SIDE_EFFECTS__ */
export function createLiveProgressTimerComposable(interval = SECOND_MS) {
  const { addSubscription, removeSubscription, getSubscriptionsCount } = useLiveProgressTimerController(interval)

  function useClock({ matchProgressTimeDirection, initialSecondsTime }: ClockSources) {
    const getDirection = () => toValue(matchProgressTimeDirection)
    /** Nothing while the clock stands. */
    const getStart = () =>
      isStaticMatchProgressTime(getDirection()) ? undefined : (toValue(initialSecondsTime) ?? undefined)

    const elapsedSeconds = shallowRef(0)
    let startedAt = 0
    let isShown = false

    function onTick(now: number) {
      elapsedSeconds.value = Math.trunc((now - startedAt) / SECOND_MS)
    }

    function restart() {
      startedAt = Date.now()
      elapsedSeconds.value = 0
      if (isShown && getStart() !== undefined) addSubscription(onTick)
      else removeSubscription(onTick)
    }

    watch([getDirection, getStart], restart)
    onComponentActivated(() => {
      isShown = true
      restart()
    })
    onComponentDeactivated(() => {
      isShown = false
      removeSubscription(onTick)
    })

    const timer = computed(() => {
      const start = getStart()
      if (start === undefined) return undefined
      return formatMatchClock(start + (isReversedMatchProgressTime(getDirection()) ? -1 : 1) * elapsedSeconds.value)
    })

    return { timer }
  }

  return { useLiveProgressTimer: useClock, getSubscriptionsCount }
}

/** Runs a match clock on between two polls. All clocks of the application share one tick. */
export const { useLiveProgressTimer, getSubscriptionsCount } = createLiveProgressTimerComposable()
