import { SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo } from '@/api/types/bets/slip'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isBoolean, isNull, isNumber, isRecord, isString, isUndefined } from '@/kernel/guards/guards'
import { bindIsArrayOf, isArrayOfStrings } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, isObjectValues } from '@/kernel/guards/recordGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import type { MultiSinglesMetaInfo, MultiSinglesMetaRecord } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import type { PriceTerm } from '@/slip/core/prices/agreedTerms'
import type { BetInfoItem, BetsInfo } from '@/slip/core/slip-info/betsInfo'

export const SLIP_SNAPSHOT_STORAGE_KEY = 'slip_snapshot'
/** For a slip that the server keeps, which it does without the stakes and at the prices of the day. */
export const SERVER_SLIP_STORAGE_KEY = 'slip_on_server'

/** What has changed a bet by itself, and waits for the customer's yes. */
export interface UnconfirmedChanges {
  /** The names of selections that have left it. */
  lostSelections?: readonly string[]
  /** The type of the combination that the server has taken apart, so that each selection now costs a stake. */
  refusedSlipType?: string
  /** The customer has gone on with those singles. They are no combination again. */
  areSinglesKept?: boolean
  /** The customer's stakes were in another currency, and have started anew. */
  hasNewCurrency?: boolean
  /** What the last single costs, which the total of several had left out. */
  risenStake?: number
  /** What stood on a combination, whose singles have less in common. */
  wholeStake?: number
}

/** What the customer has decided about a bet. */
export interface SlipStaking {
  betMode: SlipTypeId
  stakeInputValue: string
  multiSinglesMetaInfo: MultiSinglesMetaInfo
  selectedEntriesIds: readonly string[]
  /** With the odds that the customer agreed to. */
  betsInfo: BetsInfo
  agreedTerms: readonly PriceTerm[]
  unconfirmed: UnconfirmedChanges
  /** A bonus paid for the bet. That choice is not kept, and the balance must not pay in its place unasked. */
  hasBonusStake: boolean
  /** The login of whose decision it was. Empty for a guest. */
  stakedBy: string
  /** The currency of the amounts. */
  stakedIn: string
  /** The daily combo that makes up the slip. It has a boost of its own. */
  comboId: number | null
}

/** The slip as it is kept on the device. It does not expire: the server judges its entries when it is restored. */
export interface SlipSnapshot extends SlipStaking {
  batchedSlipInfo: BatchedSlipInfo
  lastBetTimeStamp: number | null
  bookingCode: string | null
}

// The guards look at what a restore reads. The rest of a record is replaced by the server's answer.

function isFilledListOf(value: unknown, isItem: (item: unknown) => boolean): boolean {
  return Array.isArray(value) && value.length > 0 && value.every(isItem)
}

function isSavedEntry(entry: unknown): boolean {
  return isRecord(entry) && [entry.event, entry.market, entry.runner, entry.odds].every(isNumber)
}

function isSavedRecord(record: unknown): boolean {
  return isRecord(record) && isString(record.slipType ?? '') && isFilledListOf(record.entries, isSavedEntry)
}

function isSavedItem(item: unknown): item is BetInfoItem {
  if (!isRecord(item)) return false
  const isOlderFormat = 'betChoice' in item || 'oddsType' in item
  return !isOlderFormat && isNumber(item.originalOdds) && isString(item.runnerName) && isString(item.marketName)
}

const isSavedTerm = bindIsValidInterface<PriceTerm>({
  kind: isString,
  ids: isArrayOfStrings,
  value: isNumber,
  oddsStr: isString,
})

function isSavedStake(record: unknown): record is MultiSinglesMetaRecord {
  return isRecord(record) && isString(record.stakeValue)
}

const areSavedStakes = (records: unknown): records is MultiSinglesMetaInfo => isObjectValues(isSavedStake, records)

const areSavedItems = (items: unknown): items is BetsInfo => isObjectValues(isSavedItem, items)

const isSlipSnapshot = bindIsValidInterface<SlipSnapshot>({
  batchedSlipInfo: (info): info is BatchedSlipInfo => isRecord(info) && isFilledListOf(info.slipEntries, isSavedRecord),
  lastBetTimeStamp: [isNull, isNumber],
  bookingCode: [isNull, isString],
  betMode: bindIsEnumValueType(SlipTypeId),
  stakeInputValue: isString,
  multiSinglesMetaInfo: areSavedStakes,
  selectedEntriesIds: isArrayOfStrings,
  betsInfo: areSavedItems,
  agreedTerms: bindIsArrayOf(isSavedTerm),
  unconfirmed: bindIsValidInterface<UnconfirmedChanges>({
    lostSelections: [isUndefined, isArrayOfStrings],
    refusedSlipType: [isUndefined, isString],
    areSinglesKept: [isUndefined, isBoolean],
    hasNewCurrency: [isUndefined, isBoolean],
    risenStake: [isUndefined, isNumber],
    wholeStake: [isUndefined, isNumber],
  }),
  hasBonusStake: isBoolean,
  stakedBy: isString,
  stakedIn: isString,
  comboId: [isNull, isNumber],
})

/** Freebets and the bonus wallet are one customer's own, and the slip outlives their logout. */
export function getImpersonalSlipInfo(answer: BatchedSlipInfo): BatchedSlipInfo {
  const slipEntries = answer.slipEntries.map(
    ({ trace: _trace, freeBets: _freeBets, wager: _wager, ...record }) => record,
  )
  return { ...answer, slipEntries }
}

export function useSlipLocalStorage() {
  return {
    saveSnapshot: (snapshot: SlipSnapshot, key = SLIP_SNAPSHOT_STORAGE_KEY) =>
      writeStored(key, { ...snapshot, batchedSlipInfo: getImpersonalSlipInfo(snapshot.batchedSlipInfo) }),
    readSnapshot: (key = SLIP_SNAPSHOT_STORAGE_KEY) => readStored(key, isSlipSnapshot),
    clearSnapshot: (key = SLIP_SNAPSHOT_STORAGE_KEY) => writeStored(key, undefined),
  }
}
