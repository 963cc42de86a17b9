import { listAddresses } from '../../e2e/support/everyAddress'
import type { Measurement } from '../support/bench'
import { withPhone } from '../support/openPhone'
import { isMissed, type Row } from '../support/table'

/** A customer on a bad network waits so long for the API's answers. */
const LATENCY = 400

/** A short wait shows nothing, on purpose. */
const MAX_EMPTY_TIME = 300
const MAX_SHIFT = 0.05

interface Wait {
  /** The longest time, in ms, in which nothing stood between the page's bars. */
  emptyTime: number
  shift: number
  /** What moved, for whoever mends it. */
  moved: string[]
}

interface LayoutShift extends PerformanceEntry {
  value: number
  sources: { node: Node | null; previousRect: DOMRect; currentRect: DOMRect }[]
}

/** Runs in the page, where nobody touches anything: goes to the address, and watches every frame until `stopWatching`. */
function watchWay(path: string): void {
  const BARS = 'header, nav, footer, [role="banner"]'
  const THINGS = 'img, svg, canvas, iframe, video, input, button, .skeleton'
  const FRAME = 50
  const start = performance.now()
  const app = document.getElementById('app')!
  const shifts: LayoutShift[] = []
  const swaps: { from: number; to: number }[] = []
  let filledAt = start
  let emptyTime = 0

  function isFilled(element: Element): boolean {
    const isVisible = element.checkVisibility({ opacityProperty: true, visibilityProperty: true })
    // An element without a box of its own counts as invisible, whatever it holds.
    if (element.matches(BARS) || (!isVisible && getComputedStyle(element).display !== 'contents')) return false
    if (element.matches(THINGS)) return element.getBoundingClientRect().height > 0
    return [...element.childNodes].some((node) =>
      node instanceof Element ? isFilled(node) : node instanceof Text && node.data.trim() !== '',
    )
  }

  function look(): void {
    if (!window.stopWatching) return
    const now = performance.now()
    if (isFilled(app)) filledAt = now
    emptyTime = Math.max(emptyTime, now - filledAt)
    requestAnimationFrame(look)
  }

  async function waitFrames(count: number): Promise<void> {
    await new Promise(requestAnimationFrame)
    if (app.querySelector('[class*="overlay-"]')) await waitFrames(count)
    else if (count > 1) await waitFrames(count - 1)
  }

  // A page that takes the place of another moves what they share. That is no jump.
  const readShownPage = () =>
    ['.layout__content', '.page-wait'].map((name) => app.querySelector(name)?.className).join(' ')
  let content: string | undefined
  const swapObserver = new MutationObserver(() => {
    const name = readShownPage()
    if (name === content) return
    content = name
    const swap = { from: performance.now() - FRAME, to: Infinity }
    swaps.push(swap)
    // The page comes with this frame, and what it puts around itself with the next, or when it has slid in.
    void waitFrames(3).then(() => (swap.to = performance.now()))
  })
  const isSwap = ({ startTime }: LayoutShift) => swaps.some(({ from, to }) => startTime >= from && startTime < to)
  const describe = ({ node, previousRect, currentRect }: LayoutShift['sources'][number]) =>
    `${node instanceof Element ? node.className : node?.nodeName} ${previousRect.y} to ${currentRect.y}`

  const shiftObserver = new PerformanceObserver((list) => shifts.push(...(list.getEntries() as LayoutShift[])))
  shiftObserver.observe({ type: 'layout-shift' })
  swapObserver.observe(app, { subtree: true, childList: true, attributeFilter: ['class'] })
  window.stopWatching = () => {
    shifts.push(...(shiftObserver.takeRecords() as LayoutShift[]))
    shiftObserver.disconnect()
    swapObserver.disconnect()
    delete window.stopWatching
    const jumps = shifts.filter((shift) => shift.startTime > start && !isSwap(shift))
    return {
      emptyTime,
      shift: jumps.reduce((sum, { value }) => sum + value, 0),
      moved: jumps.flatMap(({ value, startTime, sources }) =>
        value > 0.01 ? [`${Math.round(startTime - start)} ms: ${sources.map(describe).join(', ')}`] : [],
      ),
    }
  }
  requestAnimationFrame(look)
  content = readShownPage()
  location.hash = path
}

declare global {
  interface Window {
    stopWatching?: () => Wait
  }
}

/** Every address, one after the other, as a customer who comes from the one before. */
export const measurePages: Measurement = (bench) =>
  withPhone(bench, async ({ page, logIn, showOdds, settle }) => {
    bench.backend.addFault({ delay: LATENCY })
    await logIn()
    await showOdds('/#/')
    await settle()

    const paths = (await listAddresses(page)).filter((path) => path && (bench.pages?.test(path) ?? true))
    const rows: Row[] = []
    for (const path of paths) {
      await page.evaluate(watchWay, path)
      await settle()
      const { emptyTime, shift, moved } = await page.evaluate(() => window.stopWatching!())
      console.error([path, `${Math.round(emptyTime)} ms empty`, `${shift.toFixed(3)} shifted`, ...moved].join('  '))
      rows.push(
        { what: `Longest empty moment, ${path}`, unit: 'ms', figure: emptyTime, budget: MAX_EMPTY_TIME },
        { what: `Layout shift, ${path}`, unit: '', figure: shift, budget: MAX_SHIFT },
      )
    }
    // The lines above tell each page's figures. Of so many rows, only those that call for work are read.
    const missed = rows.filter(isMissed)
    const what = `Of ${paths.length} pages, figures that are too high`
    return [...missed, { what, unit: '', figure: missed.length, budget: 0 }]
  })
