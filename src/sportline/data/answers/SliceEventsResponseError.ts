import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import type { AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppError } from '@/kernel/errors/app/AppError'

/** Reports the events that were lost while a list was cut to its limits. */
export class SliceEventsResponseError extends AppError {
  constructor(options: AbstractErrorOptions = {}) {
    super({
      ...options,
      message: `Sportline: ${options.message || 'Unexpected slice response error'}`,
      code: ApiErrorCode.API_UNEXPECTED_ERROR,
    })
  }
}
