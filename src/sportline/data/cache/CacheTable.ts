import { type Ref, shallowReactive, toRef } from 'vue'
import { HOUR_MS } from '@/kernel/time/durations'
import type { CacheId } from './cacheEntries'

/** How long an entry outlives the last answer that mentioned it. */
export const INVALIDATE_STATE_AFTER = HOUR_MS

/** Drops the expired entries with their times, and tells whether there were any. */
export function deleteInvalidatedCache(seenAt: Map<string, number>, entries: Map<string, unknown>): boolean {
  const oldest = Date.now() - INVALIDATE_STATE_AFTER
  const sizeBefore = seenAt.size
  seenAt.forEach((time, id) => {
    if (time >= oldest) return
    entries.delete(id)
    seenAt.delete(id)
  })
  return seenAt.size < sizeBefore
}

type Holder<Entry> = Readonly<Ref<Readonly<Entry> | null>>

/**
 * The cached entries of one kind. A reader depends on its entry alone, and asking for a missing one stores nothing.
 * They lie under their bare ids: a poll touches every event, and spelling out their storage keys would slow it.
 */
export class CacheTable<Entry extends object> {
  private readonly entries = new Map<string, Readonly<Entry>>()
  private readonly reactiveEntries = shallowReactive(this.entries)
  private readonly seenAt = new Map<string, number>()

  constructor(private readonly getStorageKey: (id: CacheId) => string) {}

  /** Follows the id through every write and removal. */
  holder(id: CacheId): Holder<Entry> {
    return toRef(() => this.reactiveEntries.get(String(id)) ?? null)
  }

  holderByKey(key: string): Holder<Entry> {
    return this.holder(key.replace(this.getStorageKey(''), ''))
  }

  /** Notes that an answer mentioned the id, and gives its entry without depending on it. */
  touch(id: string, now: number): Readonly<Entry> | undefined {
    this.seenAt.set(id, now)
    return this.entries.get(id)
  }

  write(id: string, entry: Entry): void {
    this.reactiveEntries.set(id, Object.freeze(entry))
  }

  /** The entry goes at the next sweep. */
  invalidate(id: CacheId): void {
    if (this.seenAt.has(String(id))) this.seenAt.set(String(id), 0)
  }

  sweep(): void {
    deleteInvalidatedCache(this.seenAt, this.reactiveEntries)
  }
}
