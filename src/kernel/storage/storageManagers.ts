import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { LocalStorageManager } from './LocalStorageManager'
import { MemoryStorage } from './MemoryStorage'
import { SessionStorageManager } from './SessionStorageManager'
import { isLocalStorageAvailable, isSessionStorageAvailable } from './storageAvailability'
import type { StorageManager } from './StorageManager'

const localKey = defineScoped('local-storage/universal', (): StorageManager =>
  isLocalStorageAvailable() ? new LocalStorageManager(window.localStorage) : new MemoryStorage(),
)

const sessionKey = defineScoped('local-storage/session', (): StorageManager =>
  isSessionStorageAvailable() ? new SessionStorageManager(window.sessionStorage) : new MemoryStorage(),
)

/** Local storage, or a substitute in memory where it cannot be used. */
export function useLocalStorageManager(): StorageManager {
  return useScoped(localKey)
}

/** Session storage, or a substitute in memory where it cannot be used. */
export function useSessionStorageManager(): StorageManager {
  return useScoped(sessionKey)
}

export const useLocalStorage = useLocalStorageManager
