import { SELECTIONS } from '@backend/line/fixtures'
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { withPhone } from '../support/openPhone'
import { PRICE } from '../support/probes'
import type { Row } from '../support/table'

declare global {
  interface Window {
    lastPoll: { text: string; arrivedAt: number }
    pollTimes?: Promise<{ poll: number; parse: number }>
  }
}

/** Runs in the page: notes when the body of each live poll is handed to the app. */
function notePolls(): void {
  const readText = Response.prototype.text
  Response.prototype.text = async function (this: Response) {
    const text = await readText.call(this)
    if (this.url.includes('/betline/changes/inplay')) window.lastPoll = { text, arrivedAt: performance.now() }
    return text
  }
}

/** Runs in the page: times the poll that brings this price to the screen, and then the parsing of the same answer. */
function timeNextPoll([priceSelector, price]: readonly [string, string]): void {
  const isShown = () => !!document.querySelector(priceSelector)?.textContent.includes(price)
  window.pollTimes = window.probes.whenPainted(isShown).then((paintedAt) => {
    const { text, arrivedAt } = window.lastPoll
    const parseStart = performance.now()
    JSON.parse(text)
    return { poll: paintedAt - arrivedAt, parse: performance.now() - parseStart }
  })
}

async function measureLine(bench: Bench, size: number): Promise<Row> {
  const { backend, runs } = bench
  backend.setLineSize(size)

  const [, ...samples] = await withPhone(bench, async ({ page, showOdds, settle }) => {
    await page.addInitScript(notePolls)
    await showOdds('/#/live')
    await settle()
    // The first poll only warms up.
    return repeat(1 + runs * 3, async (index) => {
      const price = 1.11 + index / 100
      await page.evaluate(timeNextPoll, [PRICE, price.toFixed(2)] as const)
      backend.movePrices(0.05)
      // One of the changes must be on screen, for there to be a paint.
      backend.setPrice(SELECTIONS.liveHome, Number(price.toFixed(2)))
      return (await page.waitForFunction(() => window.pollTimes)).jsonValue()
    })
  })

  return {
    what: `Poll of ${size.toLocaleString('en-US')} events, answer to paint`,
    unit: 'ms',
    figure: median(samples.map((sample) => sample?.poll ?? NaN)),
    floor: { value: median(samples.map((sample) => sample?.parse ?? NaN)), what: 'JSON.parse' },
    budget: size === 1000 ? 5 : undefined,
  }
}

export const measurePoll: Measurement = async (bench) => {
  bench.backend.patchSiteConfig({ sportEvents: { sportLineLiveUpdateInterval: 700 } })
  const small = await measureLine(bench, 100)
  const usual = await measureLine(bench, 1000)
  const large = await measureLine(bench, 5000)
  const floor = { value: usual.figure, what: '1,000 events' }
  return [small, usual, large, { ...large, what: 'Growth of the poll to 5,000 events', floor, budget: 5 }]
}
