import { logger } from '@/kernel/logging/logger'
import { isQuotaError } from './storageAvailability'
import { PlatformStorageManager } from './StorageManager'

/** Stored values can be personal, so the log gets only their keys and lengths. */
export class LocalStorageManager extends PlatformStorageManager {
  private triedToOverwrite = false

  /** The first time that the storage is full, its largest entry gives way. */
  setItem(key: string, value: string): void {
    try {
      this.storage.setItem(key, value)
    } catch (error) {
      if (isQuotaError(error) && !this.triedToOverwrite) {
        this.triedToOverwrite = true
        this.dropLargestEntry()
        this.setItem(key, value)
      } else {
        logger.error('localStorageManager: unable to save the value', { key, length: value.length }, error)
      }
    }
  }

  private dropLargestEntry(): void {
    let largestKey: string | null = null
    let largestLength = 0
    for (let index = 0; index < this.length; index += 1) {
      const key = this.key(index)
      const length = key === null ? 0 : (this.getItem(key)?.length ?? 0)
      if (length > largestLength) {
        largestKey = key
        largestLength = length
      }
    }
    if (largestKey === null) return
    logger.error(`localStorageManager: largestKey=${largestKey}, length=${largestLength}`)
    this.removeItem(largestKey)
  }
}
