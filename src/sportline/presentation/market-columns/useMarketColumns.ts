/*
 * Picks the market that an event shows under its block's columns and lays out its runners. The
 * data goes one way: columns and chosen id give the market type, the type gives the market, and
 * the market gives the runner places. Each step is a computed value, so a change runs on only from
 * the step it touches.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market, MarketColumn } from '@/sportline/data/model/market'
import { findMarketByMarketType } from './marketLookups'
import { getMarketTypeColumnsCount, placeRunnersToColumns } from './runnerPlaces'
import { selectMarketTypeByColumn } from './selectMarketTypeByColumn'

interface MarketTypeSources {
  markets: OptionalSource<readonly Market[]>
  columns: OptionalSource<readonly MarketColumn[]>
  selectedColumnId?: OptionalSource<string>
  doUseFullAlternativeMarketsList?: OptionalSource<boolean>
}

interface MarketColumnsSources extends MarketTypeSources {
  /** The sport's representation family. */
  sportFamily: OptionalSource<string>
  selectedColumnSize?: OptionalSource<number>
}

/**
 * The candidates are the types of the event's own markets, so a type that is found has a market
 * behind it. The result is a copy with a priority added, to be compared by id and not by identity.
 */
export function useActualMarketTypeRef(sources: MarketTypeSources) {
  return computed(() =>
    selectMarketTypeByColumn({
      columns: toValue(sources.columns) ?? [],
      selectedColumnId: toValue(sources.selectedColumnId),
      allMarketsTypes: toValue(sources.markets)?.map(({ type }) => type) ?? [],
      doUseFullAlternativeMarketsList: !!toValue(sources.doUseFullAlternativeMarketsList),
    }),
  )
}

/** The one market that an event shows under the columns of its block. */
export function useMarketColumns(sources: MarketColumnsSources) {
  const { markets, columns, sportFamily, selectedColumnSize } = sources
  const actualMarketType = useActualMarketTypeRef(sources)
  const actualMarket = computed(() => findMarketByMarketType(toValue(markets) ?? [], actualMarketType.value))

  return {
    actualMarketType,
    actualMarket,
    actualMarketTypePriority: computed(() => actualMarketType.value?.priority ?? 0),
    actualMarketGroup: computed(() => {
      // The first column that lists the type, which need not be the chosen one when several list
      // it. Without columns there is no group.
      const type = actualMarketType.value
      return type && toValue(columns)?.find(({ marketsPriority }) => marketsPriority.includes(type.id))
    }),
    marketColumnsCount: computed(
      () => toValue(selectedColumnSize) || getMarketTypeColumnsCount({ sportFamily: toValue(sportFamily) }),
    ),
    // The actual type is the market's own, so the places change only with the market.
    runnersPlaces: computed(() =>
      placeRunnersToColumns({ market: actualMarket.value, sportFamily: toValue(sportFamily) }),
    ),
  }
}
