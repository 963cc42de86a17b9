export interface PromiseTimeoutOptions<T> {
  promise: Promise<T>
  /** In ms; `Infinity` for none. */
  timeout: number
  /** The time-out's message, or a maker of every rejection: it gets the promise's reason, or nothing on a time-out. */
  error?: string | ((reason?: unknown) => unknown)
  /** The place to abort the operation, which the time-out itself does not do. */
  onTimeout?: () => void
}

export function promiseTimeout<T>({ promise, timeout, error, onTimeout }: PromiseTimeoutOptions<T>): Promise<T> {
  if (timeout === Infinity) return promise

  return new Promise((resolve, reject) => {
    let hasTimedOut = false
    const timer = setTimeout(() => {
      hasTimedOut = true
      reject(typeof error === 'function' ? error() : new Error(error ?? `Timeout of ${timeout} exceeded`))
      onTimeout?.()
    }, timeout)

    promise
      .then(
        (value) => {
          clearTimeout(timer)
          resolve(value)
        },
        (reason: unknown) => {
          clearTimeout(timer)
          if (!hasTimedOut) reject(typeof error === 'function' ? error(reason) : reason)
        },
      )
      // An `error` function that throws must not leave the caller waiting.
      .catch(reject)
  })
}
