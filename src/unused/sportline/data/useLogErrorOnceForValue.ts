import { watch, type WatchSource } from 'vue'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'

/** Keeps a fault that comes back with every poll to one log line for each value of `source`. */
export function useLogErrorOnceForValue(source: WatchSource) {
  let isLogged = false
  watch(source, () => (isLogged = false), { flush: 'sync' })

  function logError(error: unknown): void {
    if (isLogged) return
    isLogged = true
    logger.error(normalizeError(error))
  }

  return { logError }
}
