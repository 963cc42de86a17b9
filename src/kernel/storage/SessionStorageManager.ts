/*
 * Logs a failed write with its key and error text instead of throwing; the new value is then not
 * stored.
 */
import { logger } from '@/kernel/logging/logger'
import { PlatformStorageManager } from './StorageManager'

export class SessionStorageManager extends PlatformStorageManager {
  setItem(key: string, value: string): void {
    try {
      this.storage.setItem(key, value)
    } catch (error) {
      logger.error('sessionStorageManager: unable to save the value', { key, error: String(error) })
    }
  }
}
