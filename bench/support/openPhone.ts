import { setTimeout as sleep } from 'node:timers/promises'
import type { BrowserContext, Request } from '@playwright/test'
import { phone } from '../../e2e/support/chromium'
import { supplyLaunchedKeyStore } from '../../e2e/support/supplyLaunchedKeyStore'
import type { Bench } from './bench'
import { installProbes, PRICE } from './probes'

const API_LATENCY = 100
const QUIET_TIME = 500
const TIMEOUT = 90_000

export const describeConditions = (slowdown: number) =>
  `${phone.viewport.width} x ${phone.viewport.height}, processor slowed ${slowdown.toFixed(1)} times, ${API_LATENCY} ms of API latency`

export type Phone = Awaited<ReturnType<typeof openPhone>>

/** What a phone keeps from one start to the next. */
export type PhoneMemory = Awaited<ReturnType<BrowserContext['storageState']>>

export interface PhoneOptions {
  /** Full speed is only for counts that the processor has no say in. */
  isSlowed?: boolean
  /** Of the API, in ms. */
  latency?: number
  /** Without it the app has never run on this phone. */
  memory?: PhoneMemory
}

/** A phone with an empty cache. */
export async function openPhone({ browser, backend, slowdown }: Bench, options: PhoneOptions = {}) {
  const { isSlowed = true, latency = API_LATENCY, memory } = options
  backend.clearFaults()
  backend.addFault({ delay: latency })

  const context = await browser.newContext({ ...phone, baseURL: backend.origin, storageState: memory })
  context.setDefaultTimeout(TIMEOUT)
  // The TypeScript loader wraps inner functions in this helper, also in those that are sent to the page.
  await context.addInitScript('globalThis.__name = (target) => target')
  await context.addInitScript(supplyLaunchedKeyStore)
  await context.addInitScript(installProbes, PRICE)
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  if (isSlowed) await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })

  let lastActivity = Date.now()
  const pending = new Set<Request>()
  function track(request: Request, isOver: boolean) {
    // Polls never end.
    if (request.url().includes('/changes')) return
    if (isOver) pending.delete(request)
    else pending.add(request)
    lastActivity = Date.now()
  }
  page.on('request', (request) => track(request, false))
  page.on('requestfinished', (request) => track(request, true))
  page.on('requestfailed', (request) => track(request, true))

  return {
    page,
    devtools,
    close: () => context.close(),
    getMemory: (): Promise<PhoneMemory> => context.storageState({ indexedDB: true }),

    /** Gives the phone a customer's session, by default the demo customer's. */
    logIn: (username?: string) => context.addCookies([{ ...backend.createSession(username), url: backend.origin }]),

    /** Loads an address, and answers when its first price was painted. */
    async showOdds(address: string): Promise<number> {
      await page.goto(address, { waitUntil: 'commit' })
      // Not `waitForFunction`, which would make the starting page parse the test driver's own large script.
      return page.evaluate(() => window.probes.firstOdds)
    },

    /** Changes the page inside the running app. */
    navigate: (path: string) => page.evaluate((hash) => void (location.hash = hash), path),

    /** Waits until the page is idle and has stopped loading. */
    async settle(): Promise<void> {
      const deadline = Date.now() + TIMEOUT
      do {
        if (Date.now() > deadline) throw new Error(`${page.url()} does not stop loading`)
        await sleep(QUIET_TIME)
        await page.evaluate(() => new Promise((resolve) => requestIdleCallback(() => resolve(null), { timeout: 1000 })))
      } while (pending.size > 0 || Date.now() - lastActivity < QUIET_TIME)
    },
  }
}

export async function withPhone<Result>(
  bench: Bench,
  use: (phone: Phone) => Promise<Result>,
  options?: PhoneOptions,
): Promise<Result> {
  const opened = await openPhone(bench, options)
  try {
    return await use(opened)
  } finally {
    await opened.close()
  }
}

/** What the page has asked for so far, with times from the start of the navigation. */
export function readRequests({ page }: Phone) {
  return page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name, startTime, duration }) => ({ url: name, start: startTime, end: startTime + duration })),
  )
}
