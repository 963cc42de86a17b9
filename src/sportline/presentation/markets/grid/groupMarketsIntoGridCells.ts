import type { Market } from '@/sportline/data/model/market'
import {
  createEmptyMarketsGridCell,
  getMarketsGridCellId,
  getMarketsGridCellOpenStateKey,
  type MarketsGridCell,
  type MarketsGridSimpleCell,
  type MarketsGridSubtypeCell,
} from './marketsGridCell'
import type { MarketsGridFilter } from './marketsGridFilters'

export interface MarketsGridOptions {
  /** Lifts the filter's market types, but not its specifier. */
  doShowAll: boolean
  filter: MarketsGridFilter | null
  markets: readonly Market[]
  /** The open-state keys of the closed groups. */
  collapsedCellKeys: readonly string[]
}

function filterMarkets({ doShowAll, filter, markets }: MarketsGridOptions): Market[] {
  const typeIds = new Set(filter?.marketTypeIds)
  const wanted = filter?.specifier
  return markets.filter(
    ({ type, specifiers }) =>
      (doShowAll || typeIds.has(type.id)) &&
      (!wanted || specifiers?.some(({ id, value }) => id === wanted.id && value === wanted.value)),
  )
}

/** "Winner of map 1" and "Winner of map 2" are of one type, but the outcomes of one would pass for the other's. */
function fitsInto(cell: MarketsGridSimpleCell, market: Market): boolean {
  return cell.id === getMarketsGridCellId(market) && (!!cell.marketSubtypeName || cell.title === market.name)
}

/** Only neighbours merge: the server's order of markets is kept. */
function mergeIntoCells(markets: readonly Market[]): MarketsGridSimpleCell[] {
  const cells: MarketsGridSimpleCell[] = []
  const occurrences = new Map<string, number>()

  for (const market of markets) {
    let cell = cells.at(-1)
    if (!cell || !fitsInto(cell, market)) {
      cell = createEmptyMarketsGridCell(market)
      const occurrence = occurrences.get(cell.id) ?? 0
      occurrences.set(cell.id, occurrence + 1)
      cell.key = `${cell.id}#${occurrence}`
      cells.push(cell)
    }
    cell.markets = [...cell.markets, market]
    cell.isZeroMarginShown ||= market.hasZeroMargin
    cell.isEarlyPayoutShown ||= !!market.earlyPayout
  }
  return cells
}

function createSubtypeCell(title: string, first: MarketsGridSimpleCell): MarketsGridSubtypeCell {
  const id = `subtype - ${first.markets[0]?.id} - ${title}`
  return { type: 'subtype', id, key: id, title, cells: [first], isOpened: false }
}

/** Folds an event's markets into the groups of its page. */
export function groupMarketsIntoGridCells(options: MarketsGridOptions): MarketsGridCell[] {
  const collapsedKeys = new Set(options.collapsedCellKeys)
  const withOpenState = <Cell extends MarketsGridCell>(cell: Cell): Cell => ({
    ...cell,
    isOpened: !collapsedKeys.has(getMarketsGridCellOpenStateKey(cell)),
  })
  const grid: MarketsGridCell[] = []

  for (const cell of mergeIntoCells(filterMarkets(options)).map(withOpenState)) {
    const title = cell.marketSubtypeName
    const last = grid.at(-1)
    if (!title) grid.push(cell)
    else if (last?.type === 'subtype' && last.title === title) last.cells = [...last.cells, cell]
    else grid.push(withOpenState(createSubtypeCell(title, cell)))
  }
  return grid
}
