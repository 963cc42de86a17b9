// @vitest-environment node
import { expect, test } from 'vitest'
import { type Market, SelectionTag } from '@/sportline/data/model/market'
import { sampleMarket, sampleMarketType, sampleRunner } from '@testing/line/lineRecords'
import { groupMarketsIntoGridCells, type MarketsGridOptions } from './groupMarketsIntoGridCells'
import { getRunnersDistance } from './marketGridRows'
import { getMarketsGridCellOpenStateKey, type MarketsGridCell } from './marketsGridCell'
import { getNonEmptyMarketsGridFilters } from './marketsGridFilters'

/**
 * The id of a market and the id of its type are separate arguments, because grouping goes by type
 * while the outlines show market ids.
 */
const market = (id: number, type: number, fields?: Partial<Market>) =>
  sampleMarket(id, { type: sampleMarketType(type), ...fields })
/**
 * Lines share type 2 and the name Total, so only the value tells them apart. A number and a text
 * stay as they are given.
 */
const line = (id: number, value: string | number) =>
  market(id, 2, { name: 'Total', specifiers: [{ id: 'total', value }] })

const fold = (markets: Market[], options?: Partial<MarketsGridOptions>) =>
  groupMarketsIntoGridCells({ doShowAll: true, filter: null, collapsedCellKeys: [], markets, ...options })
/**
 * A simple cell becomes its market ids, as in "1,2", and a subtype group becomes an object from
 * its title to its cells. One comparison then checks grouping, nesting and order.
 */
const outline = (cell: MarketsGridCell): unknown =>
  cell.type === 'simple' ? cell.markets.map(({ id }) => id).join() : { [cell.title]: cell.cells.map(outline) }

test('neighbours of one type share a cell, and a type that comes back gets a cell with a key of its own', () => {
  const cells = fold([line(1, 1.5), { ...line(2, 2.5), hasZeroMargin: true }, market(3, 1), line(4, 3.5)])
  expect(cells.map(outline)).toEqual(['1,2', '3', '4'])
  // The first and the last cell have the same id, since both hold totals, so rendering has to rely
  // on the key. One market with zero margin is enough to mark the whole cell.
  expect(cells[0]).toMatchObject({ id: cells[2]?.id, isZeroMarginShown: true, isEarlyPayoutShown: false })
  expect(new Set(cells.map(({ key }) => key)).size).toBe(3)
})

test('neighbours of one type stay apart under different names', () => {
  const names = ['Total of map 1', 'Total of map 1', 'Total of map 2']
  // The index serves as the id: markets 0 and 1 have the same name and join, while 2 has the same
  // type but another name.
  expect(fold(names.map((name, id) => market(id, 1, { name }))).map(outline)).toEqual(['0,1', '2'])
})

test('cells gather under their subtype title until something else comes between', () => {
  const of = (name: string, value = 1) => ({ marketSubtypeName: name, specifiers: [{ id: 'nr', value }] })
  const cells = fold([
    market(1, 1, of('X')),
    market(2, 2, of('X')),
    market(3, 3),
    market(4, 4, of('X')),
    market(5, 5, of('Goal {nr}', 1)),
    market(6, 5, of('Goal {nr}', 2)),
  ])
  // Market 3 has no subtype, so it ends the first X group and market 4 starts a second one.
  // Markets 5 and 6 share a type, but the filled-in number gives them different titles and so
  // different groups.
  expect(cells.map(outline)).toEqual([{ X: ['1', '2'] }, '3', { X: ['4'] }, { 'Goal 1': ['5'] }, { 'Goal 2': ['6'] }])
  expect(cells[2]?.id).toBe('subtype - 4 - X')
})

test('groups closed in one event are closed in another, whose markets have other ids', () => {
  const event = (id: number) => [market(id, 1), market(id + 1, 2, { marketSubtypeName: 'X' }), market(id + 2, 3)]
  // The keys come from a type and a subtype title, not from market ids 10 and 11, so they also
  // match the markets 20 and 21. The third cell was not stored and stays open.
  const collapsedCellKeys = fold(event(10)).slice(0, 2).map(getMarketsGridCellOpenStateKey)
  expect(fold(event(20), { collapsedCellKeys }).map(({ isOpened }) => isOpened)).toEqual([false, false, true])
})

// Without a filter nothing is kept unless all is shown. With all shown, the empty type list
// excludes nothing but the specifier still applies, and the number 2 does not match the text "2".
test.each([
  { doShowAll: false, filter: null, kept: [] },
  { doShowAll: false, filter: { marketTypeIds: ['1'] }, kept: ['1'] },
  { doShowAll: true, filter: { marketTypeIds: [], specifier: { id: 'total', value: 2 } }, kept: ['2'] },
  { doShowAll: false, filter: { marketTypeIds: ['2'], specifier: { id: 'total', value: '2' } }, kept: ['3'] },
])('the filter $filter keeps $kept', ({ doShowAll, filter, kept }) => {
  const options = { doShowAll, filter: filter && { id: 'tab', name: 'Tab', ...filter } }
  expect(fold([market(1, 1), line(2, 2), line(3, '2')], options).map(outline)).toEqual(kept)
})

test('a group gives a tab only with a market, and one with a specifier a tab for each value, sorted as text', () => {
  const groups = [
    { id: 'a', name: 'Total', marketTypeIds: ['2'], specifier: { id: 'total' } },
    { id: 'b', name: 'Empty', marketTypeIds: ['9'] },
    { id: 'c', name: 'Main', marketTypeIds: ['9', '1'] },
  ]
  // The 9 here is a market id, not a type, so the group Empty gets no tab. The group Main gets one
  // because a single present type, 1, is enough.
  const markets = [market(9, 1), ...['2.5', '0.5', '10.5', '2.5'].map((value, id) => line(id, value))]
  const names = getNonEmptyMarketsGridFilters(groups, markets).map(({ name }) => name)
  // The value 2.5 occurs twice and gives one tab. Text order puts "10.5" before "2.5".
  expect(names).toEqual(['Total 0.5', 'Total 10.5', 'Total 2.5', 'Main'])
})

// The draw does not count: 1.5 and 4 are 2.5 apart. When both pairs are present, home and away
// decide, so the third case gives 1 and not 0.25. One side from each pair is no pair.
test.each([
  { prices: { HOME: 1.5, DRAW: 3, AWAY: 4 }, distance: 2.5 },
  { prices: { OVER: 1.75, UNDER: 2 }, distance: 0.25 },
  { prices: { OVER: 1.75, UNDER: 2, HOME: 3, AWAY: 2 }, distance: 1 },
  { prices: { HOME: 1.5, UNDER: 2 }, distance: Infinity },
  { prices: {}, distance: Infinity },
])('runners at $prices are $distance apart', ({ prices, distance }) => {
  // A tag without a price leaves an empty place in the line, which the distance has to skip.
  const runners = Object.values(SelectionTag).map((tag) => {
    const price = new Map(Object.entries(prices)).get(tag)
    return price ? sampleRunner(1, { price, tags: [tag] }) : undefined
  })
  expect(getRunnersDistance(runners)).toBe(distance)
})
