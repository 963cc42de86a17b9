import { computed, shallowRef, toValue, watch } from 'vue'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

const KEY_PREFIX = 'sport-event-group-state-'

export function useMarketsListLocalStorageMethods(sportFamily: OptionalSource<string>) {
  const storage = useLocalStorageManager()
  const storageKey = computed(() => KEY_PREFIX + (toValue(sportFamily) || 'unknown').toLowerCase())

  function read(): readonly string[] {
    try {
      const stored: unknown = JSON.parse(storage.getItem(storageKey.value) ?? '[]')
      return isArrayOfStrings(stored) ? stored : []
    } catch {
      return []
    }
  }

  return {
    storageKey,
    read,
    write: (keys: readonly string[]) => storage.setItem(storageKey.value, JSON.stringify(keys)),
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
