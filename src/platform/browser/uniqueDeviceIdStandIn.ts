/*
 * Supplies a random device id that is kept in local storage, so it survives a reload.
 */
import { v4 as createUuid } from 'uuid'
import type { UniqueDeviceIdPlugin } from '@/platform/plugins/devicePlugins'

const STORAGE_KEY = 'browser-device-id'

function readOrCreateId(): string {
  try {
    const id = localStorage.getItem(STORAGE_KEY) || createUuid()
    localStorage.setItem(STORAGE_KEY, id)
    return id
  } catch {
    // Without storage the id lasts as long as the page.
    return createUuid()
  }
}

export function createUniqueDeviceIdStandIn(): UniqueDeviceIdPlugin {
  let id: string | undefined
  // Remembered here too, so that repeated calls agree even without storage.
  return { get: async () => (id ??= readOrCreateId()) }
}
