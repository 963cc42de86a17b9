import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { type BenchPage, PAGES } from '../pages'
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { type Phone, readRequests, withPhone } from '../support/openPhone'
import type { Row } from '../support/table'

const PAGE_BUDGET = 60
/** The app fetches its dialogs and snack bars when the network is idle, or after five seconds. */
const IDLE_LOADS_WAIT = 6000

/** Every script asked for by then, whether or not anything waited for it, in gzipped kB. No phone loads the stand-ins. */
async function weighScripts({ distDir }: Bench, phone: Phone, until = Infinity): Promise<number> {
  const paths = (await readRequests(phone)).filter(({ start }) => start < until).map(({ url }) => new URL(url).pathname)
  const isOnPhone = (path: string) => !path.includes('/installStandIns-')
  const scripts = new Set(
    paths.filter((path) => (path.endsWith('.js') || path.startsWith('/scripts/')) && isOnPhone(path)),
  )
  return [...scripts].reduce((sum, path) => sum + gzipSync(readFileSync(join(distDir, path))).length / 1000, 0)
}

/** Waits for all that the home page loads by itself, which would otherwise be charged to the next page. */
async function settleOnHome(phone: Phone): Promise<void> {
  await phone.page.waitForTimeout(IDLE_LOADS_WAIT)
  await phone.settle()
}

async function openPage(phone: Phone, path: string): Promise<void> {
  await phone.navigate(path)
  await phone.settle()
  const route = await phone.page.evaluate(() => document.querySelector('.layout__content')?.className)
  if (/--(home|.*404)$/.test(route ?? '')) throw new Error(`${path} did not open`)
}

/** Each page has a phone of its own, so none profits from what another has loaded. */
async function measurePage(bench: Bench, { name, path, after, customer, isForCustomers }: BenchPage): Promise<Row> {
  async function visit(phone: Phone) {
    if (isForCustomers || customer) await phone.logIn(customer)
    await phone.showOdds('/#/')
    await settleOnHome(phone)
    if (after) await openPage(phone, after)
    const before = await weighScripts(bench, phone)
    await openPage(phone, path)
    return (await weighScripts(bench, phone)) - before
  }
  const figure = await withPhone(bench, visit, { isSlowed: false })
  return { what: `Script added by ${name}${after ? `, after ${after}` : ''}`, unit: 'kB', figure, budget: PAGE_BUDGET }
}

async function measureStart(bench: Bench): Promise<Row[]> {
  const starts = await repeat(bench.runs, () =>
    withPhone(bench, async (phone) => {
      const oddsAt = await phone.showOdds('/#/')
      await settleOnHome(phone)
      const before = await weighScripts(bench, phone, oddsAt)
      return { before, after: (await weighScripts(bench, phone)) - before }
    }),
  )
  return [
    { what: 'Script before first odds', unit: 'kB', figure: median(starts.map(({ before }) => before)), budget: 245 },
    {
      what: 'Script that follows them (slip, menu, dialogs)',
      unit: 'kB',
      figure: median(starts.map(({ after }) => after)),
    },
  ]
}

export const measureScript: Measurement = async (bench) => {
  const { pages } = bench
  const rows = pages ? [] : await measureStart(bench)
  for (const page of PAGES.filter(({ name }) => pages?.test(name) ?? true)) rows.push(await measurePage(bench, page))
  return rows
}
