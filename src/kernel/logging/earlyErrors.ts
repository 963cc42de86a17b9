export type EarlyErrorSink = (error: unknown, context: unknown) => void

/** Errors from before crash reporting has loaded, each with its context. */
export const earlyErrorQueue: Parameters<EarlyErrorSink>[] = []

/** Hands over what was queued, oldest first. */
export function setEarlyErrorSink(sink: EarlyErrorSink): void {
  for (const [error, context] of earlyErrorQueue.splice(0)) sink(error, context)
}

/** Crash reporting calls this when it takes over. The phone build wraps no callbacks, so there is nothing to undo. */
export function stopWrappingCallbacks(): void {}
