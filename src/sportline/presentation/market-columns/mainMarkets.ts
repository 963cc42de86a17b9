/*
 * Sorts an event's markets by the flags they carry: the main ones, the primary one against the
 * rest, and the one at a given slide. The composables read the markets through a shared accessor
 * and derive from it, so their results follow the event.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useSportlineEventMarkets } from '@/sportline/data/model/accessors/eventAccessors'
import type { Market } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

type EventSource = OptionalSource<Pick<SportEvent, 'markets'>>

export function isMainMarket(market: Market): boolean {
  return market.isMain
}

export function filterMainMarkets(markets: readonly Market[]): Market[] {
  return markets.filter(isMainMarket)
}

export function useSportlineEventMainMarkets(sportEvent: EventSource) {
  const markets = useSportlineEventMarkets(sportEvent)
  // Filtering makes a new array at each run, even when the same markets come out of it.
  return computedByContent(() => filterMainMarkets(markets.value))
}

/** Splits an event's markets into the primary one and the rest. */
export function useSportlineEventMarketsPriority({
  sportEvent,
  isPrimaryMarketFiltrationDisabled,
}: {
  sportEvent: EventSource
  isPrimaryMarketFiltrationDisabled?: OptionalSource<boolean>
}) {
  const markets = useSportlineEventMarkets(sportEvent)
  // With the filtration disabled there is no primary market, so every market counts as secondary.
  // If several are flagged, the first wins and the others stay among the secondary ones.
  const primaryMarket = computed(() =>
    toValue(isPrimaryMarketFiltrationDisabled) ? undefined : markets.value.find(({ isPrimary }) => isPrimary),
  )

  // `primaryMarketIndex` is undefined without a primary market and 0 when it comes first, so
  // compare it with undefined and not by truthiness.
  return {
    markets,
    primaryMarket,
    primaryMarketIndex: computed(() => primaryMarket.value && markets.value.indexOf(primaryMarket.value)),
    secondaryMarkets: computed(() => markets.value.filter((market) => market !== primaryMarket.value)),
  }
}

export function useActiveMarketByIndex({
  markets,
  activeSlideIndex,
}: {
  markets: OptionalSource<readonly Market[]>
  activeSlideIndex: MaybeRefOrGetter<number>
}) {
  // An index outside the list gives undefined.
  return computed<Market | undefined>(() => toValue(markets)?.[toValue(activeSlideIndex)])
}
