import { getBuiltinConfig } from '@/kernel/environment/environment'
import type { GqlBatch } from './GqlBatch'
import type { GqlSubRequest } from './GqlSubRequest'

/** One entry of a request's body. It carries either the document or its content hash. */
export interface RequestEntry {
  id: string
  query?: string
  qKey?: string
  operationName?: string
  variables: { options: unknown }
}

/** Decides which documents travel as a hash, and learns from the server which hashes it does not know. */
export class ContentHashState {
  private isOn = true
  private readonly fullTextHashes = new Set<string>()
  private readonly missCounts = new Map<string, number>()
  /** For each sub-request that left as a hash, the miss count of that hash at the time. */
  private readonly sentHashed = new WeakMap<GqlSubRequest, number>()
  private readonly fullTextRepeats = new WeakSet<GqlSubRequest>()

  toggleQueryHashingState(isOn: boolean): void {
    this.isOn = isOn
  }

  isQueryHashingEnabled(subRequest: GqlSubRequest): boolean {
    return (
      this.isOn &&
      getBuiltinConfig().isQueryHashingEnabled === true &&
      !this.fullTextHashes.has(subRequest.getContentHash())
    )
  }

  /** The body of the batch's request. Notes how each member left. */
  getRequestData(batch: GqlBatch): RequestEntry[] {
    const members = batch.getGqlSubRequests()
    const isFullTextRepeat = members.some((member) => this.fullTextRepeats.has(member))
    return members.map((member) => {
      const isHashed = !isFullTextRepeat && this.isQueryHashingEnabled(member)
      this.fullTextRepeats.delete(member)
      if (isHashed) this.sentHashed.set(member, this.getMissCount(member.getContentHash()))
      else this.sentHashed.delete(member)
      return {
        id: member.id,
        ...(isHashed ? { qKey: member.getContentHash() } : { query: member.document.content }),
        operationName: member.operationName,
        variables: member.getVariables(),
      }
    })
  }

  wasAnySentHashed(batch: GqlBatch): boolean {
    return batch.getGqlSubRequests().some((member) => this.sentHashed.has(member))
  }

  /** After the server missed a hash. True when the batch held one, so that sending it as full text can help. */
  disallowMissedContentHashes(batch: GqlBatch, requestId: string): boolean {
    const members = batch.getGqlSubRequests()
    const hashed = members.filter((member) => this.sentHashed.has(member))
    const named = hashed.find((member) => member.id === requestId)

    for (const member of named ? [named] : hashed) {
      const hash = member.getContentHash()
      const misses = this.getMissCount(hash)
      // Several batches under way can report the same miss; it counts once.
      if (!this.fullTextHashes.has(hash) && this.sentHashed.get(member) === misses)
        this.missCounts.set(hash, misses + 1)
      this.fullTextHashes.add(hash)
    }
    for (const member of members) this.fullTextRepeats.add(member)
    return hashed.length > 0
  }

  /** After a success the server knows the text, so its hash gets a second chance, but never a third. */
  allowContentHash(subRequest: GqlSubRequest): void {
    // With nothing missed there is no need to compute a hash.
    if (this.fullTextHashes.size === 0) return
    const hash = subRequest.getContentHash()
    if (this.getMissCount(hash) === 1) this.fullTextHashes.delete(hash)
  }

  private getMissCount(hash: string): number {
    return this.missCounts.get(hash) ?? 0
  }
}
