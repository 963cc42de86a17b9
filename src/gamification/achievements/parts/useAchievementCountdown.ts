/*
 * Splits the time left until a deadline into days and a clock; both come from one distance, so
 * they cannot disagree.
 */
import { computed, type MaybeRefOrGetter } from 'vue'
import { splitDistance } from '@/kernel/countdown/timeUnits'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { addLeadingZero } from '@/kernel/values/numbers'

export function useAchievementCountdown(deadline: MaybeRefOrGetter<number>) {
  const distance = useDeadline(deadline)
  const timeLeft = computed(() => splitDistance(distance.value))

  return {
    isRunning: computed(() => distance.value > 0),
    days: computed(() => timeLeft.value.days),
    /** Hours, minutes and seconds, of two digits each. */
    clock: computed(() => {
      // A split of 3 hours, 7 minutes and 9 seconds gives 03, 07 and 09.
      const { hours, minutes, seconds } = timeLeft.value
      return [hours, minutes, seconds].map((value) => addLeadingZero(value, 2))
    }),
  }
}
