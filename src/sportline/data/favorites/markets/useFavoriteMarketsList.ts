/*
 * Filters the given markets by the store's optimistic states, keeping their order. The source is
 * read with `toValue` inside the computed, so a new list in a ref or getter and a changed star
 * both refresh the result.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { Market } from '@/sportline/data/model/market'
import { useFavoriteMarketsStore } from './useFavoriteMarketsStore'

/** Those of an event's markets whose type is starred. */
export function useFavoriteMarketsList(markets: MaybeRefOrGetter<readonly Market[]>) {
  const store = useFavoriteMarketsStore()
  const favoriteMarkets = computed(() => {
    const states = store.optimisticFavoriteMarketStates
    return toValue(markets).filter(({ marketTypeId }) => states[marketTypeId] === true)
  })

  return { favoriteMarkets, hasFavoriteMarkets: computed(() => favoriteMarkets.value.length > 0) }
}
