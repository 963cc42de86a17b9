import { GqlApiSessionExpiredError } from './subRequestErrors'
import { ApiConnectionError } from './transportErrors'

/** Failures that belong to life on a phone and need no crash report. */
export function isExpectedApiError(error: unknown): boolean {
  return error instanceof ApiConnectionError || error instanceof GqlApiSessionExpiredError
}
