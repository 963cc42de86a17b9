import { BetErrorCode } from '@/api/enums/bets'
import type { BatchMakeBetRequest, BetResult } from '@/api/types/bets/placeBet'
import type { BatchedSlipInfo, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { isBoolean } from '@/kernel/guards/guards'
import { entryIsTotalHandicap } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { BetSlipWarningTypes, type SlipWarning } from '@/slip/core/root/slipWarning'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { getAllBatchedEntries } from '@/slip/core/slip-info/slipRecords'
import {
  checkTotalHandicapReplacement,
  type TotalHandicapReplacement,
} from '@/slip/core/slip-info/totalHandicapReplacement'

export interface DescribedBetResult extends BetResult {
  slipInfo: SlipInfo
}

export interface ParsedBetResults {
  acceptedBets: DescribedBetResult[]
  /** The first entry of each accepted bet. */
  acceptedSingleEntries: SlipEntry[]
  /** Sent, and not the first entry of an accepted bet. */
  unsettledBetsIds: string[]
  /** The slip takes the server's records after a full success or a full failure, never after a partial one. */
  updatedSlipEntries: SlipInfo[] | null
}

export function hasSlipRecord(result: BetResult): result is DescribedBetResult {
  return Array.isArray(result.slipInfo?.entries)
}

/** The server may put a prefix before a code. */
export function hasErrorCode({ errorCode }: Pick<BetResult, 'errorCode'>, ...codes: readonly string[]): boolean {
  return codes.some((code) => errorCode?.includes(code))
}

/** Something keeps the customer from betting, whatever they have selected. */
export function isCustomerRestricted(refusal: Pick<BetResult, 'errorCode'>): boolean {
  return hasErrorCode(refusal, BetErrorCode.LIMIT_EXCEEDED, BetErrorCode.SELF_EXCLUDED)
}

/** Whether the server says of each bet that it stands or does not, or at least why not. Silence may hide one that stands. */
export function areBetsDecided(results: readonly BetResult[]): boolean {
  const isDecided = ({ accepted, errorCode, errorMessage, slipInfo }: BetResult) =>
    isBoolean(accepted) || !!(errorCode || errorMessage || slipInfo?.message)
  return results.length > 0 && results.every(isDecided)
}

export function isAtLeastOneBetWasAccepted(results: readonly BetResult[]): boolean {
  return results.some(({ accepted }) => accepted)
}

/** Whether the result can be of the request. A total may have been taken on another line, so only the events count. */
export function canBeResultOf(request: BatchMakeBetRequest, result: BetResult): boolean {
  if (!hasSlipRecord(result)) return true
  const { entries } = result.slipInfo
  return request.entries.some(
    ({ slipEntries }) =>
      slipEntries.length === entries.length &&
      entries.every(({ event }) => slipEntries.some((sent) => sent.event === event)),
  )
}

export function detectFreebetError(result: BetResult): SlipWarning | null {
  if (hasErrorCode(result, BetErrorCode.FREEBET_EXPIRED)) {
    return { type: BetSlipWarningTypes.FREEBET_EXPIRED, message: result.errorMessage ?? undefined }
  }
  return hasErrorCode(result, BetErrorCode.FREEBET_INVALID)
    ? { type: BetSlipWarningTypes.FREEBET_VALIDATION_ERROR }
    : null
}

export function getSentEntryIdsFromRequest({ entries }: BatchMakeBetRequest): string[] {
  return entries.flatMap(({ slipEntries }) => slipEntries.map(getSlipEntryId))
}

export function parseBetResults(results: readonly BetResult[], sentIds: readonly string[]): ParsedBetResults {
  const described = results.filter(hasSlipRecord)
  const acceptedBets = described.filter(({ accepted }) => accepted)
  const acceptedSingleEntries = acceptedBets.flatMap(({ slipInfo }) => slipInfo.entries.slice(0, 1))
  const acceptedIds = acceptedSingleEntries.map(getSlipEntryId)
  const unsettledBetsIds = sentIds.filter((id) => !acceptedIds.includes(id))

  const isComplete = described.length === results.length
  const isPartial = acceptedBets.length > 0 && unsettledBetsIds.length > 0
  return {
    acceptedBets,
    acceptedSingleEntries,
    unsettledBetsIds,
    updatedSlipEntries: isComplete && !isPartial ? described.map(({ slipInfo }) => slipInfo) : null,
  }
}

/**
 * The ids under which bets were sent that would pass for rejected: an accepted total or handicap that was taken on a
 * moved line comes back under another id, and an accepted bet without a record under none.
 */
export function getAcceptedSentIds(results: readonly BetResult[], request: BatchMakeBetRequest): string[] {
  return results.flatMap((result, index) => {
    const sent = request.entries[index]?.slipEntries[0]
    if (!result.accepted || !sent) return []
    const taken = hasSlipRecord(result) ? result.slipInfo.entries[0] : undefined
    const isMovedLine = taken?.event === sent.event && entryIsTotalHandicap(taken)
    return !taken || isMovedLine ? getSlipEntryId(sent) : []
  })
}

export function isTotalHandicapReplacedInBetResult({ entries }: SlipInfo, selectedIds: readonly string[]): boolean {
  return entries.some((entry) => entryIsTotalHandicap(entry) && !selectedIds.includes(getSlipEntryId(entry)))
}

/** The lines that moved while several singles were being placed, where the customer has yet to accept that. */
export function syncPartialPlaceTotalSnapshot(slip: {
  prePlaceSlipEntries: readonly SlipEntry[] | null
  batchedSlipInfo: BatchedSlipInfo | null
  selectedEntriesIds: readonly string[]
  betsInfo: BetsInfo
  autoAcceptTotalHandicapChanges: boolean
  totalHandicapReplaceEnabled: boolean
}): TotalHandicapReplacement | null {
  const { prePlaceSlipEntries: oldEntries, selectedEntriesIds, betsInfo } = slip
  const updatedEntries = getAllBatchedEntries(slip.batchedSlipInfo?.slipEntries ?? [])
  const needsAcceptance = slip.totalHandicapReplaceEnabled && !slip.autoAcceptTotalHandicapChanges
  if (!needsAcceptance || updatedEntries.length === 0 || !oldEntries?.length) return null
  return checkTotalHandicapReplacement({
    oldEntries,
    oldEntryCache: [],
    updatedEntries,
    selectedEntriesIds,
    betsInfo,
    autoAcceptChanges: false,
  })
}
