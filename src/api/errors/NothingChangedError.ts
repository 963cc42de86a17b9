import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'

/** The answer was lost, and the server says that it has not acted. The same request may go out again. */
export class NothingChangedError extends AbstractError {
  constructor(options: AbstractErrorOptions) {
    super({ name: 'NothingChangedError', loggable: false, ...options })
  }
}
