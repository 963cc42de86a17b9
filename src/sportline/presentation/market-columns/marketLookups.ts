/*
 * Finds the first market of a given type by comparing type ids, so a copied type object still
 * matches; no type gives undefined.
 */
import type { Market, MarketType } from '@/sportline/data/model/market'

export function isMarketTypeId(market: Market, id: string): boolean {
  return market.type.id === id
}

export function findMarketByMarketType(
  markets: readonly Market[],
  type?: Pick<MarketType, 'id'> | null,
): Market | undefined {
  return type ? markets.find((market) => isMarketTypeId(market, type.id)) : undefined
}
