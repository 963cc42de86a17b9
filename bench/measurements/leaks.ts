import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { type Measurement, median, repeat } from '../support/bench'
import { type Phone, withPhone } from '../support/openPhone'
import { PRICE } from '../support/probes'
import { weighHeapData } from '../support/weighHeapData'

const POLL_INTERVAL = 20
/** Visited once, before the first counts. What these pages keep must not grow with the pages that follow. */
const TOUR = [
  { path: '/casino', shows: 'a' },
  { path: gamePathOf(GAMES.slot), shows: 'button' },
  { path: '/promo', shows: 'a' },
  { path: '/deposits', shows: 'button' },
  { path: '/live', shows: PRICE },
]
/** It ends where the counts are taken. */
const ROUND = [
  { path: '/', shows: PRICE },
  { path: '/bets', shows: 'a' },
  { path: EVENTS.live.path, shows: PRICE },
  { path: leaguePathOf(LEAGUES.premier), shows: PRICE },
  { path: '/live', shows: PRICE },
]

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

async function visit({ page, navigate }: Phone, pages: typeof ROUND): Promise<void> {
  for (const { path, shows } of pages) {
    const leftRoute = await page.locator('.layout__content').getAttribute('class')
    await navigate(path)
    await page.waitForFunction(
      (selector) => !!document.querySelector(selector),
      `.layout__content:not([class="${leftRoute}"]) main ${shows}`,
    )
  }
}

async function openChat({ page, navigate }: Phone): Promise<void> {
  await navigate('/support/chat')
  await page.getByRole('textbox', { name: 'Write a message' }).waitFor()
  await page.getByRole('button', { name: 'Hide the chat' }).click()
}

/** Polls are under way meanwhile, hence several looks. */
async function takeCounts({ page, devtools }: Phone) {
  // At this rate of polling the network is never quiet. The wait lets the page change end.
  await page.waitForTimeout(2000)
  const looks = await repeat(5, async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return {
      heap: (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6,
      listeners: (await devtools.send('Memory.getDOMCounters')).jsEventListeners,
      timers: await page.evaluate(() => window.runningTimers.size),
    }
  })
  const middle = (count: keyof (typeof looks)[number]) => median(looks.map((look) => look[count]))
  return {
    heap: middle('heap'),
    'heap without compiled code': await weighHeapData(devtools),
    listeners: middle('listeners'),
    timers: middle('timers'),
  }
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
      for (; changes < wantedChanges; changes += ROUND.length) await visit(phone, ROUND)
      while (polls < wantedPolls) await page.waitForResponse(/\/betline\/changes\//)
      return takeCounts(phone)
    }

    await page.addInitScript(trackTimers)
    await phone.logIn()
    await phone.showOdds('/#/live')
    await visit(phone, TOUR)
    await openChat(phone)
    changes += TOUR.length
    return { early: await countAfter(20, 20), late: await countAfter(200, 500) }
  }

  const { early, late } = await withPhone(bench, browse, { isSlowed: false })
  return (['heap', 'heap without compiled code', 'listeners', 'timers'] as const).map((count) => ({
    what: `After 200 pages and 500 polls: ${count}`,
    unit: count.startsWith('heap') ? 'MB' : '',
    figure: late[count],
    floor: { value: early[count], what: 'after 20' },
    // The whole heap grows with the code that the engine compiles on the way, which is no leak.
    budget: count === 'heap' ? undefined : 1.1,
  }))
}
