import type { App } from 'vue'
import { isLoggableError } from '@/analytics/errors/isLoggableError'
import { BusEvent } from '@/kernel/bus/BusEvent'
import type { EventsBus } from '@/kernel/bus/EventsBus'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { ComponentError, ComponentWarning } from '@/kernel/errors/app/ComponentError'
import { UnhandledRejection } from '@/kernel/errors/app/UnhandledRejection'
import { logger } from '@/kernel/logging/logger'

/** Our handlers keep a defect from the browser's own report, which a development build must not lose. */
function showToDeveloper(thrown: unknown): void {
  if (import.meta.env.MODE !== 'test' && import.meta.env.DEV && !(thrown instanceof AbstractError)) reportError(thrown)
}

function setupGlobalUnhandledRejectionError(bus: EventsBus): void {
  window.addEventListener('unhandledrejection', (event) => {
    if (event.defaultPrevented) return
    try {
      event.preventDefault()
      const reason: unknown = event.reason
      const error =
        reason instanceof AbstractError
          ? reason
          : new UnhandledRejection({ event, silent: true, loggable: isLoggableError(reason) })
      bus.emit(BusEvent.HANDLE_ERROR, { error, event })
      showToDeveloper(reason)
    } catch (failure) {
      logger.error('Unhandled Promise Rejection processing error', event, failure)
    }
  })
}

/** Turns what nobody has caught, in a component or in a promise, into the bus event "HANDLE_ERROR". */
export function configureErrorHandler(app: App): App {
  const bus = useEventsBus()
  setupGlobalUnhandledRejectionError(bus)

  // Reached only from components. A store's watcher must not return its promise: Vue would swallow the rejection.
  app.config.errorHandler = (thrown, vm, info) => {
    const error = thrown instanceof AbstractError ? thrown : new ComponentError({ originalError: thrown, info, vm })
    bus.emit(BusEvent.HANDLE_ERROR, { error })
    showToDeveloper(thrown)
  }
  // Vue warns in development builds only.
  app.config.warnHandler = (message, vm, trace) => {
    console.warn(`[Vue warn]: ${message}\n${trace}`)
    bus.emit(BusEvent.HANDLE_ERROR, { error: new ComponentWarning({ message, trace, vm }) })
  }
  return app
}
