import { SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo } from '@/api/types/bets/slip'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isBoolean, isNull, isNumber, isRecord, isString, isUndefined } from '@/kernel/guards/guards'
import { bindIsArrayOf, isArrayOfStrings } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, type FieldTable, isObjectValues, isValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { MultiSinglesMetaInfo, MultiSinglesMetaRecord } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import type { PriceTerm } from '@/slip/core/prices/agreedTerms'
import type { BetInfoItem, BetsInfo } from '@/slip/core/slip-info/betsInfo'

export const SLIP_SNAPSHOT_STORAGE_KEY = 'slip_snapshot'
export const SLIP_STAKES_STORAGE_KEY = 'slip_stakes'

/** What the customer has decided about the money. */
export interface SlipStaking {
  stakeInputValue: string
  multiSinglesMetaInfo: MultiSinglesMetaInfo
  /** A bonus paid for the bet. That choice is not kept, and the balance must not pay in its place unasked. */
  hasBonusStake?: boolean
  /** The names of selections that the bet has lost, and without which the customer has not confirmed it. */
  lostSelections?: readonly string[]
  /** The server has taken the combination apart, and the customer has not agreed to singles. */
  areSinglesForced?: boolean
  /** The one bet that is left is a single that the agreed total had left out. */
  isLastLeftOut?: boolean
  /** The stakes of singles that are being bet on as a combination for now. */
  parkedStakes?: MultiSinglesMetaInfo
  /** The login of whose decision it was. Empty for a guest. */
  stakedBy?: string
  /** The currency of the amounts. */
  stakedIn?: string
  /** What the bet was on. */
  selectedEntriesIds?: readonly string[]
  /** With the odds that the customer agreed to. */
  betsInfo?: BetsInfo
  agreedTerms?: readonly PriceTerm[]
  /** The daily combo that makes up the slip. It has a boost of its own. */
  comboId?: number | null
}

/** The slip as it is kept on the device. It does not expire: the server judges its entries when it is restored. */
export interface SlipSnapshot extends SlipStaking {
  batchedSlipInfo: BatchedSlipInfo
  betsInfo: BetsInfo
  betMode: SlipTypeId
  selectedEntriesIds: readonly string[]
  lastBetTimeStamp: number | null
  /** Whose stamp that is. */
  lastBetLogin?: string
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

const STAKING_GUARDS: FieldTable<SlipStaking> = {
  stakeInputValue: isString,
  multiSinglesMetaInfo: areSavedStakes,
  hasBonusStake: [isUndefined, isBoolean],
  lostSelections: [isUndefined, isArrayOfStrings],
  areSinglesForced: [isUndefined, isBoolean],
  isLastLeftOut: [isUndefined, isBoolean],
  parkedStakes: [isUndefined, areSavedStakes],
  stakedBy: [isUndefined, isString],
  stakedIn: [isUndefined, isString],
  selectedEntriesIds: [isUndefined, isArrayOfStrings],
  betsInfo: [isUndefined, areSavedItems],
  agreedTerms: [isUndefined, bindIsArrayOf(isSavedTerm)],
  comboId: [isUndefined, isNull, isNumber],
}

function isSlipSnapshot(value: unknown): value is SlipSnapshot {
  return isValidInterface<SlipSnapshot>(value, {
    ...STAKING_GUARDS,
    batchedSlipInfo: (info): info is BatchedSlipInfo =>
      isRecord(info) && isFilledListOf(info.slipEntries, isSavedRecord),
    betsInfo: areSavedItems,
    betMode: bindIsEnumValueType(SlipTypeId),
    selectedEntriesIds: isArrayOfStrings,
    lastBetTimeStamp: [isNull, isNumber],
    lastBetLogin: [isUndefined, isString],
    bookingCode: [isNull, isString],
  })
}

/** Freebets and the bonus wallet are one customer's own, and the slip outlives their logout. */
export function getImpersonalSlipInfo(answer: BatchedSlipInfo): BatchedSlipInfo {
  const slipEntries = answer.slipEntries.map(
    ({ trace: _trace, freeBets: _freeBets, wager: _wager, ...record }) => record,
  )
  return { ...answer, slipEntries }
}

/** A failure of the storage must never stop a bet. */
export function tryStorage<Result>(action: () => Result): Result | null {
  try {
    return action()
  } catch (error) {
    logger.error('Unable to use the slip snapshot', error)
    return null
  }
}

/** What this tab last found or left under each key. Anything else comes from another tab. */
const knownTexts = new Map<string, string | null>()

export function useSlipLocalStorage() {
  const storage = useLocalStorageManager()

  const getText = (key: string) => tryStorage(() => storage.getItem(key))

  function read(key: string): string | null {
    const text = getText(key)
    knownTexts.set(key, text)
    return text
  }

  function write(key: string, value: object) {
    tryStorage(() => {
      const text = JSON.stringify(value)
      storage.setItem(key, text)
      knownTexts.set(key, text)
    })
  }

  function remove(key: string) {
    tryStorage(() => storage.removeItem(key))
    knownTexts.set(key, null)
  }

  for (const key of [SLIP_SNAPSHOT_STORAGE_KEY, SLIP_STAKES_STORAGE_KEY]) read(key)

  return {
    saveSnapshot(snapshot: SlipSnapshot) {
      const batchedSlipInfo = getImpersonalSlipInfo(snapshot.batchedSlipInfo)
      write(SLIP_SNAPSHOT_STORAGE_KEY, { ...snapshot, batchedSlipInfo })
    },
    /** A broken snapshot counts as none. */
    readSnapshot(): SlipSnapshot | null {
      const text = read(SLIP_SNAPSHOT_STORAGE_KEY)
      return text ? Json.parse(text, { validator: isSlipSnapshot }) : null
    },
    clearSnapshot: () => remove(SLIP_SNAPSHOT_STORAGE_KEY),
    /** For a slip that the server keeps, which it does without the stakes and at the prices of the day. */
    saveStakes: (staking: SlipStaking) => write(SLIP_STAKES_STORAGE_KEY, staking),
    readStakes(): SlipStaking | null {
      const text = read(SLIP_STAKES_STORAGE_KEY)
      return text ? Json.parse(text, { validator: bindIsValidInterface(STAKING_GUARDS) }) : null
    },
    clearStakes: () => remove(SLIP_STAKES_STORAGE_KEY),
    /** Whether another tab has saved or deleted a slip since this one did. */
    isChangedElsewhere: () => [...knownTexts].some(([key, text]) => getText(key) !== text),
  }
}
