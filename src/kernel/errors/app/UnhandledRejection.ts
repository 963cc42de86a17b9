/*
 * Turns a rejection event into a loggable error. The reason is sorted first: a real Error becomes
 * the cause, an error event of a page resource gives its address, and anything else is kept as
 * metadata. The base constructor then sets the common fields, and only afterwards are event facts
 * and, for a loggable error, diagnostics of stack, route and location added.
 */
import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { maskQueryValues } from '@/kernel/logging/maskQueryValues'
import { AppErrorCode } from './AppErrorCode'
import { getLocationLogMetadata, getRouteLogMetadata } from './logMetadata'
import { formatStackSummary, getStackChunkFiles, parseStackTrace } from './stackTrace'

export interface UnhandledRejectionOptions extends AbstractErrorOptions {
  event: Pick<PromiseRejectionEvent, 'reason' | 'isTrusted' | 'timeStamp' | 'target'>
}

/**
 * A rejection's reason can be any value, and `Reflect.get` throws on a primitive, so those answer
 * undefined.
 */
function readMember(value: unknown, name: string): unknown {
  return typeof value === 'object' && value !== null ? Reflect.get(value, name) : undefined
}

/** The address of the image, script or style sheet whose error event is the reason of a rejection. */
export function getFailingResourceUrl(reason: unknown): string | undefined {
  const target = readMember(reason, 'target')
  // Images and scripts carry their address in `src`, style sheet links in `href`.
  const url = readMember(target, 'src') ?? readMember(target, 'href')
  return typeof url === 'string' ? url : undefined
}

/** A rejected promise that nobody handled, with what is needed to find where it came from. */
export class UnhandledRejection extends AbstractError {
  static readonly ERROR_NAME = 'UnhandledRejection'

  constructor({ event, ...options }: UnhandledRejectionOptions) {
    const reason: unknown = event.reason
    const error = reason instanceof Error ? reason : undefined
    // A real Error is not searched for a target, so it keeps its own message and the code for
    // unhandled rejections.
    const resourceUrl = error ? undefined : getFailingResourceUrl(reason)
    const isResourceFailure = resourceUrl !== undefined

    // A resource failure is silent by default, which in the base class would also stop the
    // logging, so `loggable` is set to true unless the caller decides otherwise.
    super({
      ...options,
      name: UnhandledRejection.ERROR_NAME,
      code: isResourceFailure ? AppErrorCode.APP_RESOURCE_LOAD_ERROR : AppErrorCode.APP_UNHANDLED_REJECTION,
      message: isResourceFailure ? 'External resource failed to load' : options.message,
      loggable: options.loggable ?? true,
      silent: options.silent ?? isResourceFailure,
      originalError: error,
      interactive: event.isTrusted,
    })

    this.addLogMetaData('eventTimeStamp', event.timeStamp)
    // `window.event` is the event being handled at this moment and is undefined outside a handler.
    // The check spares contexts without a window.
    if (typeof window !== 'undefined') this.addLogMetaData('isRootTarget', event.target === window.event?.target)
    if (!error) this.addLogMetaData('reason', reason)
    if (resourceUrl) this.addLogMetaData('failingResourceUrl', maskQueryValues(resourceUrl))
    // The diagnostics serve the log only, so they are not gathered for an error that will not be
    // logged.
    if (this.loggable) this.addDiagnostics(error)
  }

  private addDiagnostics(error: Error | undefined): void {
    if (error?.stack) {
      // The same parsed frames feed all three entries, so frames, chunk files and summary agree.
      const frames = parseStackTrace(error.stack)
      this.addLogMetaData('stackFrames', frames)
      this.addLogMetaData('chunkFiles', getStackChunkFiles(frames))
      this.addLogMetaData('stackSummary', formatStackSummary(frames))
    }

    // A location entry replaces a route entry of the same key. Undefined values are skipped, but
    // null is kept.
    for (const [key, value] of Object.entries({ ...getRouteLogMetadata(), ...getLocationLogMetadata() })) {
      if (value !== undefined) this.addLogMetaData(key, value)
    }

    // This is the cause of the rejected error, one level below it. Serialising a cause writes a
    // foreign error by name and message only, so the deeper metadata and code are lifted up here.
    if (error?.cause instanceof AbstractError) {
      const { metaData, code } = error.cause.getSerializable()
      if (Object.keys(metaData).length > 0) this.addLogMetaData('causeMetadata', metaData)
      this.addLogMetaData('causeErrorCode', code)
    }
  }
}
