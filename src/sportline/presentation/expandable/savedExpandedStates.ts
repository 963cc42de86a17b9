import { isBoolean, isRecord } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'

/** Holds a record from expand key to state, of the blocks that the visitor has toggled. */
export const EXPAND_STATE_STORAGE_KEY = 'sport-element-expand-state'

export function readExpandedStates(): Map<string, boolean> {
  const saved = readStored(EXPAND_STATE_STORAGE_KEY, isRecord) ?? {}
  return new Map(Object.entries(saved).filter((entry): entry is [string, boolean] => isBoolean(entry[1])))
}

export function writeExpandedState(expandKey: string, value: boolean): void {
  writeStored(EXPAND_STATE_STORAGE_KEY, Object.fromEntries(readExpandedStates().set(expandKey, value)))
}
