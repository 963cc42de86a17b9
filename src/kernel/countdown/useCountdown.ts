/*
 * Derives the units left from a deadline and the caller's clock, and the texts from those units.
 * It starts no timer, so the values move only when a reactive input does.
 */
import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { DEFAULT_SECONDS_LIMIT, formatTimeLeft, getDistance, splitDistance, type SecondsLimit } from './timeUnits'
import type { TimeLeftOptions } from './useTimeLeft'

export interface CountdownOptions extends TimeLeftOptions {
  displaySecondsOnMaxMinutes?: MaybeRefOrGetter<SecondsLimit | undefined>
}

/** The time left as numbers and as texts, with seconds shown only near the end. */
export function useCountdown(
  deadline: MaybeRefOrGetter<number>,
  now: MaybeRefOrGetter<number>,
  { useLeadingZero, displaySecondsOnMaxMinutes }: CountdownOptions = {},
) {
  const timeLeftValue = computed(() => splitDistance(getDistance(toValue(deadline), toValue(now))))
  // `??` lets a limit of 0 or false through; only a missing one becomes 5.
  const displayedTimeLeft = computed(() =>
    formatTimeLeft(
      timeLeftValue.value,
      toValue(displaySecondsOnMaxMinutes) ?? DEFAULT_SECONDS_LIMIT,
      toValue(useLeadingZero) ?? false,
    ),
  )

  return { timeLeftValue, displayedTimeLeft }
}
