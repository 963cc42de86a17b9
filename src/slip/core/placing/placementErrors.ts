import { ANOTHER_BET_RESULT_CODE } from '@/api/enums/bets'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { GqlApiExecutionError } from '@/api/errors/GqlApiExecutionError'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'

/** The server has no result for this request, but may have one as the customer's last. */
export function isAnotherBetResultError(error: unknown): boolean {
  return error instanceof GqlApiBatchedSubRequestError && error.code.equals(ANOTHER_BET_RESULT_CODE)
}

/** The request was never sent, or the server has read it and said no. After any other failure the bet may stand. */
export function isRefusalOfRequest(error: unknown): boolean {
  if (error instanceof NothingChangedError) return true
  if (!(error instanceof GqlApiBatchedSubRequestError) || error instanceof GqlApiExecutionError) return false
  if (isAnotherBetResultError(error)) return false
  const breakdowns = [ApiErrorCode.API_TECHNICAL_ERROR, ApiErrorCode.API_TECH, ApiErrorCode.API_UNEXPECTED_ERROR]
  return !breakdowns.some((code) => code.equals(error.code))
}
