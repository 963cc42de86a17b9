import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market, MarketType } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

type EventSource = OptionalSource<Pick<SportEvent, 'markets'>>

const NO_MARKETS: readonly Market[] = []

export function isMainMarket(market: Market): boolean {
  return market.isMain
}

export function filterMainMarkets(markets: readonly Market[]): Market[] {
  return markets.filter(isMainMarket)
}

export function isMarketTypeId(market: Market, id: string): boolean {
  return market.type.id === id
}

export function findMarketByMarketType(
  markets: readonly Market[],
  type?: Pick<MarketType, 'id'> | null,
): Market | undefined {
  return type ? markets.find((market) => isMarketTypeId(market, type.id)) : undefined
}

// A running clock makes a new event with every poll. This step keeps that from reaching what is derived from markets.
function useMarketsOf(sportEvent: EventSource) {
  return computed(() => toValue(sportEvent)?.markets ?? NO_MARKETS)
}

export function useSportlineEventMainMarkets(sportEvent: EventSource) {
  const markets = useMarketsOf(sportEvent)
  return computed(() => filterMainMarkets(markets.value))
}

/** Splits an event's markets into the primary one and the rest. */
export function useSportlineEventMarketsPriority({
  sportEvent,
  isPrimaryMarketFiltrationDisabled,
}: {
  sportEvent: EventSource
  isPrimaryMarketFiltrationDisabled?: OptionalSource<boolean>
}) {
  const markets = useMarketsOf(sportEvent)
  const primaryMarket = computed(() =>
    toValue(isPrimaryMarketFiltrationDisabled) ? undefined : markets.value.find(({ isPrimary }) => isPrimary),
  )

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
  return computed<Market | undefined>(() => toValue(markets)?.[toValue(activeSlideIndex)])
}
