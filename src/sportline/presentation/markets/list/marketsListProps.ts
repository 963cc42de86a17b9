import type { Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import type { DetailsLayoutType } from './DetailsLayoutType'

export interface MarketsListProps {
  /** The event whose markets are shown. */
  sportEvent?: SportEvent | null
  /** Its sport, for which the closed groups are remembered. */
  sport?: Sport | null
  /** The event's markets have arrived. */
  isLoaded?: boolean
  /** Shows a spinner until they have. */
  isShowingLoadingIndicator?: boolean
  /** The layout to take where the screen allows it. */
  defaultLayoutType?: DetailsLayoutType | null
  /** The list stands inside a row of events. */
  isListItem?: boolean
  /** How many groups show before "Show more" is used; 0 is all. */
  defaultMarketsLimit?: number
  /** The event has a statistic block. */
  hasStatistic?: boolean
  /** It is not known yet whether there is one; its tab's place is held. */
  isStatisticAwaited?: boolean
  /** Renders the slot of the statistic widget, displayed or not. */
  isStatisticWidgetAvailable?: boolean
  /** The event has a statistic widget. */
  hasStatisticWidget?: boolean
  /** No market counts as the primary one. */
  isPrimaryMarketFiltrationDisabled?: boolean
  /** Runners that fit a bet builder are marked. */
  canShowBetBuilderBadge?: boolean
}
