/*
 * Maps combined slip entries to the rows that the coupon shows, and the rows of one bet builder to
 * a group under common odds. The row mapper leaves the earlier odds, the market status and the
 * stake fields to helpers and takes the rest from the entry and the options. combineSlipListGroup
 * works on finished rows, so it has to run after the mapper. Nothing is kept between calls: the
 * caller passes the balance and the display flags each time.
 */
import { MarketStatus } from '@/api/enums/bets'
import { formatOdd } from '@/kernel/values/numbers'
import type { BetBuilderGroup } from '@/slip/core/bet-builder/groupBetBuilderItems'
import { getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import { entryIsTotalHandicap, isBetBuilderEntry, isUnavailableEntryStatus } from '@/slip/core/entries/entryRules'
import { getMultiSingleMaxAvailableBet } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { type CombinedSlipEntry, getChangeVariant } from './combinedSlipEntry'
import {
  OddChangeVariants,
  type SlipListBettingItem,
  SlipListBettingItemStatus,
  type SlipListGroup,
} from './slipListBettingItem'

export interface SlipListBettingItemOptions {
  /**
   * While this is off or absent, the row's zeroMargin is false even if the entry has it.
   */
  isZeroMarginEnabled?: boolean
  /**
   * Disables the banker control only on rows that are not bankers, so an active banker can still
   * be taken back.
   */
  disableBankers?: boolean
  isLive?: boolean
  isOld?: boolean
  /** The balance less the stakes of all singles. */
  restOfBalance?: number | null
  /**
   * Becomes needToAcceptChanges as it is. The mapper does not derive it from the entry's
   * matchedPriceChangePolicy, so the caller has to decide.
   */
  showAcceptButton?: boolean
  acceptedTotal?: number
  /**
   * Chooses which trace of a replaced runner the row carries: replacedAt when true, otherwise
   * oldRunnerName, never both.
   */
  autoAcceptTotalHandicapChanges?: boolean
  /**
   * Holds back the error text and the over-balance flag, but not the stake limits.
   */
  isReadyToDisplayStakeErrors?: boolean
}

/**
 * A missing market is shown like a closed one. Price moves, null and any status without a case
 * give DEFAULT, so a new status that should stop betting needs its own case here.
 */
export function getSlipListBettingItemStatus(marketStatus?: MarketStatus | null): SlipListBettingItemStatus {
  switch (marketStatus) {
    case MarketStatus.LIMIT:
      return SlipListBettingItemStatus.LIMIT
    case MarketStatus.CLOSED:
    case MarketStatus.MISSING:
      return SlipListBettingItemStatus.BLOCKED
    case MarketStatus.SUSPENDED:
      return SlipListBettingItemStatus.PAUSED
    default:
      return SlipListBettingItemStatus.DEFAULT
  }
}

/** The earlier odds to show beside changed ones; nothing while there is no change, or no bet to make. */
export function getOriginalOddsString(entry: CombinedSlipEntry): string | undefined {
  const { marketStatus, odds, originalOdds, originalOddsStr, matchedPriceChangePolicy } = entry
  // Original odds of 0 count as none. On a MISSING market nothing is shown either, even when the
  // odds went from 2 to 1.5.
  if (!originalOdds || originalOdds === odds || isUnavailableEntryStatus(marketStatus)) return undefined
  // The arrow tells of the last move. When that takes back a part of an earlier one, these odds would contradict it.
  const direction = odds > originalOdds ? OddChangeVariants.UP : OddChangeVariants.DOWN
  // A change that the policy does not allow is shown whatever the status says. An allowed one
  // needs a status that agrees: from 2 to 2.1, PRICE_UP shows 2.00 and PRICE_DOWN shows nothing.
  const isChangeShown = !matchedPriceChangePolicy || getChangeVariant(marketStatus) === direction
  return isChangeShown ? originalOddsStr || formatOdd(originalOdds) : undefined
}

/**
 * An entry without metaInfo gets an empty stake, a minimum of 0 and no maximum.
 */
function describeOwnStake({ metaInfo }: CombinedSlipEntry, options: SlipListBettingItemOptions) {
  const stakeValue = metaInfo?.stakeValue ?? ''
  const maxStake = metaInfo?.maxStake ?? undefined
  const shownErrors = options.isReadyToDisplayStakeErrors ? metaInfo : undefined
  // A stake that is out of range has not been taken off the balance.
  const countedStake = metaInfo?.error ? '' : stakeValue
  // The rest of the balance already lacks this single's counted stake, so the stake is passed
  // along to be added back: with 0.2 left and 20.1 staked, up to 20.3 is available. An unknown
  // balance counts as 0.
  return {
    stakeValue,
    errorMessage: shownErrors?.error,
    stakeOverBalance: shownErrors?.stakeOverBalance,
    minStake: metaInfo?.minStake ?? 0,
    maxStake,
    maxAvailableBet: getMultiSingleMaxAvailableBet({
      restOfBalance: options.restOfBalance ?? 0,
      stakeValue: countedStake,
      maxStake,
    }),
  }
}

export function mapCombinedSlipEntryToExtendedSlipListBettingItemProps(
  entry: CombinedSlipEntry,
  options: SlipListBettingItemOptions = {},
): SlipListBettingItem {
  // An empty oddsStr is replaced by the formatted odds, as null is. isOld is either true or
  // undefined, never false.
  return {
    id: entry.id,
    eventId: entry.event,
    betBuilder: isBetBuilderEntry(entry),
    betBuilderOdds: entry.betBuilderOdds ?? undefined,
    betBuilderOddsStr: entry.betBuilderOddsStr ?? undefined,
    competitors: getSafeCompetitorsValue(entry.competitors),
    eventName: entry.eventName ?? undefined,
    marketName: entry.marketName ?? '',
    runnerName: entry.runnerName ?? '',
    zeroMargin: Boolean(entry.zeroMargin && options.isZeroMarginEnabled),
    odd: entry.oddsStr || formatOdd(entry.odds),
    originalOdd: getOriginalOddsString(entry),
    oddChangeVariant: entry.oddChangeVariant,
    bankerActive: Boolean(entry.banker),
    bankerDisabled: Boolean(options.disableBankers && !entry.banker),
    status: getSlipListBettingItemStatus(entry.marketStatus),
    isLive: options.isLive ?? false,
    isOld: options.isOld || undefined,
    ...describeOwnStake(entry, options),
    needToAcceptChanges: options.showAcceptButton ?? false,
    acceptedTotal: options.acceptedTotal,
    isTotalHandicap: entryIsTotalHandicap(entry),
    oldRunnerName: options.autoAcceptTotalHandicapChanges ? undefined : entry.oldRunnerName,
    replacedAt: options.autoAcceptTotalHandicapChanges ? entry.replacedAt : undefined,
  }
}

/** One item of a bet builder carries the odds of the whole; the others carry 1. */
export function combineSlipListGroup({ eventId, items }: BetBuilderGroup<SlipListBettingItem>): SlipListGroup {
  // With odds of 1 and 3.4 the second item leads. While no item is above 1, as before the whole is
  // priced, the first one stands in, and an empty group has no leader, which the fallbacks below
  // cover.
  const leader = items.find(({ betBuilderOdds = 0 }) => betBuilderOdds > 1) ?? items[0]
  return {
    id: eventId,
    name: leader?.competitors?.join(' - ') ?? leader?.eventName ?? '',
    commonOdds: leader?.betBuilderOddsStr ?? '',
    originalOdds: leader?.originalOdd,
    oddChangeVariant: leader?.oddChangeVariant,
    isLive: leader?.isLive ?? false,
    items,
  }
}
