import { isAbstractError } from '@/kernel/errors/AbstractError'
import { toLogJson } from '@/kernel/logging/logEntry'
import { logger } from '@/kernel/logging/logger'
import { describeError } from './describeError'
import { getErrorLogLevel } from './errorFacts'

/** Writes the error's description and the facts that were noted for the log, never the error object itself. */
export function logError(error: Error): void {
  const { message: _message, stack: _stack, ...description } = describeError(error)
  const payload = toLogJson({ ...description, metaData: isAbstractError(error) ? error.metaData : undefined })
  logger.sendLog(getErrorLogLevel(error), { message: error.message, stacktrace: error.stack ?? '', payload })
}
