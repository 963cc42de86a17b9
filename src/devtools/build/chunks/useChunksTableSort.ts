/*
 * Sorts the chunk table by the heading clicked and gives the rows back in the order of loading
 * when the sort ends. toggleSort changes only the sort state; sortedRecords follows from it and
 * from the records, so new chunks fall into place without another click.
 */
import { computed, ref, toValue, type MaybeRefOrGetter } from 'vue'
import type { ChunkRecord } from './chunkRecord'

export enum ChunkSortKey {
  CHUNK = 'chunk',
  TYPE = 'type',
  TRANSFER = 'transfer',
  DECODED = 'decoded',
  TIME = 'time',
}

export enum SortDirection {
  ASC = 'asc',
  DESC = 'desc',
}

export interface ChunksSort {
  key: ChunkSortKey
  direction: SortDirection
}

/** A chunk without a size comes after the smallest. */
const sizeOf = (record: ChunkRecord, bytes: number) => (record.hasFailed || !record.hasReportedSizes ? -1 : bytes)

/**
 * Each comparison is ascending; sortChunkRecords applies the direction. A new key needs an entry
 * here, or the type check fails.
 */
const compareBy: Record<ChunkSortKey, (one: ChunkRecord, other: ChunkRecord) => number> = {
  [ChunkSortKey.CHUNK]: (one, other) => one.owners.base.localeCompare(other.owners.base),
  [ChunkSortKey.TYPE]: (one, other) => one.type.localeCompare(other.type),
  // The -1 from sizeOf sets a failed chunk apart from a cached one with 0 bytes: descending gives
  // 300, 0, then the failed one.
  [ChunkSortKey.TRANSFER]: (one, other) => sizeOf(one, one.transferBytes) - sizeOf(other, other.transferBytes),
  [ChunkSortKey.DECODED]: (one, other) => sizeOf(one, one.decodedBytes) - sizeOf(other, other.decodedBytes),
  [ChunkSortKey.TIME]: (one, other) => one.durationMs - other.durationMs,
}

/** Names begin with the first letter, sizes and times with the greatest. */
function getFirstDirection(key: ChunkSortKey): SortDirection {
  return key === ChunkSortKey.CHUNK || key === ChunkSortKey.TYPE ? SortDirection.ASC : SortDirection.DESC
}

const getOppositeDirection = (direction: SortDirection) =>
  direction === SortDirection.ASC ? SortDirection.DESC : SortDirection.ASC

function sortChunkRecords(records: readonly ChunkRecord[], { key, direction }: ChunksSort): ChunkRecord[] {
  // Changing the sign, unlike reversing the result, keeps equal chunks in the order of loading in
  // both directions, since the sort is stable.
  const sign = direction === SortDirection.ASC ? 1 : -1
  // sort works in place, so it gets a copy: the caller's array holds the order of loading that the
  // third click restores.
  return [...records].sort((one, other) => sign * compareBy[key](one, other))
}

/** A heading sorts one way, then the other, then no more. */
export function useChunksTableSort(records: MaybeRefOrGetter<readonly ChunkRecord[]>) {
  const sort = ref<ChunksSort>()

  function toggleSort(key: ChunkSortKey): void {
    const first = getFirstDirection(key)
    // Another heading starts afresh in its own first direction. Repeated clicks on TIME give
    // descending, ascending, then undefined, which means unsorted.
    if (sort.value?.key !== key) sort.value = { key, direction: first }
    else if (sort.value.direction === first) sort.value = { key, direction: getOppositeDirection(first) }
    else sort.value = undefined
  }

  const sortedRecords = computed(() => (sort.value ? sortChunkRecords(toValue(records), sort.value) : toValue(records)))

  return { sort, sortedRecords, toggleSort }
}
