import { MarketStatus, PriceChangePolicy } from '@/api/enums/bets'
import { MarketTypeTag } from '@/api/enums/sportline'
import type { SlipEntry } from '@/api/types/bets/slip'

export interface PriceChange {
  /** The odds that the customer chose or last accepted. */
  originalOdds?: number | null
  currentOdds: number
  priceChangePolicy?: PriceChangePolicy | null
}

const UNAVAILABLE_STATUSES: readonly MarketStatus[] = [
  MarketStatus.LIMIT,
  MarketStatus.MISSING,
  MarketStatus.CLOSED,
  MarketStatus.SUSPENDED,
  MarketStatus.DUPLICATE,
]

export function isUnavailableEntryStatus(status?: MarketStatus | null): boolean {
  return !!status && UNAVAILABLE_STATUSES.includes(status)
}

/** Whether the customer has to accept the new odds before the entry can be placed. */
export function isPriceChangedMatters({ originalOdds, currentOdds, priceChangePolicy }: PriceChange): boolean {
  if (!originalOdds || !priceChangePolicy || priceChangePolicy === PriceChangePolicy.ALLOW_CHANGES) return false
  return priceChangePolicy === PriceChangePolicy.DENY_CHANGES
    ? currentOdds !== originalOdds
    : currentOdds < originalOdds
}

export function isEntryAvailableForBetting(entry: PriceChange & Pick<SlipEntry, 'marketStatus'>): boolean {
  return !isUnavailableEntryStatus(entry.marketStatus) && !isPriceChangedMatters(entry)
}

/** Closed for good, unlike a suspended market. */
export function isEntryWithClosedMarket({ marketStatus }: Pick<SlipEntry, 'marketStatus'>): boolean {
  return marketStatus === MarketStatus.CLOSED || marketStatus === MarketStatus.MISSING
}

/** Suspended: it usually opens again within a minute. */
export function isEntryWithPausedMarket({ marketStatus }: Pick<SlipEntry, 'marketStatus'>): boolean {
  return marketStatus === MarketStatus.SUSPENDED
}

export function entryIsTotalHandicap({ marketTypeTag }: Pick<SlipEntry, 'marketTypeTag'>): boolean {
  return marketTypeTag === MarketTypeTag.TOTAL || marketTypeTag === MarketTypeTag.HANDICAP
}

export function isBetBuilderEntry({ betBuilderOdds }: Pick<SlipEntry, 'betBuilderOdds'>): boolean {
  return typeof betBuilderOdds === 'number'
}
