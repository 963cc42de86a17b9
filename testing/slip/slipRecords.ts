/*
 * Builds slip data for tests, from single selections up to whole answers of the backend. The
 * larger builders wrap the smaller ones, and `fields` is spread last, so a test names only what
 * matters to it and its values replace the defaults.
 */
import { SlipStatus } from '@/api/enums/bets'
import { TransferType } from '@/api/enums/bonuses'
import { BetLine } from '@/api/enums/sportline'
import type { BatchedSlipInfo, FreeBet, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { MultiSinglesMetaRecord } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { type BetsInfo, getBetsInfoFromSharedSlipEntry } from '@/slip/core/slip-info/betsInfo'

/** A selection at odds of 2. Event 1 has market 10 with runner 101. */
export function slipEntry(event: number, fields: Partial<SlipEntry> = {}): SlipEntry {
  // Market and runner follow from the argument: event 3 gives 30 and 301. An `event` passed in
  // `fields` does not change them.
  return {
    event,
    market: event * 10,
    runner: event * 100 + 1,
    odds: 2,
    oddsStr: '2.00',
    betline: BetLine.PREMATCH,
    competitors: ['Lions', 'Tigers'],
    marketName: 'Winner',
    runnerName: 'Lions',
    ...fields,
  }
}

/** The id of `slipEntry(event)`. */
export function idOf(event: number): string {
  return getSlipEntryId(slipEntry(event))
}

export function slipRecord(entries: readonly SlipEntry[], fields: Partial<SlipInfo> = {}): SlipInfo {
  return { status: SlipStatus.OK, minStake: 1, maxStake: 100, entries, ...fields }
}

/**
 * Gives each entry a record of its own and applies the same `fields` to all of them. No entries
 * give an empty list.
 */
export function singlesAnswer(entries: readonly SlipEntry[], fields: Partial<SlipInfo> = {}): BatchedSlipInfo {
  return {
    slipEntries: entries.map((entry) => slipRecord([entry], { slipType: 's', ...fields })),
    combiAvailable: true,
  }
}

/**
 * Puts all entries into one record, whose type carries their number: three entries give `e-3`.
 */
export function combinationAnswer(entries: readonly SlipEntry[], fields: Partial<SlipInfo> = {}): BatchedSlipInfo {
  return { slipEntries: [slipRecord(entries, { slipType: `e-${entries.length}`, ...fields })], combiAvailable: true }
}

/** What the slip remembers once the entries are added at their present odds. */
export function betsInfoOf(entries: readonly SlipEntry[]): BetsInfo {
  // Keyed by id, so of two entries with the same id the later one remains.
  return Object.fromEntries(entries.map((entry) => [getSlipEntryId(entry), getBetsInfoFromSharedSlipEntry(entry)]))
}

/** The typed stake of one single, which may be from 1 to 100. */
export function stakeRecord(stakeValue: string, fields: Partial<MultiSinglesMetaRecord> = {}): MultiSinglesMetaRecord {
  const untouched = { selectedFastBetValue: null, clearValueOnFocus: false, error: '' }
  return { stakeValue, minStake: 1, maxStake: 100, stakeWasEdited: true, ...untouched, ...fields }
}

export function freeBet(freeBetId: number, fields: Partial<FreeBet> = {}): FreeBet {
  const name = `Freebet ${freeBetId}`
  return { freeBetId, name, amount: 10, oddsValid: true, transferType: TransferType.WIN, ...fields }
}
