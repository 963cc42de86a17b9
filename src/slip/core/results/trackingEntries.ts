/*
 * Pairs each accepted bet with the stake it is reported at, and tells live bets from prematch
 * ones. One stake serves all bets unless several singles carry their own, in which case the stake
 * is looked up by entry id.
 */
import type { SlipEntry } from '@/api/types/bets/slip'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { MultiSinglesMetaInfo } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import type { DescribedBetResult } from './betResults'

export interface TrackingInput {
  acceptedBets: readonly DescribedBetResult[]
  multiSinglesMetaInfo: MultiSinglesMetaInfo
  sameStakeForSingles: boolean
  isMultiSinglesMode: boolean
  stakeValue: number
  /** How many bets were sent. */
  entriesCount: number
  selectedFastMoneyValue: number | null
  maxAvailableFastBetValue: number
}

/** An accepted bet, and how the customer came to its stake. */
export interface TrackingEntry {
  result: DescribedBetResult
  price: number
  fastBets: number | null
  isMaxStake: boolean
  count: number
}

export function getTrackingSlipEntries(input: TrackingInput): TrackingEntry[] {
  // The count is of bets sent: with three sent and two accepted, both tracking entries say 3.
  const { stakeValue, entriesCount: count } = input
  const hasOwnStakes = input.isMultiSinglesMode && !input.sameStakeForSingles
  return input.acceptedBets.map((result) => {
    if (!hasOwnStakes) {
      const isMaxStake = stakeValue === input.maxAvailableFastBetValue
      return { result, count, price: stakeValue, fastBets: input.selectedFastMoneyValue || null, isMaxStake }
    }
    // Stakes of separate singles are kept under the entry id, so the first entry of the accepted
    // record is the key.
    const [entry] = result.slipInfo.entries
    const own = entry && input.multiSinglesMetaInfo[getSlipEntryId(entry)]
    const price = getSafeStakeValue(own?.stakeValue)
    return { result, count, price, fastBets: own?.selectedFastBetValue || null, isMaxStake: false }
  })
}

export function checkBetPlaceType(entries: readonly SlipEntry[], liveEventsIds: readonly string[]) {
  const liveCount = entries.filter(({ event }) => liveEventsIds.includes(String(event))).length
  // Checked first, so an empty list is `prematch`: its zero live entries would also equal its
  // length and pass for `live`.
  if (liveCount === 0) return 'prematch'
  return liveCount === entries.length ? 'live' : 'mixed'
}
