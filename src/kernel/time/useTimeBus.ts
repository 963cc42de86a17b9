import { computed, type Ref, shallowRef } from 'vue'
import { safeCall } from '@/kernel/async/safeCall'
import { checkTimeZone } from './timeZone'
import { Timer } from './Timer'

export type TimeBusSubscriber = (now: number) => void

export interface TimeBus {
  /** The device's time at the last tick. */
  now: Readonly<Ref<number>>
  isRunning: Readonly<Ref<boolean>>
  /** Starts the interval afresh. */
  start: () => void
  stop: () => void
  subscribe: (callback: TimeBusSubscriber) => void
  unsubscribe: (callback: TimeBusSubscriber) => void
  /** Refreshes `now` without calling the subscribers. */
  forceUpdateNow: () => void
  /** Calls the subscribers at once, and starts the interval afresh. */
  tick: () => void
  getSubscriptionsCount: () => number
}

/** One reactive clock for many countdowns and labels. It is idle until started. */
export function useTimeBus(interval = 1000): TimeBus {
  const now = shallowRef(Date.now())
  const timerId = shallowRef<number>()
  const subscribers = new Set<TimeBusSubscriber>()

  function forceUpdateNow() {
    now.value = Date.now()
    checkTimeZone()
  }

  // A chain of one-shot timers: a slow tick delays the next one, and ticks never pile up.
  function tick() {
    Timer.clearTimeout(timerId.value)
    const firedId = timerId.value
    forceUpdateNow()
    const time = now.value
    for (const subscriber of Array.from(subscribers)) safeCall(() => subscriber(time))
    // A subscriber may have stopped or restarted the bus.
    if (timerId.value === firedId) timerId.value = Timer.setTimeout(tick, interval)
  }

  return {
    now,
    isRunning: computed(() => timerId.value !== undefined),
    start() {
      if (interval <= 0) throw new Error('Unexpected update interval')
      Timer.clearTimeout(timerId.value)
      timerId.value = Timer.setTimeout(tick, interval)
    },
    stop() {
      Timer.clearTimeout(timerId.value)
      timerId.value = undefined
    },
    subscribe(callback) {
      subscribers.delete(callback)
      subscribers.add(callback)
    },
    unsubscribe(callback) {
      subscribers.delete(callback)
    },
    forceUpdateNow,
    tick,
    getSubscriptionsCount: () => subscribers.size,
  }
}
