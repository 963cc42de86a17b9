import type { ApiError } from '@/api/errors/ApiError'
import { GqlApiRequestHashingDisabledError, GqlApiUnknownHashError } from '@/api/errors/batchErrors'
import {
  ApiConnectionError,
  ApiResponseSyntaxError,
  ApiServiceUnavailableError,
  ApiTechnicalError,
  isInterruptedByOffline,
} from '@/api/errors/transportErrors'
import { hasSleptSince } from '@/kernel/time/hasSleptSince'
import type { GqlSubRequest } from './GqlSubRequest'
import type { RequestOptions } from './requestOptions'

export type FailureVerdict = 'repeat-as-full-text' | 'repeat-when-online' | 'retry' | 'reject'

/**
 * Whether the phone has slept over a mutation that only the customer knows to be still meant, such as a bet. It may not leave
 * by itself. The app knows it of what it sends of its own accord, which is silent, of what sets something (`isStillWanted`),
 * and of what opens or ends a session: that would be lost, or the customer asked about what they never pressed.
 */
export function isSleptOver({
  mutation,
  created,
  silent,
  isStillWanted,
  isForSession,
}: Pick<GqlSubRequest, 'mutation' | 'created'> & RequestOptions): boolean {
  const isSurelyMeant = silent || isStillWanted || isForSession
  return mutation && !isSurelyMeant && hasSleptSince(created)
}

/**
 * What becomes of a sub-request after a failure.
 *
 * A mutation may have moved money although its answer was lost. So it goes out again only after a connection error and
 * only within its limit; a mutation that the server cannot recognise as a repeat is defined with `sendOnce`.
 * What opens or ends a session moves none, and without it the customer would count as logged out.
 */
export function judgeFailure(
  { mutation, isForSession, failedAttempts }: Pick<GqlSubRequest, 'mutation' | 'isForSession' | 'failedAttempts'>,
  error: ApiError,
  retryLimit: number,
): FailureVerdict {
  // The server could not even read the document, so it has done nothing and the attempt does not count.
  const isHashError = error instanceof GqlApiUnknownHashError || error instanceof GqlApiRequestHashingDisabledError
  if (isHashError && error.isRetryable) return 'repeat-as-full-text'

  // Needs no limit: the next try waits for the network, and that wait has one.
  if (!mutation && isInterruptedByOffline(error)) return 'repeat-when-online'

  if (failedAttempts >= retryLimit) return 'reject'
  if (error instanceof ApiConnectionError) return 'retry'
  const isServerTrouble =
    error instanceof ApiTechnicalError ||
    error instanceof ApiResponseSyntaxError ||
    error instanceof ApiServiceUnavailableError
  return isServerTrouble && (!mutation || isForSession) ? 'retry' : 'reject'
}
