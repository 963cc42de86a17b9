import { computed, toValue, type ComputedRef, type MaybeRefOrGetter } from 'vue'
import { useModuleTimersStore } from './useModuleTimersStore'

/** The period of a timer: the one set for its name, else the fallback, else the default of all timers. */
export function useModuleTimeout(
  timerName?: string,
  fallback?: MaybeRefOrGetter<number | null | undefined>,
): { timeout: ComputedRef<number> } {
  const timers = useModuleTimersStore()
  const timeout = computed(
    () => (timerName ? timers.moduleTimeouts[timerName] : undefined) ?? toValue(fallback) ?? timers.defaultTimeout,
  )
  return { timeout }
}
