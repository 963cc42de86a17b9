import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { type Measurement, median, repeat } from '../support/bench'
import { type Phone, withPhone } from '../support/openPhone'
import { PRICE } from '../support/probes'

const POLL_INTERVAL = 20
/** It ends where the counts are taken. */
const ROUND = ['/', EVENTS.live.path, '/bets', leaguePathOf(LEAGUES.premier), '/live']

declare global {
  interface Window {
    runningTimers: Set<number | undefined>
  }
}

/** Runs in the page. */
function trackTimers(): void {
  const running = (window.runningTimers = new Set())
  const { setTimeout, setInterval, clearTimeout }: WindowOrWorkerGlobalScope = window
  const started = (id: number) => (running.add(id), id)
  const clear = (id?: number) => (running.delete(id), clearTimeout(id))

  Object.assign(window, {
    clearTimeout: clear,
    clearInterval: clear,
    setInterval: (...args: Parameters<typeof setInterval>) => started(setInterval(...args)),
    setTimeout(handler: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) {
      const id = setTimeout(() => (running.delete(id), handler(...args)), delay)
      return started(id)
    },
  })
}

/** Polls are under way meanwhile, hence several looks. */
async function takeCounts({ page, devtools, settle }: Phone) {
  await settle()
  const looks = await repeat(5, async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return {
      heap: (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6,
      listeners: (await devtools.send('Memory.getDOMCounters')).jsEventListeners,
      timers: await page.evaluate(() => window.runningTimers.size),
    }
  })
  return (count: keyof (typeof looks)[number]) => median(looks.map((look) => look[count]))
}

export const measureLeaks: Measurement = async (bench) => {
  const { backend } = bench
  backend.patchSiteConfig({
    sportEvents: { sportLineLiveUpdateInterval: POLL_INTERVAL, activatedSportUpdateInterval: POLL_INTERVAL },
  })

  async function browse(phone: Phone) {
    const { page } = phone
    // Neither a slow processor nor a slow network changes what is kept, and they would make this take minutes.
    backend.clearFaults()
    let [changes, polls] = [0, 0]
    page.on('response', (response) => {
      if (!response.url().includes('/betline/changes/')) return
      polls += 1
      backend.movePrices(0.05)
    })

    async function countAfter(wantedChanges: number, wantedPolls: number) {
      for (; changes < wantedChanges; changes++) {
        const shownRoute = await page.locator('.layout__content').getAttribute('class')
        await phone.navigate(ROUND[changes % ROUND.length] ?? '/')
        await page.waitForFunction(
          ([previous, price]) => {
            const content = document.querySelector('.layout__content')
            return content?.className !== previous && !!content?.querySelector(`main ${price}`)
          },
          [shownRoute, PRICE],
        )
      }
      while (polls < wantedPolls) await page.waitForResponse(/\/betline\/changes\//)
      return takeCounts(phone)
    }

    await page.addInitScript(trackTimers)
    await phone.showOdds('/#/live')
    return { early: await countAfter(20, 20), late: await countAfter(200, 500) }
  }

  const { early, late } = await withPhone(bench, browse, { isSlowed: false })
  return (['heap', 'listeners', 'timers'] as const).map((count) => ({
    what: `After 200 pages and 500 polls: ${count}`,
    unit: count === 'heap' ? 'MB' : '',
    figure: late(count),
    floor: { value: early(count), what: 'after 20' },
    budget: 1.1,
  }))
}
