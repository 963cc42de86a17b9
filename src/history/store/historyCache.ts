import type { HistoryFilter } from '@/api/enums/history'
import type { HistoryItem, OrderFilter } from '@/api/types/finance/history'
import { DEFAULT_ORDER_FILTER } from './orderFilter'

export interface CacheEntry {
  /** The last page that was loaded, or the one that is on its way. */
  page: number
  filter: HistoryFilter
  isLoading: boolean
  /** The last load failed, so the next one waits for the customer. */
  hasFailed?: boolean
  /** Root transaction ids, in the server's order. */
  entries: readonly string[]
  /** The length of the whole list. */
  entriesCount: number
}

export interface ListAnswer {
  data: readonly HistoryItem[]
  filter: OrderFilter
  entriesCount: number
  isBackgroundUpdate: boolean
}

export function toLoadingEntry(held: CacheEntry | undefined, { page, filter }: OrderFilter): CacheEntry {
  return { page, filter, isLoading: true, entries: held?.entries ?? [], entriesCount: held?.entriesCount ?? 0 }
}

/** A list that is left keeps enough to fill the screen when the customer comes back. */
export function toLeftEntry(entry: CacheEntry): CacheEntry {
  return { ...entry, page: 0, isLoading: false, entries: entry.entries.slice(0, DEFAULT_ORDER_FILTER.rows) }
}

export function toAnsweredEntry(held: CacheEntry, answer: ListAnswer): CacheEntry {
  const { data, filter, entriesCount, isBackgroundUpdate } = answer
  const ids = data.map(({ rootTxId }) => rootTxId)
  const base = { page: filter.page, filter: filter.filter, isLoading: false, entriesCount }

  if (!isBackgroundUpdate && filter.page > 0) {
    // A transaction made meanwhile pushes the last row of one page onto the next.
    const entries = [...new Set([...held.entries, ...ids])]
    // Whatever the count says, asking for the pages after an empty one would never end.
    return { ...base, entries, entriesCount: ids.length > 0 ? entriesCount : entries.length }
  }

  const isCutShort = ids.length < held.entries.length && entriesCount > ids.length
  if (isBackgroundUpdate && isCutShort) return { ...held, entriesCount }

  const isSame = ids.length === held.entries.length && ids.every((id, index) => id === held.entries[index])
  return { ...base, entries: isSame ? held.entries : ids }
}
