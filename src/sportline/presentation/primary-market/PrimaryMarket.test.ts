/*
 * Mounts the primary market block for an event with two markets and checks whose runners appear.
 * Without columns it must be the market passed as a prop, although it is the second of the event;
 * a column that prefers type 1 brings up the other one.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { sampleMarket, sampleMarketType } from '@testing/line/lineRecords'
import { sampleListItem, setUpLists, showOnPage } from '@testing/line/setUpLists'
import PrimaryMarket from './PrimaryMarket.vue'

test.each([
  { columns: undefined, shown: ['Runner 201', 'Runner 202'] },
  { columns: [{ id: '0', name: 'Total', marketsPriority: ['1'] }], shown: ['Runner 101', 'Runner 102'] },
])('with the columns $columns it shows $shown', async ({ columns, shown }) => {
  await setUpLists()
  const [total, primary] = [
    sampleMarket(10, { type: sampleMarketType(1, 2) }),
    sampleMarket(20, { type: sampleMarketType(2, 2) }),
  ]
  // The list item holds the event beside its parents, while the component takes them merged into
  // one record.
  const { sportEventElement, ...parents } = sampleListItem(1, { markets: [total, primary] })
  const sportEventDetails = { ...parents, ...sportEventElement.sportEvent }
  const { texts } = showOnPage(() =>
    h(PrimaryMarket, { market: primary, sportEventDetails, sportElement: { marketsColumns: columns } }),
  )
  expect(texts('sportline-runner-name')).toEqual(shown)
})
