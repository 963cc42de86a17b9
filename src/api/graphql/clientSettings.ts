export interface GqlClientSettings {
  /** Milliseconds that the first queued call waits for company. */
  minAccumTime: number
  /** Milliseconds after the last queued call by which the batch leaves at the latest. */
  maxAccumTime: number
  /** The most sub-requests in a batch. */
  maxBatchQueueSize: number
  /** Repetitions after a retryable failure, for calls without a `retry` of their own. */
  maxRequestRetriesCount: number
  /** Seconds. */
  requestTimeout: number
  /** Keeps the client's own errors out of the log. */
  silentErrors: boolean
  /** Milliseconds that the client waits for one middleware. */
  middlewareTimeout: number
}

export function getGqlClientDefaultSettings(): GqlClientSettings {
  return {
    minAccumTime: 20,
    maxAccumTime: 40,
    maxBatchQueueSize: 6,
    maxRequestRetriesCount: 1,
    requestTimeout: 15,
    silentErrors: false,
    middlewareTimeout: Infinity,
  }
}
