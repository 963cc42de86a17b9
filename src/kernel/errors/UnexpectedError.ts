import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { AbstractError, type AbstractErrorOptions, isAbstractError } from './AbstractError'
import { DefaultErrorCode } from './AbstractErrorCode'
import { normalizeError } from './normalizeError'

export class UnexpectedError extends AbstractError {
  constructor(options: AbstractErrorOptions = {}) {
    super({ ...options, code: options.code ?? new DefaultErrorCode('UNEXPECTED_ERROR') })
  }
}

/** Wraps anything foreign in an `UnexpectedError`, whose message is fit to be shown to the customer. */
export function toAbstractError(value: unknown, message?: string): AbstractError {
  if (isAbstractError(value)) return value
  return new UnexpectedError({
    message: message || getBootstrapTranslations().TOVU_TECHNICAL_ERROR,
    originalError: normalizeError(value, message),
  })
}
