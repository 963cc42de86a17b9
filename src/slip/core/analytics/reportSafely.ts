import { logger } from '@/kernel/logging/logger'

/** A report that fails is logged. It never changes the slip, nor the result of a bet. */
export function reportSafely(subject: string, report: () => void): void {
  try {
    report()
  } catch (error) {
    logger.error(`Unable to report ${subject}`, error)
  }
}
