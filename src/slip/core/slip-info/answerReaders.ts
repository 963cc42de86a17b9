/*
 * Reads the server's slip answers into the shapes that the rest of the slip and the line work
 * with. The functions hold no state and build new values instead of changing the answer. Some look
 * at one record and some at the whole batch, in which singles have a record each.
 */
import { MarketStatus, SlipStatus } from '@/api/enums/bets'
import type { BatchedSlipInfo, FreeBet, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { formatOdd } from '@/kernel/values/numbers'
import type { BetBuilderInfo } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { AddSlipEntriesError } from '@/slip/core/entries/AddSlipEntriesError'
import { hasPriceStatus, isEntriesHasLimitStatus, withoutPriceStatus } from '@/slip/core/entries/entryLists'
import type { RunnerPriceChange, RunnerStatusChange } from '@/sportline/data/broadcast/runnerChanges'

export interface AddingError {
  message: string
  entriesError?: AddSlipEntriesError
}

/** Why the server refuses what was just added; null when it does not. */
export function checkSlipSyncErrors({ entries, message }: SlipInfo): AddingError | null {
  // Tested before the duplicate, so an answer that has both is reported as LIMIT.
  if (isEntriesHasLimitStatus(entries)) return { message: message ?? '', entriesError: AddSlipEntriesError.LIMIT }
  const hasDuplicate = entries.some(({ marketStatus }) => marketStatus === MarketStatus.DUPLICATE)
  return hasDuplicate ? { message: message ?? '', entriesError: AddSlipEntriesError.DUPLICATE } : null
}

/** A freebet pays for one bet, so several singles have none. */
export function getFreeBetsFromBatchedSlipInfo({ slipEntries: records }: BatchedSlipInfo): readonly FreeBet[] {
  // Two singles give two records and so an empty list, as does one record without freebets.
  return (records.length === 1 && records[0]?.freeBets) || []
}

export function getBetBuilderInfoFromSlipEntries(records: readonly SlipInfo[]): BetBuilderInfo[] {
  return records.flatMap(({ entries, suitableBBSelections: suitableSelections }) => {
    // An empty list adds nothing to the flatMap, while the bare object below adds one item. Three
    // records of which one has suggestions give a single result.
    if (!suitableSelections?.length) return []
    const selected = entries.map(({ event, market, runner }) => ({
      eventId: event,
      marketId: market,
      selectionId: runner,
    }))
    return { selectedSelections: selected, suitableSelections }
  })
}

/**
 * One record with an explicit false is enough. A record that leaves the flag out does not count as
 * unfinished.
 */
export function checkIfNotAllSuitableBBSelectionsLoaded({ slipEntries: records }: BatchedSlipInfo): boolean {
  return records.some(({ suitableBBSelectionsLoaded }) => suitableBBSelectionsLoaded === false)
}

/**
 * Sets each record to OK whatever it was before, and leaves the given answer as it is.
 */
export function clearStatusOnBatchedSlipInfo(answer: BatchedSlipInfo): BatchedSlipInfo {
  const slipEntries = answer.slipEntries.map((record) => ({
    ...record,
    status: SlipStatus.OK,
    entries: record.entries.map(withoutPriceStatus),
  }))
  return { ...answer, slipEntries }
}

/**
 * The server's own text wins; a missing or empty one is replaced by the formatted number.
 */
export function getOddsText({ odds, oddsStr }: SlipEntry): string {
  return oddsStr || formatOdd(odds)
}

/** The moved prices, in the form in which the line hears of them. */
export function getEventsWithChangedMarkets(entries: readonly SlipEntry[]): RunnerPriceChange[] {
  return entries.filter(hasPriceStatus).map((entry) => {
    const { event, market, runner, odds } = entry
    return { event, market, runner, odds, oddsStr: getOddsText(entry) }
  })
}

/**
 * An entry that is left without a market status gives null and not undefined.
 */
export function mapSlipEntryToEventWithChangedStatus(entry: SlipEntry): RunnerStatusChange {
  const { event, market, runner, marketStatus = null } = withoutPriceStatus(entry)
  return { event, market, runner, marketStatus }
}
