import type { Guard } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from './storageManagers'

/**
 * What the phone remembers under the key. The guard also judges its age. A record that it refuses, or that is damaged,
 * counts as none.
 */
export function readStored<T>(key: string, guard: Guard<T>, storage = useLocalStorageManager()): T | undefined {
  try {
    const record: unknown = JSON.parse(storage.getItem(key) ?? 'null')
    return guard(record) ? record : undefined
  } catch {
    // Not logged: the parser's error quotes the text.
    return undefined
  }
}

/** To write nothing removes the entry. Never throws. */
export function writeStored(key: string, record: unknown, storage = useLocalStorageManager()): void {
  const text = record == null ? record : Json.stringify(record)
  if (text) storage.setItem(key, text)
  else storage.removeItem(key)
}
