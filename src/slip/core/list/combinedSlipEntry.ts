/*
 * Joins each slip entry with what the slip keeps about it under the same id, such as its original
 * odds, names and stake data. getCombinedSlipEntryInfo looks up the records for one entry after
 * another, lets the entry's own names win over the remembered ones, and works out whether and in
 * which direction the odds have changed. The result has the order and length of the input.
 */
import { MarketStatus, type PriceChangePolicy } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import type { BetBuilderInfoSet } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { type CompetitorsTuple, getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import { isPriceChangedMatters } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { MultiSinglesMetaInfo, MultiSinglesMetaRecord } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import type { BetInfoItem, BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { OddChangeVariants } from './slipListBettingItem'

/** An entry together with all that the slip remembers of it. */
export interface CombinedSlipEntry
  extends SlipEntry, Pick<BetInfoItem, 'originalOdds' | 'originalOddsStr' | 'oldRunnerName' | 'replacedAt'> {
  id: string
  competitors?: CompetitorsTuple
  metaInfo?: MultiSinglesMetaRecord
  /** The customer's policy allows the present odds. */
  matchedPriceChangePolicy: boolean
  /**
   * Undefined while there is no arrow to show.
   */
  oddChangeVariant?: OddChangeVariants
}

/** Makes an entry join its bet builder at once, before the server has priced the whole. */
const UNPRICED_BET_BUILDER_ODDS = 1

/**
 * Reads the direction of the last price move from the market status; other statuses, null and
 * undefined give no arrow.
 */
export function getChangeVariant(marketStatus?: MarketStatus | null): OddChangeVariants | undefined {
  if (marketStatus === MarketStatus.PRICE_UP) return OddChangeVariants.UP
  return marketStatus === MarketStatus.PRICE_DOWN ? OddChangeVariants.DOWN : undefined
}

export function getCombinedSlipEntryInfo({
  input,
  betsInfo,
  multiSinglesMetaInfo,
  priceChangePolicy,
  prevBbInfoSetsForCache,
}: {
  input: readonly SlipEntry[]
  betsInfo: BetsInfo
  multiSinglesMetaInfo: MultiSinglesMetaInfo
  priceChangePolicy: PriceChangePolicy
  /** For entries that the server has not seen yet: what it last called suitable for a bet builder. */
  prevBbInfoSetsForCache?: readonly BetBuilderInfoSet[]
}): CombinedSlipEntry[] {
  return input.map((entry) => {
    const id = getSlipEntryId(entry)
    const item = betsInfo[id]
    // The betsInfo record must exist before an entry is mapped. A single missing one fails the
    // whole call, not just its row.
    if (!item) throw new Error('getCombinedSlipEntryInfo: there is no matched betsInfo')

    const { originalOdds } = item
    // Compares with the original odds, not with the last ones seen. Under ALLOW_INCREASE a move
    // from 2 to 1.859 matters, and one from 2 to 2.1 does not.
    const changeMatters = isPriceChangedMatters({ originalOdds, currentOdds: entry.odds, priceChangePolicy })
    // Equal odds give DOWN as well, so this may be used only together with changeMatters.
    const direction = entry.odds > originalOdds ? OddChangeVariants.UP : OddChangeVariants.DOWN
    // One set that calls the id suitable is enough, and its placeholder odds then replace even
    // those that the entry carries.
    const joinsBetBuilder = prevBbInfoSetsForCache?.some(({ suitableSelections }) => suitableSelections.has(id))

    // The spread comes first so that the fields below override it. Names fall back on an empty
    // text as well as on null, while isPrimaryMarket keeps a false that the entry brings. Odds of
    // 0 would look like a fall, so the market status decides the arrow for them.
    return {
      ...entry,
      id,
      betBuilderOdds: joinsBetBuilder ? UNPRICED_BET_BUILDER_ODDS : entry.betBuilderOdds,
      competitors: getSafeCompetitorsValue(item.competitors),
      eventName: entry.eventName || item.eventName,
      marketName: entry.marketName || item.marketName,
      runnerName: entry.runnerName || item.runnerName,
      originalOdds,
      originalOddsStr: item.originalOddsStr,
      isPrimaryMarket: entry.isPrimaryMarket ?? item.isPrimaryMarket,
      metaInfo: multiSinglesMetaInfo[id],
      matchedPriceChangePolicy: !changeMatters,
      oddChangeVariant: changeMatters && entry.odds ? direction : getChangeVariant(entry.marketStatus),
      oldRunnerName: item.oldRunnerName,
      replacedAt: item.replacedAt,
    }
  })
}
