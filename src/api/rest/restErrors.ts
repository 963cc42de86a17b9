import { ApiError, type ApiErrorOptions } from '@/api/errors/ApiError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import {
  ApiConnectionError,
  ApiIpBlockedError,
  ApiServiceUnavailableError,
  ApiTechnicalError,
} from '@/api/errors/transportErrors'
import { isUnavailableStatus } from '@/api/http/httpResponse'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { isRecord } from '@/kernel/guards/guards'

/** The error for an error answer of the REST server, which can come with any status. Nothing for any other answer. */
export function handleApiError(answer: unknown, context: ApiErrorOptions): ApiError | undefined {
  if (!isRecord(answer)) return undefined
  const { message, errorCode, code } = answer
  if (typeof message !== 'string' || typeof errorCode !== 'string') return undefined
  if (code !== undefined && typeof code !== 'number') return undefined

  if (ApiErrorCode.API_IP_BLOCKED_ERROR.equals(errorCode)) return new ApiIpBlockedError(context)
  if (isUnavailableStatus(code)) return new ApiServiceUnavailableError(context)
  if (!errorCode) return new ApiTechnicalError(context)
  return new ApiError({
    ...context,
    message: message || getBootstrapTranslations().TOVU_CONNECTION_ERROR_DESCRIPTION,
    code: new ApiErrorCode(errorCode),
    responseCode: code,
  })
}

/** The error for a failing status whose body is no whole error answer. */
export function createStatusError(answer: unknown, context: ApiErrorOptions): ApiError {
  const readText = (name: string) => (isRecord(answer) && typeof answer[name] === 'string' ? answer[name] : '')
  const message = readText('message')
  const errorCode = readText('errorCode')
  // Our server would have said something, so this is a stranger on the way to it.
  if (!message && !errorCode) return new ApiConnectionError(context)
  return new ApiError({ ...context, message, code: errorCode ? new ApiErrorCode(errorCode) : undefined })
}
