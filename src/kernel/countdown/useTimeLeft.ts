/*
 * Derives a countdown as one chain of computed values: the distance between `deadline` and `now`,
 * its split into units, each unit, then its text. A change of either input, when given as a ref or
 * getter, reaches each result by itself. Nothing here ticks, so the caller has to move `now`.
 */
import { computed, toValue, type ComputedRef, type MaybeRefOrGetter } from 'vue'
import { formatTimeUnit, getDistance, splitDistance } from './timeUnits'

export interface TimeLeftOptions {
  useLeadingZero?: MaybeRefOrGetter<boolean | undefined>
}

/** The text of one time unit, kept within 0 to 99. */
export function useTimeLeftPretty(
  value: MaybeRefOrGetter<number>,
  { useLeadingZero }: TimeLeftOptions = {},
): ComputedRef<string> {
  // Reading the inputs inside the computed is what makes Vue track them; an undefined option
  // counts as false.
  return computed(() => formatTimeUnit(toValue(value), toValue(useLeadingZero) ?? false))
}

/** The time from `now` until the deadline, unit by unit. */
export function useTimeLeft(
  deadline: MaybeRefOrGetter<number>,
  now: MaybeRefOrGetter<number>,
  options: TimeLeftOptions = {},
) {
  const distance = computed(() => getDistance(toValue(deadline), toValue(now)))
  const units = computed(() => splitDistance(distance.value))
  const daysLeft = computed(() => units.value.days)
  const hoursLeft = computed(() => units.value.hours)
  const minutesLeft = computed(() => units.value.minutes)
  const secondsLeft = computed(() => units.value.seconds)

  return {
    distance,
    daysLeft,
    hoursLeft,
    minutesLeft,
    secondsLeft,
    daysLeftPretty: useTimeLeftPretty(daysLeft, options),
    hoursLeftPretty: useTimeLeftPretty(hoursLeft, options),
    minutesLeftPretty: useTimeLeftPretty(minutesLeft, options),
    secondsLeftPretty: useTimeLeftPretty(secondsLeft, options),
  }
}
