/*
 * Answers questions about thrown values of unknown type for the code that shows and records
 * errors.
 */
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { isObject } from '@/kernel/guards/guards'
import { LogLevel } from '@/kernel/logging/LogLevel'

export function getErrorCode(error: unknown): string {
  // A value that is no object and a missing or empty code both give UNEXPECTED. A numeric 0 is
  // kept, because it is turned into the text "0" before the check.
  return (isObject(error) && String(error.code ?? '')) || 'UNEXPECTED'
}

export function isSilentError(error: unknown): boolean {
  return isObject(error) && error.silent === true
}

export function isMutationRequestError(error: unknown): boolean {
  // A batched error works this out by itself; other errors carry a flag.
  if (error instanceof GqlApiBatchedSubRequestError) return error.isMutationRequest()
  return isObject(error) && error.isMutation === true
}

/** No answer came, because the connection failed or the request was withdrawn. */
export function isUnansweredError(error: unknown): boolean {
  return error instanceof ApiConnectionError || error instanceof ApiRequestAbortedError
}

export function getErrorLogLevel(error: unknown): LogLevel {
  if (!isAbstractError(error)) return LogLevel.ERROR
  // A silent request that got no answer is lowered to DEBUG; otherwise the error's own level
  // stands.
  return error.silent && isUnansweredError(error) ? LogLevel.DEBUG : error.logLevel
}
