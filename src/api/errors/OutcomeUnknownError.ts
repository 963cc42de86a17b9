import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'

/** The answer was lost, and the server could not be asked either whether it has acted. */
export class OutcomeUnknownError extends AbstractError {
  constructor(options: AbstractErrorOptions) {
    super({ name: 'OutcomeUnknownError', loggable: false, ...options })
  }
}
