import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { debounce } from '@/kernel/async/debounce'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { GqlClientSettings } from './clientSettings'
import { GqlBatch } from './GqlBatch'
import type { GqlSubRequest } from './GqlSubRequest'
import { PreloadedAnswers } from './PreloadedAnswers'
import { RequestOptionsPriority } from './requestOptions'

const SCHEDULER_WAIT = 5
const SCHEDULER_MAX_WAIT = 10

export interface BatchSender {
  /** Sends the batch and deals with its members. It calls `release` as soon as the outcome is known. */
  send(batch: GqlBatch, abortController: AbortController): Promise<void>
  onError(error: unknown): void
}

export interface NextBatchOptions {
  size?: number
  doExtractBatch?: boolean
}

function rejectAsAborted(subRequest: GqlSubRequest): void {
  subRequest.deferred.reject(new ApiRequestAbortedError({ silent: true }))
}

/**
 * Gathers sub-requests and decides what leaves when. A batch is one mutation alone or several queries of one group,
 * and nothing leaves while a mutation is under way.
 */
export class BatchQueue {
  maxMutationsPerBatch = 1
  /** The session is being opened on a new origin. Until it is there, a mutation could reach anybody's. */
  private isSessionAwaited = false
  /** The scheduler. A burst of calls runs it once. */
  readonly updateTimer = debounce(() => this.scheduleCheck(), SCHEDULER_WAIT, { maxWait: SCHEDULER_MAX_WAIT })

  private pendingBatch = new GqlBatch()
  private readonly sentBatches = new Map<GqlBatch, AbortController>()
  /** Left before the last mutation was sent or answered, and so may not tell of what it did. */
  private outdatedBatches = new Set<GqlBatch>()
  private readonly preloaded = new PreloadedAnswers()
  private nextCheckTimer?: ReturnType<typeof setTimeout>
  private readonly debug = getDebugLogger('api:client:graphql')

  constructor(
    private readonly settings: Readonly<GqlClientSettings>,
    private readonly sender: BatchSender,
  ) {}

  add(subRequest: GqlSubRequest): void {
    this.pendingBatch.addSubRequest(subRequest)
    this.updateTimer()
  }

  /** A sub-request, queued, under way or preloaded, that makes the very same call and will answer it as well. */
  findIdentical(subRequest: GqlSubRequest): GqlSubRequest | undefined {
    for (const batch of [this.pendingBatch, ...this.sentBatches.keys()]) {
      const identical = this.outdatedBatches.has(batch) ? undefined : batch.findCached(subRequest)
      const mayRepeat = subRequest.retry !== 0 && !subRequest.isDetached
      if (identical && !(mayRepeat && this.isOverruled(identical))) return identical
    }
    return this.pendingBatch.hasMutation() ? undefined : this.preloaded.take(subRequest)
  }

  /** Keeps what a handled batch has brought for a page that has yet to open, be it a failure: the page is to show that. */
  keepPreloaded(batch: GqlBatch): void {
    if (this.outdatedBatches.has(batch)) return
    for (const subRequest of batch.getGqlSubRequests()) {
      const isRepeated = !!this.pendingBatch.find(subRequest)
      if (subRequest.isPreload && !isRepeated) this.preloaded.keep(subRequest, batch.createdAt)
    }
  }

  /** Another mutation is to reach the server after this one, and may undo it: "on", then "off". */
  private isOverruled(subRequest: GqlSubRequest): boolean {
    const queued = this.pendingBatch.getSortedGqlSubRequests().filter(({ mutation }) => mutation)
    return subRequest.mutation && queued.length > 0 && queued.at(-1) !== subRequest
  }

  /** Also what is still on its way: it may have been answered before the news, or by the former origin. */
  dropPreloaded(): void {
    this.preloaded.drop()
    for (const batch of this.sentBatches.keys()) {
      for (const subRequest of batch.getGqlSubRequests()) subRequest.isPreload = false
    }
  }

  /** Ends a batch's time under way. False when an abort has ended it, and dealt with its members, already. */
  release(batch: GqlBatch): boolean {
    if (!this.sentBatches.delete(batch)) return false
    if (batch.hasMutation()) this.outdatedBatches = new Set(this.sentBatches.keys())
    if (this.pendingBatch.size() > 0) this.updateTimer()
    return true
  }

  hasActiveMutationBatch(): boolean {
    return this.getMutationBatches().length > 0
  }

  async whenAllSentMutationsProcessed(): Promise<void> {
    await Promise.all(this.getMutationBatches().map((batch) => batch.whenFulfilled()))
  }

  getNextBatch({ size = this.settings.maxBatchQueueSize, doExtractBatch = false }: NextBatchOptions = {}): GqlBatch {
    if (this.hasActiveMutationBatch()) {
      this.debug('skip getNextBatch: active mutation in progress')
      return new GqlBatch()
    }
    let mutationBudget = this.maxMutationsPerBatch
    let first: GqlSubRequest | undefined
    const filter = (subRequest: GqlSubRequest) => {
      if (subRequest.mutation && this.isSessionAwaited && !subRequest.isForSession) return false
      if (subRequest.mutation && mutationBudget-- <= 0) return false
      first ??= subRequest
      return subRequest.mutation === first.mutation && subRequest.group === first.group
    }
    return this.pendingBatch.getBatch({ size, doExtractBatch, filter })
  }

  /** Sends the next batch and waits until its answer is handled. */
  async handlePendingBatch(): Promise<void> {
    this.debug('prepare to handle next batch')
    if (this.hasActiveMutationBatch()) return this.debug('skip next batch: active mutation in progress')

    this.debug('resuming queued batches after mutation finished')
    const batch = this.getNextBatch({ doExtractBatch: true })
    this.debug(`next batch size=${batch.size()}`)
    if (batch.size() === 0) return this.debug('unable to handle empty pending batch')

    const abortController = new AbortController()
    if (batch.hasMutation()) {
      this.outdatedBatches = new Set(this.sentBatches.keys())
      this.preloaded.drop()
    }
    this.sentBatches.set(batch, abortController)
    await this.sender.send(batch, abortController)
  }

  async flush({ inParallel = false } = {}): Promise<void> {
    this.debug('flush')
    for (const subRequest of this.pendingBatch.getGqlSubRequests()) subRequest.priority = RequestOptionsPriority.HIGH
    await this.whenAllSentMutationsProcessed()

    if (inParallel) {
      const sending = [this.handlePendingBatch()]
      while (this.hasNextBatch()) sending.push(this.handlePendingBatch())
      await Promise.allSettled(sending)
    } else {
      await this.handlePendingBatch()
      if (this.hasNextBatch()) await this.flush()
    }
  }

  setSessionAwaited(isAwaited: boolean): void {
    this.isSessionAwaited = isAwaited
    this.updateTimer()
  }

  /** Rejects what waits, except the calls to keep, and aborts what is under way. */
  clear(kept?: 'queries' | 'mutations'): void {
    const queued = this.pendingBatch.getGqlSubRequests()
    this.preloaded.drop()
    this.pendingBatch = new GqlBatch()
    for (const subRequest of queued) {
      if (kept === (subRequest.mutation ? 'mutations' : 'queries')) this.add(subRequest)
      else rejectAsAborted(subRequest)
    }
    for (const batch of this.sentBatches.keys()) this.abortBatch(batch)
  }

  /**
   * The members are dealt with here and now, not when the transport reports the abort: a call made right after this
   * one must neither share an aborted sub-request nor wait behind it.
   */
  abortBatch(batch: GqlBatch): void {
    const abortController = this.sentBatches.get(batch)
    if (!this.release(batch)) return
    abortController?.abort()
    for (const subRequest of batch.getSortedGqlSubRequests()) {
      // A mutation must not go out again in the name of whoever is logged in next. A query is merely asked anew.
      if (subRequest.mutation || subRequest.retry === 0) rejectAsAborted(subRequest)
      else this.add(subRequest)
    }
  }

  private getMutationBatches(): GqlBatch[] {
    return [...this.sentBatches.keys()].filter((batch) => batch.hasMutation())
  }

  private hasNextBatch(): boolean {
    return this.getNextBatch().size() > 0
  }

  private scheduleCheck(): void {
    if (this.hasActiveMutationBatch()) return
    clearTimeout(this.nextCheckTimer)
    const size = this.getNextBatch().size()
    if (size === 0) return

    const delay = size === this.settings.maxBatchQueueSize ? 0 : this.getAccumulationDelay()
    // The platform's own timer, since the timer facade stands still in a prerendering run and requests must not.
    this.nextCheckTimer = setTimeout(() => this.handlePendingBatch().catch(this.sender.onError), delay)
  }

  private getAccumulationDelay(): number {
    const queued = this.pendingBatch.getSortedGqlSubRequests()
    const [first, last] = [queued.at(0), queued.at(-1)]
    if (!first || !last) return 0
    const { minAccumTime, maxAccumTime } = this.settings
    const dueAt = Math.min(first.created + minAccumTime, last.created + maxAccumTime)
    // The upper bound keeps a device clock that was set back from holding the queue.
    return Math.min(Math.max(dueAt - Date.now(), 0), minAccumTime)
  }
}
