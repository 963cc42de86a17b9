import type { OperationClient } from '@/api/documents/defineOperation'
import type { PriceChangePolicy } from '@/api/enums/bets'
import { RequestOptionsPriority, type RequestOptions } from '@/api/graphql/requestOptions'
import { getLastBetResult, makeBatchSlip } from '@/api/operations/bets/betSlip'
import type { BatchMakeBetRequest, MakeBetEntry, MakeBetItem, PlaceBetAnswer } from '@/api/types/bets/placeBet'
import type { BatchedSlipInfo, OddsFormat, SlipEntry } from '@/api/types/bets/slip'
import type { StoredSlipAddGtmData } from '@/slip/core/analytics/addSource'
import { getSlipEntryFromCombinedInfo, getSlipEntryInput } from '@/slip/core/entries/entryConversions'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { getAllBatchedEntries } from '@/slip/core/slip-info/slipRecords'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'

/** What the bets of a placement are made from. */
export interface BetItemSources {
  /** Those whose total is shown. */
  singles: readonly CombinedSlipEntry[]
  selectedStakeValue: number
  batchedSlipInfo: BatchedSlipInfo
  isMultiSinglesMode: boolean
  sameStakeForSingles: boolean
  freeBetId?: number | null
  bonusId?: number | null
  comboDaySettingId?: number | null
  storedSlipAddGtmData: StoredSlipAddGtmData
}

export interface PlacementSources extends BetItemSources {
  slipType: string | null
  timestamp: number
  isStreamMode: boolean
  oddsType: OddsFormat
  priceChangePolicy: PriceChangePolicy
  totalHandicapReplaceEnabled: boolean
  totalHandicapPriceChangePolicy: PriceChangePolicy
  bookingCode?: string | null
}

// A batch of its own, so that a bet neither waits for other calls nor fails with them.
const PLACEMENT_OPTIONS: RequestOptions = { priority: RequestOptionsPriority.HIGH, group: 'place-bet' }

export function getMakeBetEntryItemsWithAddedFrom(
  entries: readonly SlipEntry[],
  storedSlipAddGtmData: StoredSlipAddGtmData,
): MakeBetEntry[] {
  return entries.map((entry) => ({
    ...getSlipEntryInput(entry),
    addedFrom: storedSlipAddGtmData[getSlipEntryId(entry)]?.gtmAddSourceLabel,
  }))
}

function getSinglesItems(sources: BetItemSources): MakeBetItem[] {
  return sources.singles.map((single) => ({
    stake: sources.sameStakeForSingles ? sources.selectedStakeValue : getSafeStakeValue(single.metaInfo?.stakeValue),
    slipEntries: getMakeBetEntryItemsWithAddedFrom(
      [getSlipEntryFromCombinedInfo(single)],
      sources.storedSlipAddGtmData,
    ),
  }))
}

/** One item for each single that can be placed, or one item for the whole slip. */
export function getBatchMakeBetEntries(sources: BetItemSources): MakeBetItem[] {
  if (sources.isMultiSinglesMode) return getSinglesItems(sources)

  const { batchedSlipInfo, comboDaySettingId, storedSlipAddGtmData } = sources
  const entries = getAllBatchedEntries(batchedSlipInfo.slipEntries)
  return [
    {
      stake: sources.selectedStakeValue,
      slipEntries: getMakeBetEntryItemsWithAddedFrom(entries, storedSlipAddGtmData),
      freeBetId: sources.freeBetId ?? undefined,
      bonusId: sources.bonusId ?? null,
      ...(typeof comboDaySettingId === 'number' && { comboDaySettingId }),
    },
  ]
}

export function buildPlaceBetRequest(sources: PlacementSources): BatchMakeBetRequest {
  const { bookingCode } = sources
  return {
    slipType: sources.slipType,
    entries: getBatchMakeBetEntries(sources),
    timestamp: sources.timestamp,
    pcp: sources.priceChangePolicy,
    liveStreamBet: sources.isStreamMode,
    oddsType: sources.oddsType,
    ...(sources.totalHandicapReplaceEnabled && { totalHandicapPcp: sources.totalHandicapPriceChangePolicy }),
    ...(bookingCode ? { bookingCode } : {}),
  }
}

/** What is bet on, in which way and for how much, as a text to compare. Prices move by themselves and are left out. */
export function describeTerms({ slipType, entries }: BatchMakeBetRequest): string {
  const bets = entries.map(({ stake, freeBetId, bonusId, slipEntries }) => ({
    stake,
    freeBetId,
    bonusId,
    selections: slipEntries.map((entry) => [getSlipEntryId(entry), !!entry.banker]),
  }))
  return JSON.stringify({ slipType, bets })
}

/** The client repeats it after a connection error. That cannot bet twice: the server knows it by its `timestamp`. */
export function requestPlaceBet(
  client: OperationClient | undefined,
  request: BatchMakeBetRequest,
  onFailedAttempt?: RequestOptions['onFailedAttempt'],
): Promise<PlaceBetAnswer | null> {
  return makeBatchSlip(client, { options: request }, { ...PLACEMENT_OPTIONS, onFailedAttempt })
}

export function requestLastBetResult(client: OperationClient | undefined): Promise<PlaceBetAnswer | null> {
  return getLastBetResult(client, {}, PLACEMENT_OPTIONS)
}
