import { SlipStatus } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { isBetBuilderEntry, isUnavailableEntryStatus } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { RunnerPriceChange, RunnerStatusChange } from '@/sportline/data/broadcast/runnerChanges'

// The server describes a slip by one record for each single, or by one record for the whole combination.

export function getAllBatchedEntries(records: readonly SlipInfo[]): SlipEntry[] {
  return records.flatMap(({ entries }) => entries)
}

/** The record that speaks for the whole slip: the combination, or else the first single. */
export function getCombiSlipInfo(batchedSlipInfo?: BatchedSlipInfo | null): SlipInfo | null {
  return batchedSlipInfo?.slipEntries[0] ?? null
}

export function getMultiSinglesSlipEntry({ entries: [entry] }: SlipInfo): SlipEntry {
  if (!entry) throw new Error('The record of a single has no entry')
  return entry
}

export function getSingleId(record: SlipInfo): string {
  return getSlipEntryId(getMultiSinglesSlipEntry(record))
}

/** The records without the given entries. */
export function getSlipInfoArrayClearedByIds(batchedSlipInfo: BatchedSlipInfo, ids: ReadonlySet<string>): SlipInfo[] {
  const records = batchedSlipInfo.slipEntries
  if (records.length > 1) return records.filter((record) => !ids.has(getSingleId(record)))

  const combination = getCombiSlipInfo(batchedSlipInfo)
  if (!combination) throw new Error('Unexpected combi slipState')
  const entries = combination.entries.filter((entry) => !ids.has(getSlipEntryId(entry)))
  if (entries.length === 0) return []
  const isStillBlocked = entries.some(({ marketStatus }) => isUnavailableEntryStatus(marketStatus))
  return [{ ...combination, entries, status: isStillBlocked ? combination.status : SlipStatus.OK }]
}

/** The records holding the given entries in place of their own; null when either list is empty. */
export function updateSlipInfoBySlipEntries({
  entries,
  currentSlipInfo,
  overwriteMultisingles = false,
  selectedEntriesIds = [],
}: {
  entries: readonly SlipEntry[]
  currentSlipInfo: BatchedSlipInfo | null
  /** Treat the records as singles, and drop those that are not selected. */
  overwriteMultisingles?: boolean
  selectedEntriesIds?: readonly string[]
}): SlipInfo[] | null {
  const records = currentSlipInfo?.slipEntries ?? []
  if (records.length === 0 || entries.length === 0) return null

  if (overwriteMultisingles || records.length === entries.length) {
    return records
      .filter((record) => !overwriteMultisingles || selectedEntriesIds.includes(getSingleId(record)))
      .slice(0, entries.length)
      .map((record, index) => ({ ...record, entries: entries.slice(index, index + 1) }))
  }
  if (records.length > 1) throw new Error('unmatched entries lists to updateSlipInfoEntries')
  return records.map((record) => ({ ...record, entries }))
}

/** A single is paid at the odds of its selection, so a total that was the same moves with them. */
function getTotalOfSingle({ entries: [earlier], totalOdds }: SlipInfo, [entry, ...others]: readonly SlipEntry[]) {
  if (!entry || others.length > 0 || totalOdds !== earlier?.odds) return undefined
  const { odds, oddsStr } = entry
  return {
    totalOdds: odds,
    totalOddsStr: oddsStr,
    totalOddsWithoutAccumulatorBoost: odds,
    totalOddsWithoutAccumulatorBoostStr: oddsStr,
  }
}

/** The records with the prices or statuses that the line has seen. An untouched record keeps its identity. */
export function updateSlipInfoFromSportlineData({
  currentSlipInfo,
  eventsData,
  isOddsUpdated = false,
}: {
  currentSlipInfo: BatchedSlipInfo
  eventsData: readonly (RunnerPriceChange | RunnerStatusChange)[]
  isOddsUpdated?: boolean
}): SlipInfo[] {
  const changes = new Map(eventsData.map((change) => [getSlipEntryId(change), change]))

  function applyChange(entry: SlipEntry): SlipEntry {
    const id = getSlipEntryId(entry)
    const change = changes.get(id)
    changes.delete(id)
    // The server prices a bet builder as a whole; the line's price of one runner says nothing about it.
    if (!change || (isOddsUpdated && isBetBuilderEntry(entry))) return entry
    return { ...entry, ...change }
  }

  return currentSlipInfo.slipEntries.map((record) => {
    const entries = record.entries.map(applyChange)
    if (entries.every((entry, index) => entry === record.entries[index])) return record
    return { ...record, ...(isOddsUpdated && getTotalOfSingle(record, entries)), entries }
  })
}
