import type { HeaderRecord } from '@/api/http/headers'

/** Higher goes first. */
export enum RequestOptionsPriority {
  HIGH = 100,
  NORMAL = 0,
  LOW = -100,
}

/** How one operation call travels. */
export interface RequestOptions {
  /** A failure is not shown, never switches the origin and never asks the customer to retry. */
  silent?: boolean
  priority?: RequestOptionsPriority
  /** Only calls of the same group, compared by identity, share a batch. */
  group?: unknown
  /** Milliseconds; 0 or absent means the client's request time-out. */
  timeout?: number
  /**
   * Repetitions after a retryable failure; once by default, for mutations too.
   * A mutation with 0 is never sent a second time, not on a new origin and not after "Retry".
   */
  retry?: number
  /** Hears of each attempt that fails, also of those that the client then repeats by itself. */
  onFailedAttempt?(error: unknown): void
  /**
   * For a mutation that sets something. Once the customer has chosen anew it gives false, and neither a new origin nor
   * "Retry" sends this call again: it would undo the later choice.
   */
  isStillWanted?(): boolean
  /** The sub-request's id on the wire, and part of the call's identity. */
  id?: string
  /** Extra headers for the batch that carries the call. */
  headers?: HeaderRecord
  /** Milliseconds for which the result of a query answers identical calls, across restarts. */
  cacheTTL?: number
  /** For what the app sends of its own accord, such as a log record or the time zone. No other call waits for it. */
  isDetached?: boolean
  /** Opens, ends or shapes the session itself, so it does not wait while one is opened on a new origin. */
  isForSession?: boolean
}

export interface OperationVariables<Input = unknown> {
  options?: Input
}

/** Finds the result envelope (`ts`, `data`) in the `data` of an answer item. It may throw. */
export type ResultAccessor = (data: unknown) => unknown
