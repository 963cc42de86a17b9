import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { ApiError } from './ApiError'
import { GqlApiError } from './batchErrors'

/** An `ApiError` comes back unchanged; anything else becomes the cause of a new one. */
export function toApiError(error: unknown, message = getBootstrapTranslations().TOVU_TECHNICAL_ERROR): ApiError {
  return error instanceof ApiError ? error : new GqlApiError({ message, originalError: normalizeError(error) })
}
