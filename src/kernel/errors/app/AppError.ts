import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppErrorCode } from './AppErrorCode'

/** What a feature throws for a failure of its own. */
export class AppError extends AbstractError {
  constructor(options: AbstractErrorOptions = {}) {
    super({ ...options, code: options.code ?? AppErrorCode.APP_UNEXPECTED_ERROR })
  }
}

/** Ends a flow with nothing to show and nothing to log. */
export class AppIgnoredError extends AppError {
  constructor(message = 'Ignored Error') {
    super({ message, code: AppErrorCode.APP_IGNORED_ERROR, silent: true })
  }
}

/** Stops a navigation whose route was opened as a modal instead; the router swallows it. */
export class ModalOpenedRouteError extends AppIgnoredError {
  constructor() {
    super('Modal opened route error')
  }
}
