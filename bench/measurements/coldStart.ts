/*
 * Times the app's start up to the first odds, at two latencies, against a bare page that makes two
 * of the same requests. An unslowed phone first records those requests and the memory that a start
 * leaves behind. The timed rounds then use both: the memory for later starts, the plan for the
 * bare page.
 */
import type { Plan, PlannedRequest } from '../bare-page/plan'
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { type Phone, type PhoneMemory, withPhone } from '../support/openPhone'
import type { Row } from '../support/table'

const BUDGETS = [
  { latency: 100, budget: 2.7 },
  { latency: 400, budget: 1.6 },
]

/** Starts the app for the first time on a phone, and picks what the bare page will ask for too. */
async function recordPlan(phone: Phone): Promise<{ plan: Plan; memory: PhoneMemory }> {
  const sent: PlannedRequest[] = []
  // Listens before the app opens, or the earliest requests would be missed.
  phone.page.on('request', (request) => {
    sent.push({ url: request.url(), method: request.method(), headers: request.headers(), body: request.postData() })
  })
  await phone.showOdds('/#/')
  const eventCount = await phone.page.locator('.event-row').count()
  await phone.settle()

  const find = (text: string) => {
    // Takes the first match in order of sending, and fails loudly when the app no longer sends
    // such a request, since the bare page would then have nothing to repeat.
    const request = sent.find(({ url }) => url.includes(text))
    if (!request) throw new Error(`The home page did not send ${text}`)
    return request
  }
  const plan: Plan = { requests: [find('getSiteConfig'), find('/headline-matches')], eventCount }
  return { plan, memory: await phone.getMemory() }
}

async function timeStarts(bench: Bench, latency: number, plan: Plan, memory: PhoneMemory) {
  // Starts differ widely from one to the next.
  const samples = await repeat(bench.runs * 3, async () => ({
    first: await withPhone(bench, (phone) => phone.showOdds('/#/'), { latency }),
    later: await withPhone(bench, (phone) => phone.showOdds('/#/'), { latency, memory }),
    bare: await withPhone(
      bench,
      async (phone) => {
        // Has to be registered before the page opens, so that `window.plan` is there when the bare
        // page's own scripts run.
        await phone.page.addInitScript((recorded) => void (window.plan = recorded), plan)
        return phone.showOdds('/__pages/bare/')
      },
      { latency },
    ),
  }))
  const medianOf = (kind: 'first' | 'later' | 'bare') => median(samples.map((sample) => sample[kind]))
  return { first: medianOf('first'), later: medianOf('later'), bare: medianOf('bare') }
}

export const measureColdStart: Measurement = async (bench) => {
  // The back end learns the query documents on the first start; a real one has known them for long.
  await withPhone(bench, (phone) => phone.showOdds('/#/'), { isSlowed: false })
  const { plan, memory } = await withPhone(bench, recordPlan, { isSlowed: false })

  const rows: Row[] = []
  for (const { latency, budget } of BUDGETS) {
    const { first, later, bare } = await timeStarts(bench, latency, plan, memory)
    const floor = { value: bare, what: 'bare page, 2 requests' }
    // Only the later start, with memory, has a budget; the start on a new phone is reported for
    // comparison.
    rows.push(
      { what: `Cold start to first odds, ${latency} ms of latency`, unit: 'ms', figure: later, floor, budget },
      { what: `The same on a new phone, ${latency} ms`, unit: 'ms', figure: first, floor },
    )
  }
  return rows
}
