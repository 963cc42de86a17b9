import { type BenchPage, PAGES } from '../pages'
import type { Bench, Measurement } from '../support/bench'
import { type Phone, readRequests, withPhone } from '../support/openPhone'
import type { Row } from '../support/table'

/** So long that the phone's own work, also on a busy machine, does not make two steps out of one. */
const LATENCY = 2000

/** A page stands when so much of what is in sight in the end is there. The rest only decorates. */
const STANDING_SHARE = 0.9

interface Opening {
  openedAt: number
  readyAt: number
}

declare global {
  interface Window {
    endOpening?: () => Opening
  }
}

/** Runs in the page: goes to the address, and notes after every change what is in sight, until `endOpening`. */
function watchOpening({ path, share }: { path: string; share: number }): void {
  const THINGS = 'img, svg, canvas, iframe, video, input, button'
  const openedAt = performance.now()
  const looks: { at: number; things: string[] }[] = []
  let hasChanged = true

  function isInSight(element: Element): boolean {
    const { top, bottom, width } = element.getBoundingClientRect()
    return width > 0 && bottom > 0 && top < innerHeight
  }

  function look(): void {
    const page = document.querySelector('main') ?? document.body
    const elements = [...page.querySelectorAll('*')].filter(isInSight)
    const things = elements.flatMap((element) => {
      const texts = [...element.childNodes].filter((node) => node instanceof Text).map(({ data }) => data.trim())
      // Odds move and clocks run.
      const names = texts.filter(Boolean).map((text) => text.replaceAll(/\d+/g, '0'))
      return element.matches(THINGS) ? [element.localName, ...names] : names
    })
    looks.push({ at: performance.now(), things })
  }

  function lookAgain(): void {
    if (!window.endOpening) return
    if (hasChanged) look()
    hasChanged = false
    requestAnimationFrame(lookAgain)
  }

  /** By letters. What has few or none, such as a price or a picture, counts as ten. */
  const weigh = (things: readonly string[]) => things.reduce((sum, { length }) => sum + Math.max(length, 10), 0)

  function stands(things: readonly string[], final: readonly string[]): boolean {
    const missing = [...final]
    for (const thing of things) {
      const index = missing.indexOf(thing)
      if (index !== -1) missing.splice(index, 1)
    }
    return weigh(missing) <= weigh(final) * (1 - share)
  }

  const observer = new MutationObserver(() => (hasChanged = true))
  observer.observe(document.body, { subtree: true, childList: true, characterData: true, attributes: true })
  window.endOpening = () => {
    observer.disconnect()
    delete window.endOpening
    look()
    const [final, ...earlier] = looks.reverse()
    const wait = earlier.findIndex(({ things }) => !stands(things, final!.things))
    return { openedAt, readyAt: [final!, ...earlier].at(wait)!.at }
  }
  requestAnimationFrame(lookAgain)
  location.hash = path
}

/** The API requests that were answered before the page stood, each with its place in the longest chain up to it. */
async function readChain(phone: Phone, { openedAt, readyAt }: Opening) {
  const requests = (await readRequests(phone))
    .filter(({ url, start, end }) => /\/api-\d/.test(url) && start >= openedAt && end <= readyAt)
    .sort((first, second) => first.start - second.start)
  const chain: ((typeof requests)[number] & { step: number })[] = []
  for (const request of requests) {
    const answered = chain.filter(({ end }) => end <= request.start)
    chain.push({ ...request, step: 1 + Math.max(0, ...answered.map(({ step }) => step)) })
  }
  return chain
}

async function openPage(bench: Bench, { name, path, customer, isForCustomers }: BenchPage): Promise<number> {
  async function visit(phone: Phone) {
    if (isForCustomers || customer) await phone.logIn(customer)
    await phone.showOdds('/#/')
    await phone.settle()
    bench.backend.clearFaults()
    bench.backend.addFault({ delay: LATENCY })
    await phone.page.evaluate(watchOpening, { path, share: STANDING_SHARE })
    await phone.settle()
    return readChain(phone, await phone.page.evaluate(() => window.endOpening!()))
  }
  const chain = await withPhone(bench, visit, { isSlowed: false })
  const lines = chain.map(({ step, url }) => `  ${step}. ${url.replace(/^.*?(?=\/api-)/, '')}`)
  console.error([name, ...lines].join('\n'))
  return Math.max(0, ...chain.map(({ step }) => step))
}

/** How often a page that is opened by its address has to ask, and wait for the answer, before it stands. */
export const measureTrips: Measurement = async (bench) => {
  const rows: Row[] = []
  for (const page of PAGES.filter(({ name }) => bench.pages?.test(name) ?? true)) {
    const budget = page.roundTrips ?? 1
    let figure = Infinity
    // A request that has nothing to do with the page can add a step by chance, and none can take one away.
    for (let run = 0; run < bench.runs && figure > budget; run++) figure = Math.min(figure, await openPage(bench, page))
    rows.push({ what: `Round trips of ${page.name}`, unit: '', figure, budget })
  }
  return rows
}
