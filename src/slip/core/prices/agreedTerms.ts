import type { PriceChangePolicy } from '@/api/enums/bets'
import type { SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { decimal } from '@/kernel/values/decimals'
import { formatOdd } from '@/kernel/values/numbers'
import { isBetBuilderEntry, isPriceChangedMatters } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { OddChangeVariants } from '@/slip/core/list/slipListBettingItem'

// A combination pays more, or less, than the odds of its selections say: by a bet builder's own odds, a boost or a tax.

export interface PriceTerm {
  /** `BET_BUILDER`, `SELECTION`, `TAX`, or else the type of the whole bet. */
  kind: string
  /** The ids of the selections that it holds for. */
  ids: readonly string[]
  /** Odds, or what the whole bet multiplies its odds by. Of a tax, the share of the net win that it leaves. */
  value: number
  /** The odds that the customer reads. */
  oddsStr: string
}

/** Terms that the customer has to accept, as they were when they were agreed. */
export interface BrokenTerm extends PriceTerm {
  change: OddChangeVariants
}

export const BET_BUILDER = 'bet-builder'
export const SELECTION = 'selection'
export const TAX = 'tax'

const idsOf = (entries: readonly SlipEntry[]) => entries.map(getSlipEntryId).sort()

export function getBetBuilderTerms(entries: readonly SlipEntry[]): PriceTerm[] {
  // One selection carries the odds of the whole, and the others carry 1.
  return entries.flatMap(({ event, betBuilderOdds, betBuilderOddsStr }) => {
    if (!betBuilderOdds || betBuilderOdds <= 1) return []
    const builder = entries.filter((entry) => entry.event === event && isBetBuilderEntry(entry))
    return {
      kind: BET_BUILDER,
      ids: idsOf(builder),
      value: betBuilderOdds,
      oddsStr: betBuilderOddsStr || formatOdd(betBuilderOdds),
    }
  })
}

/** The odds of each selection, beside what the bet makes of them. */
export function getSelectionTerms(entries: readonly SlipEntry[]): PriceTerm[] {
  return entries.map((entry) => ({
    kind: SELECTION,
    ids: idsOf([entry]),
    value: entry.odds,
    oddsStr: entry.oddsStr ?? '',
  }))
}

/** For a boost of the win, as for one of the odds. 1 without any. */
function getBoostMultiplier(record: SlipInfo, isWinBoost: boolean): number {
  const { accumulatorBoost: boost, totalOdds, totalOddsWithoutAccumulatorBoost: plainOdds } = record
  if (boost) return isWinBoost ? 1 + boost : boost
  // Both are cut to cents, so their quotient is not exact.
  return totalOdds && plainOdds ? decimal(totalOdds).div(plainOdds).round(2).toNumber() : 1
}

export function getPriceTerms(record: SlipInfo | null, isWinBoost: boolean): PriceTerm[] {
  if (!record?.totalOdds) return []
  const { entries, slipType, totalOddsStr, taxPercent } = record
  const whole = { ids: idsOf(entries), oddsStr: totalOddsStr ?? '' }
  return [
    ...getBetBuilderTerms(entries),
    { ...whole, kind: slipType ?? '', value: getBoostMultiplier(record, isWinBoost) },
    { ...whole, kind: TAX, value: 1 - (taxPercent ?? 0) / 100 },
  ]
}

const isSameBet = (a: PriceTerm, b: PriceTerm) => a.kind === b.kind && a.ids.join() === b.ids.join()

/**
 * The agreed terms, once the present ones are shown. Whoever changes a bet agrees to the terms of the new one, but what
 * was agreed for some selections holds for as long as they are all in the slip.
 */
export function addShownTerms(
  agreed: readonly PriceTerm[],
  present: readonly PriceTerm[],
  entries: readonly SlipEntry[],
): PriceTerm[] {
  const ids = idsOf(entries)
  const kept = agreed.filter((term) => term.ids.every((id) => ids.includes(id)))
  const fresh = present.filter((term) => !kept.some((earlier) => isSameBet(earlier, term)))
  // At the same terms, the odds may have moved with those of a selection.
  const findSame = (earlier: PriceTerm) =>
    present.find((term) => isSameBet(term, earlier) && term.value === earlier.value)
  return [...kept.map((earlier) => findSame(earlier) ?? earlier), ...fresh]
}

/** A yes covers the bet on show. What was agreed for another way to play the selections still holds. */
export function acceptShownTerms(agreed: readonly PriceTerm[], present: readonly PriceTerm[]): PriceTerm[] {
  return [...present, ...agreed.filter((earlier) => !present.some((term) => isSameBet(term, earlier)))]
}

/** The agreed terms that have given way to others which the customer's policy does not allow. */
export function findBrokenTerms(
  agreed: readonly PriceTerm[],
  present: readonly PriceTerm[],
  priceChangePolicy: PriceChangePolicy,
): BrokenTerm[] {
  return agreed.flatMap((earlier) => {
    const currentOdds = present.find((term) => isSameBet(term, earlier))?.value
    if (!currentOdds || !isPriceChangedMatters({ originalOdds: earlier.value, currentOdds, priceChangePolicy }))
      return []
    return { ...earlier, change: currentOdds > earlier.value ? OddChangeVariants.UP : OddChangeVariants.DOWN }
  })
}
