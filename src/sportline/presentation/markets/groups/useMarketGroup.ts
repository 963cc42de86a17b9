/*
 * Gathers what a market group needs around its header: the market type behind the star, the state
 * of the star, the early-payout badge and the handler of a tap. The type is derived from the group
 * first, and the favourite state follows from it.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { FavoriteMarketToggle } from '@/sportline/data/favorites/markets/favoriteMarketStates'
import { useIsFavoriteMarket } from '@/sportline/data/favorites/markets/useIsFavoriteMarket'
import { useInjectToggleFavoriteMarketAnalytics } from '@/sportline/presentation/analytics/detailsHooks'
import type { MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'
import { useIsMarketEarlyPayoutShown } from './earlyPayout'
import type { MarketGroupProps } from './marketGroupProps'

/** None for a subtype group of several market types: one star could not stand for them all. */
export function useMarketTypeIdForGroup(source: MaybeRefOrGetter<MarketsGridCell>) {
  return computed(() => {
    const group = toValue(source)
    const cells = group.type === 'subtype' ? group.cells : [group]
    // The first market speaks for its cell. Cells of types 5 and 5 give 5, cells of 5 and 6 give
    // undefined, and a lone cell gives its own type.
    const [first, ...others] = cells.map(({ markets }) => markets[0]?.marketTypeId)
    return others.every((id) => id === first) ? first : undefined
  })
}

export function useMarketGroup(props: MarketGroupProps) {
  const marketTypeId = useMarketTypeIdForGroup(() => props.group)
  const { isFavorite, isFavoriteEnabled, toggleState } = useIsFavoriteMarket({ marketTypeId })
  const sendAnalytics = useInjectToggleFavoriteMarketAnalytics()

  function onFavoriteToggle(toggle: FavoriteMarketToggle): Promise<void> {
    // Analytics need an event, but the toggle itself runs without one.
    if (props.sportlineEvent) sendAnalytics(props.sportlineEvent.id, props.group.title, toggle.state)
    return toggleState(toggle)
  }

  return {
    marketTypeId,
    isFavorite,
    isFavoriteEnabled,
    isEarlyPayoutShown: useIsMarketEarlyPayoutShown(() => props.group),
    onFavoriteToggle,
  }
}
