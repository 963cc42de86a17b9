export { default as debounce } from 'lodash-es/debounce'
export { default as throttle } from 'lodash-es/throttle'

export interface DebounceOptions {
  /** Invokes at the start of a burst of calls. */
  leading?: boolean
  /** Invokes at the end of a burst; on unless switched off. */
  trailing?: boolean
  /** The longest time between invocations while calls keep coming. */
  maxWait?: number
}

export interface Debounced<Args extends unknown[], Result = void> {
  /** Answers with the result of the last invocation so far. */
  (...args: Args): Result | undefined
  cancel(): void
  flush(): Result | undefined
}
