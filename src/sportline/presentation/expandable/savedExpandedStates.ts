import { isBoolean, isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

/** Holds a record from expand key to state, of the blocks that the visitor has toggled. */
export const EXPAND_STATE_STORAGE_KEY = 'sport-element-expand-state'

export function readExpandedStates(): Map<string, boolean> {
  const text = useLocalStorageManager().getItem(EXPAND_STATE_STORAGE_KEY)
  const saved = text ? Json.parse(text, { validator: isRecord }) : null
  return new Map(Object.entries(saved ?? {}).filter((entry): entry is [string, boolean] => isBoolean(entry[1])))
}

export function writeExpandedState(expandKey: string, value: boolean): void {
  const states = readExpandedStates().set(expandKey, value)
  useLocalStorageManager().setItem(EXPAND_STATE_STORAGE_KEY, JSON.stringify(Object.fromEntries(states)))
}
