/*
 * Reads the market columns and market types of a block, with an empty list in place of a missing
 * block or field. The plain getters do the reading, and the composables wrap them in computed
 * values for a reactive block.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { MarketColumn, MarketType } from '@/sportline/data/model/market'

/** A block of the line, such as a sport element, as far as its market columns go. */
export interface MarketColumnsInfo {
  key?: string | null
  marketsColumns?: readonly MarketColumn[] | null
  marketTypes?: readonly MarketType[] | null
}

/**
 * One shared array, so a block that stays without columns or types gives the identical value each
 * time and its dependants see no change. It must not be mutated.
 */
const NONE: readonly never[] = []

export function getMarketColumnsFromMarketColumnsInfo(element?: MarketColumnsInfo | null): readonly MarketColumn[] {
  return element?.marketsColumns ?? NONE
}

export function getMarketTypesFromMarketColumnsInfo(element?: MarketColumnsInfo | null): readonly MarketType[] {
  return element?.marketTypes ?? NONE
}

interface ElementSource {
  sportlineElement: OptionalSource<MarketColumnsInfo>
}

export function useSportlineElementMarketColumns({ sportlineElement }: ElementSource) {
  return { marketsColumns: computed(() => getMarketColumnsFromMarketColumnsInfo(toValue(sportlineElement))) }
}

export function useSportlineElementMarketTypes({ sportlineElement }: ElementSource) {
  return { marketsTypes: computed(() => getMarketTypesFromMarketColumnsInfo(toValue(sportlineElement))) }
}
