import type { MarketColumn, MarketType } from '@/sportline/data/model/market'

export interface PrioritizedMarketType extends MarketType {
  /** 0 for the main type of the first column asked, more for a stand-in. Unset for a sport without columns. */
  priority?: number
}

/** The columns to take a market type from, best first. `selectedIndex` is -1 when none is selected. */
export function getOrderedColumns(
  columns: readonly MarketColumn[],
  selectedIndex: number,
  doUseFullList: boolean,
): MarketColumn[] {
  const first = columns[selectedIndex] ?? columns[0]
  if (!first) return []
  return doUseFullList ? [first, ...columns.filter((column) => column !== first)] : [first]
}

export function selectMarketTypeByColumn({
  columns,
  selectedColumnId,
  allMarketsTypes,
  doUseFullAlternativeMarketsList = false,
}: {
  columns: readonly MarketColumn[]
  selectedColumnId?: string | null
  allMarketsTypes: readonly MarketType[]
  /** The other columns may stand in for the selected one. */
  doUseFullAlternativeMarketsList?: boolean
}): PrioritizedMarketType | undefined {
  if (columns.length === 0) return allMarketsTypes[0]

  const selectedIndex = columns.findIndex(({ id }) => id === selectedColumnId)
  const ordered = getOrderedColumns(columns, selectedIndex, doUseFullAlternativeMarketsList)
  for (const [priority, typeId] of ordered.flatMap(({ marketsPriority }) => marketsPriority).entries()) {
    const type = allMarketsTypes.find(({ id }) => id === typeId)
    if (type) return { ...type, priority }
  }
  return undefined
}
