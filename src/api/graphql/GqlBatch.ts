import type { BatchSummary } from '@/api/errors/exchangeSummaries'
import { mergeHeaders } from '@/api/http/headers'
import { getConflictingKeys } from '@/kernel/values/records'
import { compareSubRequests, type GqlSubRequest } from './GqlSubRequest'
import type { RequestOptionsPriority } from './requestOptions'

export interface GetBatchOptions {
  size?: number
  /** Removes the taken members from this batch. */
  doExtractBatch?: boolean
  filter?: (subRequest: GqlSubRequest) => boolean
}

let lastBatchId = 0

/** A set of sub-requests: the queue, or what travels in one request. */
export class GqlBatch {
  readonly id = ++lastBatchId
  /** What travels is put together as it leaves. */
  readonly createdAt = Date.now()
  private members: GqlSubRequest[] = []

  addSubRequest(subRequest: GqlSubRequest): void {
    this.members.push(subRequest)
  }

  size(): number {
    return this.members.length
  }

  hasMutation(): boolean {
    return this.members.some((member) => member.mutation)
  }

  find({ id }: { id: string }): GqlSubRequest | undefined {
    return this.members.find((member) => member.id === id)
  }

  /** The latest member that makes the very same call. */
  findCached({ cacheKey }: GqlSubRequest): GqlSubRequest | undefined {
    return this.members.filter((member) => member.cacheKey === cacheKey).at(-1)
  }

  /** The mutations, then the queries, each in the order of addition. */
  getGqlSubRequests(): GqlSubRequest[] {
    return [...this.members].sort((first, second) => Number(second.mutation) - Number(first.mutation))
  }

  getSortedGqlSubRequests(): GqlSubRequest[] {
    return [...this.members].sort(compareSubRequests)
  }

  hasUniformPriority(priority: RequestOptionsPriority): boolean {
    return this.members.every((member) => member.priority === priority)
  }

  areAllSilent(): boolean {
    return this.members.length > 0 && this.members.every((member) => member.silent)
  }

  getHeaders(): Record<string, string> {
    return mergeHeaders(...this.getSortedGqlSubRequests().map((member) => member.headers))
  }

  /** The longest time-out that a member asks for, if any does. */
  getTimeout(): number | undefined {
    return Math.max(0, ...this.members.map((member) => member.timeout)) || undefined
  }

  /** Resolves when every member has settled, whatever the outcome. */
  async whenFulfilled(): Promise<void> {
    await Promise.allSettled(this.members.map((member) => member.promise))
  }

  /** The first members, in sorted order, that pass the filter and can share one request. */
  getBatch({ size = Infinity, doExtractBatch = false, filter = () => true }: GetBatchOptions = {}): GqlBatch {
    const batch = new GqlBatch()
    const headers: Record<string, string> = {}
    for (const member of this.getSortedGqlSubRequests()) {
      if (batch.size() >= size) break
      if (!filter(member)) continue
      const hasConflict = getConflictingKeys([headers, member.headers]).length > 0
      // The answer is keyed by id, so two calls under one id would both get one of the two results.
      if (hasConflict || batch.find(member)) continue
      Object.assign(headers, member.headers)
      batch.addSubRequest(member)
    }
    if (doExtractBatch) this.members = this.members.filter((member) => !batch.members.includes(member))
    return batch
  }

  toJSON(): BatchSummary {
    return { id: this.id, size: this.size() }
  }
}
