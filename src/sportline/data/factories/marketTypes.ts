import type { SportEventElement } from '@/sportline/data/model/elements'
import type { MarketType } from '@/sportline/data/model/market'

// In both, a type keeps the place of its first occurrence and the record of its last.

/** The distinct market types of some events. */
export function collectMarketTypes(elements: readonly SportEventElement[]): readonly MarketType[] {
  const byId = new Map<string, MarketType>()
  for (const { sportEvent } of elements) {
    for (const { type } of sportEvent.markets) byId.set(type.id, type)
  }
  return [...byId.values()]
}

/** The distinct market types of some leagues or regions. */
export function mergeMarketTypes(elements: readonly { marketTypes: readonly MarketType[] }[]): readonly MarketType[] {
  const byId = new Map<string, MarketType>()
  for (const { marketTypes } of elements) {
    for (const type of marketTypes) byId.set(type.id, type)
  }
  return [...byId.values()]
}
