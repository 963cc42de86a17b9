/*
 * Adds up the layout shifts of four pages while they load, and reports the median for each. Every
 * run opens a new phone, so no page inherits another's shifts.
 */
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { type Measurement, median, repeat } from '../support/bench'
import { withPhone } from '../support/openPhone'
import type { Row } from '../support/table'

const PAGES = { home: '/', live: '/live', league: leaguePathOf(LEAGUES.premier), event: EVENTS.live.path }

/** Runs in the page. Nobody has touched it, so every shift counts. */
export function sumShifts(): number {
  // The callback stays empty because `takeRecords` fetches the queue at once. `buffered` fills
  // that queue with shifts from before the observer existed.
  const observer = new PerformanceObserver(() => {})
  observer.observe({ type: 'layout-shift', buffered: true })
  return observer.takeRecords().reduce((sum, shift) => sum + shift.toJSON().value, 0)
}

export const measureLayoutShift: Measurement = async (bench) => {
  const rows: Row[] = []
  for (const [name, path] of Object.entries(PAGES)) {
    const shifts = await repeat(bench.runs, () =>
      withPhone(bench, async ({ page, showOdds, settle }) => {
        await showOdds(`/#${path}`)
        await settle()
        return page.evaluate(sumShifts)
      }),
    )
    rows.push({ what: `Layout shift, ${name}`, unit: '', figure: median(shifts), budget: 0.05 })
  }
  return rows
}
