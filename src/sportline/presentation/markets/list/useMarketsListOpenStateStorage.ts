import { computed, shallowRef, toValue, watch } from 'vue'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

const KEY_PREFIX = 'sport-event-group-state-'

export function useMarketsListLocalStorageMethods(sportFamily: OptionalSource<string>) {
  const storageKey = computed(() => KEY_PREFIX + (toValue(sportFamily) || 'unknown').toLowerCase())
  return {
    storageKey,
    read: (): readonly string[] => readStored(storageKey.value, isArrayOfStrings) ?? [],
    write: (keys: readonly string[]) => writeStored(storageKey.value, keys),
  }
}

/** The groups that the customer has closed. One list serves all events of a sport. */
export function useMarketsListOpenStateStorage(sportFamily: OptionalSource<string>) {
  const { storageKey, read, write } = useMarketsListLocalStorageMethods(sportFamily)
  const closedGroupKeys = shallowRef(read())

  // On a direct visit the sport becomes known only with the event.
  watch(storageKey, () => (closedGroupKeys.value = read()))

  function toggleMarketGroupClosedStateInTheStorage(key: string): void {
    const keys = closedGroupKeys.value
    closedGroupKeys.value = keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key]
    write(closedGroupKeys.value)
  }

  return { closedGroupKeys, toggleMarketGroupClosedStateInTheStorage }
}
