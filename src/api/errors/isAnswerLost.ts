import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { ApiError } from './ApiError'
import { ApiErrorCode, GqlErrorClassification } from './apiErrorCodes'
import { GqlApiError } from './batchErrors'
import { OutcomeUnknownError } from './OutcomeUnknownError'

/** The codes of failures that hold no verdict of the server on the request. */
const INCONCLUSIVE_CODES = [
  ApiErrorCode.API_CONNECTION_ERROR,
  ApiErrorCode.API_REQUEST_ABORTED_ERROR,
  ApiErrorCode.API_RESPONSE_SYNTAX_ERROR,
  ApiErrorCode.API_SERVICE_UNAVAILABLE_ERROR_503,
  ApiErrorCode.API_TECHNICAL_ERROR,
  ApiErrorCode.API_TECH,
  // The server's engine broke down while it ran the request, or while it wrote the answer.
  GqlErrorClassification.DATA_FETCHING_EXCEPTION,
  GqlErrorClassification.EXECUTION_ABORTED,
  GqlErrorClassification.NULL_VALUE_IN_NON_NULLABLE_FIELD,
]

/** True when the server may have acted although the call failed. False for a refusal, and for the failure of a query. */
export function isAnswerLost(error: unknown): boolean {
  // Reading a field of an answer that has the wrong shape throws a `TypeError`.
  if (!(error instanceof ApiError))
    return [OutcomeUnknownError, UnreadableAnswerError, TypeError].some((kind) => error instanceof kind)
  if (error.isMutation === false) return false
  // The code of every error without one of its own; only from the batched client does it mean a broken answer.
  if (error.code.equals(ApiErrorCode.API_UNEXPECTED_ERROR)) return error instanceof GqlApiError
  return INCONCLUSIVE_CODES.some((code) => error.code.equals(code))
}
