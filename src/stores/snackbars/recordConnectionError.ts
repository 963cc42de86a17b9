import type { ApiError } from '@/api/errors/ApiError'
import { isArray } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

export const API_CONNECTION_ERRORS_KEY = 'ApiConnectionErrors'
const MOST_KEPT = 10

/** The latest connection errors, oldest first. */
export function readConnectionErrors(): unknown[] {
  return Json.parse(useLocalStorageManager().getItem(API_CONNECTION_ERRORS_KEY) ?? '[]', { validator: isArray }) ?? []
}

/** Only while debugging is on. */
export function recordConnectionError(error?: ApiError): void {
  if (!isDebugEnabled()) return
  const record = { date: new Date().toISOString(), ...(error?.toJSON() ?? { name: 'Unknown error' }) }
  const records = [...readConnectionErrors(), record].slice(-MOST_KEPT)
  useLocalStorageManager().setItem(API_CONNECTION_ERRORS_KEY, Json.stringify(records) ?? '[]')
}
