import type { FavoriteMarketToggle } from '@/sportline/data/favorites/markets/favoriteMarketStates'
import type { MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'
import type { MarketsEvent } from '@/sportline/presentation/markets/rows/marketRowsProps'

export type MarketBadgeType = 'highest-odds' | 'early-payout'

export interface MarketGroupProps {
  /** The cell or the subtype group. */
  group: MarketsGridCell
  /** Without an event only the header is drawn. */
  sportlineEvent?: MarketsEvent | null
  /** Runners that fit a bet builder are marked. */
  canShowBetBuilderBadge?: boolean
  /** Shows all rows also in the layouts that have a swiper. */
  isPermanentExpanded?: boolean
}

/** What `MarketGroup` hands to the look that it picks. */
export interface MarketGroupLookProps extends MarketGroupProps {
  /** Market types can be starred. */
  isFavoriteEnabled?: boolean
  /** The state of the star. */
  isFavorite?: boolean
  /** What the star stands for; without it there is no star. */
  marketTypeId?: string
  /** Shows the early-payout badge. */
  isEarlyPayoutShown?: boolean
}

export type MarketBadgeEvents = {
  'market-badge-click': [type: MarketBadgeType]
}

export type MarketGroupEvents = MarketBadgeEvents & {
  'market-group-toggle': [openStateKey: string]
}

export type MarketGroupLookEvents = MarketGroupEvents & {
  'market-favorite-toggle': [toggle: FavoriteMarketToggle]
}
