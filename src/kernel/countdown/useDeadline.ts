import { computed, type ComputedRef, type MaybeRefOrGetter, toValue, watch } from 'vue'
import { getDistance } from './timeUnits'
import { useServerClock } from './useServerClock'

/**
 * The milliseconds that are left until a moment on the server's clock. `onEnd` comes once for each deadline, at once if
 * that has passed already. Without a deadline nothing is left, and nothing ends.
 */
export function useDeadline(
  deadline: MaybeRefOrGetter<number | null | undefined>,
  onEnd?: () => void,
): ComputedRef<number> {
  const end = computed(() => toValue(deadline) || 0)
  const now = useServerClock((time) => end.value > time && end.value)
  const distance = computed(() => getDistance(end.value, now.value))
  if (onEnd)
    watch(
      () => distance.value === 0 && end.value,
      (endedAt) => endedAt && onEnd(),
      { immediate: true },
    )
  return distance
}
