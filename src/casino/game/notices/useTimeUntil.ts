/*
 * Turns a deadline into padded days, hours, minutes and seconds that follow the remaining
 * distance.
 */
import { computed, type MaybeRefOrGetter } from 'vue'
import { splitDistance } from '@/kernel/countdown/timeUnits'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { addLeadingZero } from '@/kernel/values/numbers'

/** Without a deadline it stands at zero and never ends. */
export function useTimeUntil(deadline: MaybeRefOrGetter<number | undefined>, onEnd: () => void) {
  // The end is left to useDeadline, which receives onEnd; the computed value below only formats
  // the distance.
  const distance = useDeadline(deadline, onEnd)

  return computed(() => {
    const { days, hours, minutes, seconds } = splitDistance(distance.value)
    const pad = (value: number) => addLeadingZero(value, 2)
    return { days: pad(days), hours: pad(hours), minutes: pad(minutes), seconds: pad(seconds) }
  })
}
