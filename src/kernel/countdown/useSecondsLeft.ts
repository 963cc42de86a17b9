import { computed, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getDistance } from './timeUnits'
import { followServerClock } from './useServerClock'

/** A tick can come a little early, and must not show the same second twice. */
const EARLY_TICK_MS = 50

/** Whole seconds, rounded up: what is over reads 0, and what is not reads 1 at least. */
export function toSecondsLeft(distance: number): number {
  // The sum makes a 0 of a -0.
  return Math.ceil((distance - EARLY_TICK_MS) / SECOND_MS) + 0
}

/** A wait of so many seconds, in a component or a store. It goes by the clock, so a phone that sleeps does not stop it. */
export function useSecondsLeft() {
  const end = ref(0)
  const now = followServerClock((time) => end.value > time && end.value)

  return {
    secondsLeft: computed(() => toSecondsLeft(getDistance(end.value, now.value))),
    start: (seconds: number) => void (end.value = ServerDate.now() + seconds * SECOND_MS),
  }
}
