/*
 * Checks the path from a block's chosen column to the runners in a row: which market type the
 * column yields, which place each runner gets, and how a choice reaches a mounted row. The first
 * tests call plain functions with tables of samples, and the last mounts a provider with a row
 * under it.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { sampleMarket, sampleMarketType, sampleRunner } from '@testing/line/lineRecords'
import { placeRunnersToColumns } from './runnerPlaces'
import { fillRunnerGrid } from './useMarketRunners'
import { useInjectSelectColumnMethod, useInjectSelectedColumn, useProvideSelectedColumn } from './selectedColumn'
import { selectMarketTypeByColumn } from './selectMarketTypeByColumn'

/**
 * In column order the type ids read 1, 7, 2, and the expected priorities are positions in such a
 * list.
 */
const columns = [
  { id: '0', name: 'Result', marketsPriority: ['1', '7'] },
  { id: '1', name: 'Total', marketsPriority: ['2'] },
]

// Choosing column 1 with the full list puts it first, so the order is 2, 1, 7 and type 7 gets
// priority 2. An unknown id falls back to the first column, whose types 1 and 7 do not include 2,
// hence undefined.
test.each([
  { types: [2, 7], chosen: undefined, isFull: false, found: ['7', 1] },
  { types: [7, 2], chosen: '1', isFull: true, found: ['2', 0] },
  { types: [7], chosen: '1', isFull: true, found: ['7', 2] },
  { types: [2], chosen: 'unknown', isFull: false, found: undefined },
  { types: [2], chosen: undefined, isFull: true, found: ['2', 2] },
])('types $types under column $chosen, full list $isFull, give $found', ({ types, chosen, isFull, found }) => {
  const type = selectMarketTypeByColumn({
    columns,
    selectedColumnId: chosen,
    allMarketsTypes: types.map((id) => sampleMarketType(id)),
    doUseFullAlternativeMarketsList: isFull,
  })
  expect(type && [type.id, type.priority]).toEqual(found)
})

// Each runner's id is its index, and a dash is an empty place. With no size on the type, the
// number of runners decides, and with no runners either, the sport's usual number. In the soccer
// sample a type of two columns is spread over three places, which leaves the middle one empty.
test.each([
  { size: 3, runnerColumns: [2, 0, 1], places: '1 2 0' },
  { size: 3, runnerColumns: [0, 0], places: '0 - -' },
  { size: 2, runnerColumns: [0, 1, 2, -1], places: '0 1' },
  { size: 1, runnerColumns: [0, 1], places: '0' },
  { size: 0, runnerColumns: [0, 1, 2, 3], places: '0 1 2 3' },
  { size: 0, runnerColumns: [], places: '- -' },
  { size: 2, runnerColumns: [0, 1], sportFamily: 'soccer', preferSportCount: true, places: '0 - 1' },
  { size: 3, runnerColumns: [0, 1, 2], preferSportCount: true, places: '0 1' },
])('$size columns place the runners of $runnerColumns as $places', (sample) => {
  const { size, runnerColumns, places, sportFamily = 'tennis', preferSportCount = false } = sample
  const runners = runnerColumns.map((column, index) => sampleRunner(index, { column }))
  const market = sampleMarket(10, { type: sampleMarketType(1, size), runners })
  const placed = placeRunnersToColumns({ market, sportFamily }, { preferSportCount })
  expect(placed.map((runner) => runner?.id ?? '-').join(' ')).toBe(places)
})

// Without a market or a type the count of three comes before the sport's own, so tennis does not
// get its usual two places here.
test('without a market there are as many empty places as its type has columns, else three', () => {
  expect(placeRunnersToColumns({ marketType: sampleMarketType(1, 2) })).toHaveLength(2)
  expect(placeRunnersToColumns({ sportFamily: 'tennis' })).toHaveLength(3)
})

// Rows come out by row number and not in the order of the runners: the second runner, in row 0,
// leads, and the unused row 1 is dropped.
test('the grid has no holes where row numbers are skipped', () => {
  const runners = [sampleRunner(1, { row: 2, column: 1 }), sampleRunner(2)]
  const rows = fillRunnerGrid({ type: sampleMarketType(1, 2), runners })
  expect(rows).toEqual([
    [runners[1], undefined],
    [undefined, runners[0]],
  ])
})

test("a row follows its block's chosen column, and a poll that changes nothing does not redraw it", async () => {
  const marketTypes = [sampleMarketType(1, 3), sampleMarketType(2, 2)]
  const sportlineElements = shallowRef([{ key: 'a', marketsColumns: columns, marketTypes }])
  const drawn: unknown[] = []
  const Row = {
    setup() {
      const { selectedColumnSize } = useInjectSelectedColumn({ basisKey: 'a' })
      const { selectColumn } = useInjectSelectColumnMethod({ basisKey: 'a' })
      // `push` returns the new length, which serves as the button's text, while `drawn` records
      // the size seen at each render.
      return () => h('button', { onClick: () => selectColumn('1') }, drawn.push(selectedColumnSize.value))
    },
  }
  // The row has to be a child of the providing component, because `inject` looks at the ancestors
  // and not at the component itself.
  const wrapper = mount({
    setup() {
      useProvideSelectedColumn({ sportlineElements })
      return () => h(Row)
    },
  })

  await wrapper.trigger('click')
  // Copies every element, so the entries are rebuilt with equal values. A third item in `drawn`
  // would mean a needless render.
  sportlineElements.value = sportlineElements.value.map((element) => ({ ...element }))
  await nextTick()
  expect(drawn).toEqual([3, 2])
})
