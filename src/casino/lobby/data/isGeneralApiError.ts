import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiRequestAbortedError, ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'

const GENERAL_ERRORS = [
  ChunkLoadError,
  ApiConnectionError,
  ApiServiceUnavailableError,
  ApiRequestAbortedError,
  GqlApiSessionExpiredError,
]

/** A failure that says nothing about the game, and belongs to the global error handler. */
export function isGeneralApiError(error: unknown): boolean {
  return GENERAL_ERRORS.some((kind) => error instanceof kind)
}
