/*
 * Sums up accepted bets as a stake, a win and, for a lone bet, its odds and selections. Each
 * result is paired with its request item, its win is worked out from the server's odds and the
 * payer's free bet and boost, and the bets are then reduced to totals.
 */
import type { BatchMakeBetRequest, BetResult } from '@/api/types/bets/placeBet'
import type { FreeBet, SlipEntry } from '@/api/types/bets/slip'
import { sumAmounts } from '@/kernel/values/decimals'
import { getMaxPrize, getShownWin } from '@/slip/core/money/prizes'
import { getJointWinners } from '@/slip/core/multi-singles/multiSinglesTotals'
import { hasSlipRecord } from './betResults'

/** What the accepted bets cost, and the most that they pay together. */
export interface PlacedTerms {
  stake: number
  isFreeBet: boolean
  /** Of the only bet, as are the selections. */
  odds?: string | null
  entries?: readonly SlipEntry[]
  win: number
  /** The win goes back to the bonus wallet. */
  isFromBonusWallet: boolean
}

export function getPlacedTerms(
  results: readonly BetResult[],
  request: BatchMakeBetRequest,
  payer: { currentFreeBet: FreeBet | null; boostPercent: number | null },
): PlacedTerms {
  const bets = results.flatMap((result, index) => {
    // Pairing is by position, so results must come in the order of the request; filtering them
    // beforehand would give a bet another one's stake.
    const item = request.entries[index]
    if (!result.accepted || !item || !hasSlipRecord(result)) return []
    const { stake, freeBetId, bonusId } = item
    const { entries, totalOdds, totalOddsStr, taxPercent } = result.slipInfo
    const maxPrize = getMaxPrize({ totalOdds, selectedStakeValue: stake, currentFreeBet: payer.currentFreeBet })
    const isPaidByBonus = !!(freeBetId || bonusId)
    // A stake paid by a free bet or a bonus enters the win calculation without a tax percentage.
    const terms = { maxPrize, stake, boostPercent: payer.boostPercent, taxPercent: isPaidByBonus ? null : taxPercent }
    return { entry: entries[0], entries, stake, odds: totalOddsStr, win: getShownWin(terms).win, freeBetId, bonusId }
  })
  const only = bets.length === 1 ? bets[0] : undefined
  // The stake adds up all the bets kept above, the win only those that getJointWinners returns.
  return {
    stake: sumAmounts(bets.map(({ stake }) => stake)),
    isFreeBet: bets.some(({ freeBetId }) => !!freeBetId),
    odds: only?.odds,
    entries: only?.entries,
    win: sumAmounts(getJointWinners(bets).map(({ win }) => win)),
    isFromBonusWallet: bets.some(({ bonusId }) => !!bonusId),
  }
}
