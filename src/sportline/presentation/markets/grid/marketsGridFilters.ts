import { compareAsc } from '@/kernel/values/comparators'
import type { Market, MarketSpecifier, SportMarketGroup } from '@/sportline/data/model/market'
import { getMarketGroupName } from './marketsGridCell'

export const allMarketsGridFilterCustomId = 'tabAll'
export const statisticMarketsGridFilterCustomId = 'tabStatistic'
export const statisticWidgetMarketsGridFilterCustomId = 'tabStatisticWidget'
export const favoritesMarketsGridFilterCustomId = 'tabFavorites'

export type StatisticTabId = typeof statisticMarketsGridFilterCustomId | typeof statisticWidgetMarketsGridFilterCustomId

export function isStatisticTabId(id: string): id is StatisticTabId {
  return id === statisticMarketsGridFilterCustomId || id === statisticWidgetMarketsGridFilterCustomId
}

/** A tab that narrows the markets. */
export interface MarketsGridFilter {
  id: string
  name: string
  marketTypeIds: readonly string[]
  style?: SportMarketGroup['style']
  /** Only markets with exactly this specifier remain. */
  specifier?: MarketSpecifier
}

type SpecifierFilter = MarketsGridFilter & { specifier: MarketSpecifier }

function createSpecifierFilter(group: SportMarketGroup, specifier: MarketSpecifier): SpecifierFilter {
  const filledName = getMarketGroupName(group.name, [specifier])
  return {
    ...group,
    // A number and the same digits as a text are different values.
    id: `${group.id}:${JSON.stringify(specifier.value)}`,
    name: filledName === group.name ? `${group.name} ${specifier.value}` : filledName,
    specifier,
  }
}

/** Under the id of the group, a tab for each market that carries its specifier. */
export function createFiltersForSpecifierMap(
  group: SportMarketGroup,
  markets: readonly Market[],
): Map<string, SpecifierFilter[]> {
  const filters = markets.flatMap(({ specifiers }) => {
    const specifier = specifiers?.find(({ id }) => id === group.specifier?.id)
    return specifier ? [createSpecifierFilter(group, specifier)] : []
  })
  return new Map([[group.id, filters]])
}

/** Adds a tab for each value of the group's specifier to `filters`. False for a group without a specifier. */
export function checkTypeWithSpecifiersFilter(
  group: SportMarketGroup,
  marketsByType: ReadonlyMap<string, readonly Market[]>,
  filters: Map<string, MarketsGridFilter>,
): boolean {
  if (!group.specifier) return false
  const markets = group.marketTypeIds.flatMap((id) => marketsByType.get(id) ?? [])

  for (const list of createFiltersForSpecifierMap(group, markets).values()) {
    // Values that come as texts stay in the order of texts: "10.5" before "2.5".
    for (const filter of [...list].sort((a, b) => compareAsc(a.specifier.value, b.specifier.value))) {
      if (!filters.has(filter.id)) filters.set(filter.id, filter)
    }
  }
  return true
}

/** The tabs of those groups for which there is a market, in the groups' order. */
export function getNonEmptyMarketsGridFilters(
  groups: readonly SportMarketGroup[],
  markets: readonly Market[],
): MarketsGridFilter[] {
  const marketsByType = new Map<string, Market[]>()
  for (const market of markets) {
    const ofType = marketsByType.get(market.type.id)
    if (ofType) ofType.push(market)
    else marketsByType.set(market.type.id, [market])
  }

  const filters = new Map<string, MarketsGridFilter>()
  for (const group of groups) {
    if (checkTypeWithSpecifiersFilter(group, marketsByType, filters)) continue
    const { id, name, marketTypeIds, style } = group
    if (marketTypeIds.some((typeId) => marketsByType.has(typeId))) filters.set(id, { id, name, marketTypeIds, style })
  }
  return [...filters.values()]
}

/** Its tab shows a star, so it needs no name. */
export function createFavoritesMarketsGridFilter(marketTypeIds: readonly string[]): MarketsGridFilter {
  return { id: favoritesMarketsGridFilterCustomId, name: '', marketTypeIds: [...new Set(marketTypeIds)] }
}
