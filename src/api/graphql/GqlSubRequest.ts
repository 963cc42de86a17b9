import type { SubRequestSummary } from '@/api/errors/exchangeSummaries'
import { mergeHeaders } from '@/api/http/headers'
import { Deferred } from '@/kernel/async/Deferred'
import { isRecord } from '@/kernel/guards/guards'
import { getUuid } from '@/kernel/values/identifiers'
import { getContentHash, type OperationDocument } from './operationDocument'
import { type RequestOptions, RequestOptionsPriority, type ResultAccessor } from './requestOptions'

/** One operation call on its way through the queue. */
export class GqlSubRequest {
  readonly id: string
  readonly mutation: boolean
  readonly operationName?: string
  readonly headers: Readonly<Record<string, string>>
  readonly silent: boolean
  readonly group: unknown
  /** Milliseconds; 0 leaves it to the client. */
  readonly timeout: number
  readonly retry?: number
  readonly isDetached: boolean
  readonly isForSession: boolean
  readonly onFailedAttempt: RequestOptions['onFailedAttempt']
  readonly isStillWanted: RequestOptions['isStillWanted']
  /** Calls with the same key are one and the same call. */
  readonly cacheKey: string
  readonly created = Date.now()
  readonly deferred = new Deferred<unknown>()
  priority: RequestOptionsPriority
  failedAttempts = 0
  /** The page that needs the answer has yet to open. */
  isPreload = false

  constructor(
    readonly document: OperationDocument,
    private readonly input: unknown,
    readonly resolver: ResultAccessor,
    options: RequestOptions,
  ) {
    this.id = options.id ?? getUuid()
    this.mutation = document.mutation
    this.operationName = document.operationName
    this.headers = mergeHeaders(options.headers)
    this.silent = options.silent ?? false
    this.group = options.group
    this.timeout = options.timeout ?? 0
    this.retry = options.retry
    this.isDetached = options.isDetached ?? false
    this.isForSession = options.isForSession ?? false
    this.onFailedAttempt = options.onFailedAttempt
    this.isStillWanted = options.isStillWanted
    this.priority = options.priority ?? RequestOptionsPriority.NORMAL
    this.cacheKey = JSON.stringify({
      customId: options.id,
      content: document.content,
      options: isRecord(input) ? { ...input, ts: undefined } : input,
      headers: this.headers,
    })
  }

  get promise(): Promise<unknown> {
    return this.deferred.promise
  }

  getContentHash(): string {
    return getContentHash(this.document.content)
  }

  /** The variables as they travel. A query names version 0, so that the server always answers in full. */
  getVariables(): { options: unknown } {
    return { options: this.mutation ? this.input : Object.assign({}, this.input, { ts: 0 }) }
  }

  /** All that may be said of the call in a log. */
  toJSON(): SubRequestSummary {
    return { id: this.id, operationName: this.operationName, mutation: this.mutation }
  }
}

/** Higher priority first, then mutations, then the older. */
export function compareSubRequests(first: GqlSubRequest, second: GqlSubRequest): number {
  return (
    second.priority - first.priority ||
    Number(second.mutation) - Number(first.mutation) ||
    first.created - second.created
  )
}
