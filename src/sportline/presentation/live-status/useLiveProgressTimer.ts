import { computed, shallowRef, toValue, watch } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { createSharedTick } from '@/kernel/time/sharedTick'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isStaticMatchProgressTime, type MatchProgressTimeDirection } from '@/sportline/data/model/matchProgress'
import { formatMatchClock, isReversedMatchProgressTime } from './matchClock'

/** In a longer pause between two ticks the phone has slept, and the half may be over. */
const LONGEST_PAUSE = MINUTE_MS

/** The clocks' tick. */
export const useLiveProgressTimerController = createSharedTick

interface ClockSources {
  matchProgressTimeDirection: OptionalSource<MatchProgressTimeDirection>
  /** The time that the line last gave. */
  initialSecondsTime: OptionalSource<number>
  /** The clock stands for now, and will go on as if it had not. */
  isHeld?: OptionalSource<boolean>
}

/* @__NO_SIDE_EFFECTS__ */
export function createLiveProgressTimerComposable(interval = SECOND_MS) {
  const { addSubscription, removeSubscription, getSubscriptionsCount } = useLiveProgressTimerController(interval)

  function useClock({ matchProgressTimeDirection, initialSecondsTime, isHeld }: ClockSources) {
    const getDirection = () => toValue(matchProgressTimeDirection)
    /** Nothing while the clock stands. */
    const getStart = () =>
      isStaticMatchProgressTime(getDirection()) ? undefined : (toValue(initialSecondsTime) ?? undefined)

    const elapsedSeconds = shallowRef(0)
    let startedAt = 0
    let tickedAt = 0
    let isShown = false

    function onTick() {
      const now = ServerDate.now()
      // Until the line answers, the clock goes on from where it stood.
      if (now - tickedAt > LONGEST_PAUSE) startedAt += now - tickedAt
      tickedAt = now
      elapsedSeconds.value = Math.trunc((now - startedAt) / SECOND_MS)
    }

    function run() {
      tickedAt = ServerDate.now()
      if (isShown && getStart() !== undefined && !toValue(isHeld)) addSubscription(onTick)
      else removeSubscription(onTick)
    }

    function restart() {
      startedAt = ServerDate.now()
      elapsedSeconds.value = 0
      run()
    }

    watch([getDirection, getStart], restart)
    watch(() => toValue(isHeld), run)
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
