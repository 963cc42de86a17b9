import { computed, shallowRef } from 'vue'
import type { CustomerBasedIdsBackgroundUpdateKey } from './CustomerBasedIdsBackgroundUpdateKey'

export type IdsConsumers = Partial<Record<CustomerBasedIdsBackgroundUpdateKey, boolean>>

/** Which screens want a list of ids polled. One that leaves does not stop the poll for the others. */
export function useIdsConsumers() {
  const consumers = shallowRef<IdsConsumers>({})
  return {
    hasConsumers: computed(() => Object.values(consumers.value).some(Boolean)),
    mergeConsumers: (changes: IdsConsumers) => void (consumers.value = { ...consumers.value, ...changes }),
  }
}
