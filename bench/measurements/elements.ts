/*
 * Checks that the live page's element count hardly grows with the number of events, by counting at
 * 500 and again at 5,000.
 */
import type { Bench, Measurement } from '../support/bench'
import { type Phone, withPhone } from '../support/openPhone'

function countElements(bench: Bench, size: number): Promise<number> {
  // The line size is shared by the whole back end, so the two counts must run one after the other.
  bench.backend.setLineSize(size)
  async function count({ page, showOdds, settle }: Phone) {
    await showOdds('/#/live')
    await settle()
    // The icon sprite lies outside, and would only water the difference down.
    return page.locator('#app *').count()
  }
  return withPhone(bench, count, { isSlowed: false })
}

export const measureElements: Measurement = async (bench) => {
  const floor = { value: await countElements(bench, 500), what: '500 events' }
  return [{ what: 'Elements, 5,000 events', unit: '', figure: await countElements(bench, 5000), floor, budget: 1.1 }]
}
