/*
 * One watcher serves a set of waiting callers. A caller whose condition already holds is answered
 * at once; the others join the set with a timer, and leave it either when the watcher releases
 * them all or when their own time runs out.
 */
import { toValue, watch, type WatchOptions, type WatchSource } from 'vue'
import { safeCall } from './safeCall'

const DEFAULT_TIMEOUT = 10_000

export interface AwaitConditionOptions<T> {
  value: WatchSource<T>
  condition: (current: T, previous: T | undefined) => boolean
  /** Names the waiting place in the time-out's message. */
  source?: string
  flush?: WatchOptions['flush']
}

/** Lets callers wait until a reactive value meets a condition. They are released in the order they came. */
export function useAwaitConditionQueue<T>({ value, condition, source, flush = 'sync' }: AwaitConditionOptions<T>) {
  const waiters = new Set<(value: T) => void>()
  let lastSeen: T | undefined

  watch(
    value,
    (current, previous) => {
      lastSeen = current
      if (!condition(current, previous)) return
      // The set is copied and emptied first, so a waiter added by a callback is not released in
      // this same round.
      const released = [...waiters]
      waiters.clear()
      for (const release of released) release(current)
    },
    { immediate: true, flush },
  )

  function awaitCondition(onSuccess?: (value: T) => void, onTimeout?: () => void, timeout = DEFAULT_TIMEOUT) {
    return new Promise<T>((resolve, reject) => {
      function succeed(current: T) {
        // A callback that throws must not keep the promise pending or stop the release of the
        // waiters behind it.
        safeCall(() => onSuccess?.(current))
        resolve(current)
      }

      const current = toValue(value)
      if (condition(current, lastSeen)) {
        succeed(current)
        return
      }

      const timer = setTimeout(() => {
        waiters.delete(release)
        safeCall(() => onTimeout?.())
        reject(new Error(`Await condition failed by timeout${source ? ` in ${source}` : ''}.`))
      }, timeout)

      function release(reached: T) {
        clearTimeout(timer)
        succeed(reached)
      }

      waiters.add(release)
    })
  }

  return { awaitCondition, getQueueLength: () => waiters.size }
}
