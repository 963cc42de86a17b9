import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

export const SLIP_FREEBET_ID_STORAGE_KEY = 'slip_freebet_id'

/** Keeps a freebet id across starts. The slip's own choice is not kept there: every start begins without one. */
export function useSlipFreebetLocalStorage() {
  const storage = useLocalStorageManager()

  function saveFreebetIdToLocalStorage(id: string) {
    try {
      storage.setItem(SLIP_FREEBET_ID_STORAGE_KEY, id)
    } catch (error) {
      logger.error('saveFreebetIdToLocalStorage error', error)
    }
  }

  function clearFreebetIdFromLocalStorage() {
    try {
      storage.removeItem(SLIP_FREEBET_ID_STORAGE_KEY)
    } catch (error) {
      logger.error('clearFreebetIdFromLocalStorage error', error)
    }
  }

  return {
    getFreebetIdFromLocalStorage: () => storage.getItem(SLIP_FREEBET_ID_STORAGE_KEY),
    saveFreebetIdToLocalStorage,
    clearFreebetIdFromLocalStorage,
  }
}
