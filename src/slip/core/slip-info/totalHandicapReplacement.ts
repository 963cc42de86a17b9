import type { SlipEntry } from '@/api/types/bets/slip'
import { logger } from '@/kernel/logging/logger'
import { entryIsTotalHandicap } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { type BetInfoItem, type BetsInfo, updateBetsInfoItemBySlipEntry } from './betsInfo'

interface SlipBeforeAnswer {
  /** The entries that the server had confirmed. */
  oldEntries: readonly SlipEntry[]
  /** The entries that it had not seen yet. They follow the confirmed ones in the request. */
  oldEntryCache: readonly SlipEntry[]
  betsInfo: BetsInfo
  autoAcceptChanges: boolean
}

/** The slip after the server has moved some of its totals or handicaps to another line. */
export interface TotalHandicapReplacement {
  betsInfo: BetsInfo
  selectedEntriesIds: string[]
  slipEntryCache: SlipEntry[]
  updatedEntries: readonly SlipEntry[]
}

function requireItem(betsInfo: BetsInfo, entry: SlipEntry): BetInfoItem {
  const item = betsInfo[getSlipEntryId(entry)]
  if (!item) throw new Error('checkTotalHandicapReplacement: no matched oldBetsInfoItem')
  return item
}

/** An answer keeps the order of its request, so a new entry replaced the one that was sent at its position. */
export function handleReplacedEntry({
  index,
  updatedEntry,
  oldEntries,
  oldEntryCache,
  betsInfo,
  autoAcceptChanges,
  replacedAt,
}: SlipBeforeAnswer & { index: number; updatedEntry: SlipEntry; replacedAt: number }) {
  const oldEntry = oldEntries[index] ?? oldEntryCache[index - oldEntries.length]
  if (!oldEntry) throw new Error('checkTotalHandicapReplacement: no matched oldEntry')

  const sourceItem = requireItem(betsInfo, oldEntry)
  const mark = autoAcceptChanges ? { replacedAt } : { oldRunnerName: oldEntry.runnerName || sourceItem.runnerName }
  const item: BetInfoItem = { ...updateBetsInfoItemBySlipEntry({ sourceItem, entry: updatedEntry }), ...mark }
  return { oldEntry, item }
}

/** Explains an answer that differs from the selection as replaced totals or handicaps; null when it is anything else. */
export function checkTotalHandicapReplacement({
  updatedEntries,
  selectedEntriesIds,
  ...before
}: SlipBeforeAnswer & {
  updatedEntries: readonly SlipEntry[]
  selectedEntriesIds: readonly string[]
}): TotalHandicapReplacement | null {
  if (before.oldEntries.length + before.oldEntryCache.length !== updatedEntries.length) return null

  const newcomers = updatedEntries.filter((entry) => !selectedEntriesIds.includes(getSlipEntryId(entry)))
  if (newcomers.length === 0 || !newcomers.every(entryIsTotalHandicap)) {
    logger.info('checkTotalHandicapReplacement: no changed items or not of them are total handicap items')
    return null
  }

  const replacedAt = Date.now()
  const replaced = new Set<SlipEntry>()
  const betsInfo: Record<string, BetInfoItem> = {}
  for (const [index, entry] of updatedEntries.entries()) {
    const id = getSlipEntryId(entry)
    if (newcomers.includes(entry)) {
      const { oldEntry, item } = handleReplacedEntry({ ...before, index, updatedEntry: entry, replacedAt })
      replaced.add(oldEntry)
      betsInfo[id] = item
    } else {
      betsInfo[id] = updateBetsInfoItemBySlipEntry({ sourceItem: requireItem(before.betsInfo, entry), entry })
    }
  }

  return {
    betsInfo,
    selectedEntriesIds: updatedEntries.map(getSlipEntryId),
    slipEntryCache: before.oldEntryCache.filter((entry) => !replaced.has(entry)),
    updatedEntries,
  }
}
