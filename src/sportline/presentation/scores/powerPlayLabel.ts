import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

/** `count` is how many more players the side has in play. */
export function getPowerPlayLabel(count?: number | null): string {
  return count && count > 1 ? `PP${count}` : 'PP'
}

export function usePowerPlayLabel(count: OptionalSource<number>) {
  return computed(() => getPowerPlayLabel(toValue(count)))
}
