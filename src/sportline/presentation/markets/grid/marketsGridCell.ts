import type { Market, MarketSpecifier } from '@/sportline/data/model/market'

interface BaseCell {
  /** Cells that do not stand side by side can share it. */
  id: string
  /** Unique in the grid: render by this. */
  key: string
  title: string
  isOpened: boolean
}

/** The lines of one kind of market, such as all totals. */
export interface MarketsGridSimpleCell extends BaseCell {
  type: 'simple'
  markets: readonly Market[]
  /** Its caption inside a subtype group. */
  marketSubtypeItemName?: string
  /** The title of the subtype group that it belongs to. */
  marketSubtypeName?: string
  isZeroMarginShown: boolean
  isEarlyPayoutShown: boolean
}

/** Cells under a common title, such as the totals of either team. */
export interface MarketsGridSubtypeCell extends BaseCell {
  type: 'subtype'
  cells: readonly MarketsGridSimpleCell[]
}

export type MarketsGridCell = MarketsGridSimpleCell | MarketsGridSubtypeCell

export function getCellMarkets(cell: MarketsGridCell): readonly Market[] {
  return cell.type === 'subtype' ? cell.cells.flatMap(({ markets }) => markets) : cell.markets
}

/** Fills in the specifiers that a name mentions, as in "Goal {goalnr}". */
export function getMarketGroupName(name: string, specifiers: readonly MarketSpecifier[] = []): string {
  return name.replace(/\{(\w+)\}/g, (placeholder, id) =>
    String(specifiers.find((specifier) => specifier.id === id)?.value ?? placeholder),
  )
}

function getSubtypeTitle({ marketSubtypeName, specifiers }: Market): string | undefined {
  return marketSubtypeName && getMarketGroupName(marketSubtypeName, specifiers)
}

/** Free of market ids, so that the lines of a total share a cell. */
export function getMarketsGridCellId(market?: Market | null): string {
  if (!market) return ''
  const subtype = getSubtypeTitle(market)
  return subtype ? [market.marketTypeId, subtype, market.marketSubtypeItemName].join('/') : market.marketTypeId
}

/** What is stored for a closed group. It is the same in every event of a sport. */
export function getMarketsGridCellOpenStateKey(cell: Pick<MarketsGridCell, 'type' | 'id' | 'title'>): string {
  return cell.type === 'subtype' ? `subtype:${cell.title}` : `type:${cell.id}`
}

export function createEmptyMarketsGridCell(market?: Market | null): MarketsGridSimpleCell {
  const id = getMarketsGridCellId(market)
  return {
    type: 'simple',
    id,
    key: id,
    title: market?.name ?? '',
    markets: [],
    marketSubtypeItemName: market?.marketSubtypeItemName,
    marketSubtypeName: market ? getSubtypeTitle(market) : undefined,
    isOpened: false,
    isZeroMarginShown: false,
    isEarlyPayoutShown: false,
  }
}

export function getMarketsSpecifiersKey(markets: readonly Market[]): string {
  return markets.map(({ specifiers = [] }) => specifiers.map(({ id, value }) => `${id}=${value}`).join()).join(';')
}
