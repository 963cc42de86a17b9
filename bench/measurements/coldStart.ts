import type { Plan, PlannedRequest } from '../bare-page/plan'
import { type Measurement, median, repeat } from '../support/bench'
import { type Phone, readRequests, withPhone } from '../support/openPhone'

/** Starts the app, and sorts its API requests up to the top events into the steps in which they went out. */
async function recordPlan(phone: Phone): Promise<Plan> {
  const sent: PlannedRequest[] = []
  phone.page.on('request', (request) => {
    sent.push({ url: request.url(), method: request.method(), headers: request.headers(), body: request.postData() })
  })
  await phone.showOdds('/#/')
  await phone.settle()

  const steps: PlannedRequest[][] = []
  let stepEnd = 0
  for (const { url, start, end } of await readRequests(phone)) {
    if (!new URL(url).pathname.startsWith('/api-')) continue
    if (start >= stepEnd) steps.push([])
    stepEnd = Math.max(stepEnd, end)
    const index = sent.findIndex((request) => request.url === url)
    steps.at(-1)?.push(...sent.splice(index, 1))
    if (url.includes('/headline-matches')) return { steps, eventCount: await phone.page.locator('.event-row').count() }
  }
  throw new Error('The home page did not ask for the top events')
}

export const measureColdStart: Measurement = async (bench) => {
  // The back end learns the query documents on the first start; a real one has known them for long.
  await withPhone(bench, (phone) => phone.showOdds('/#/'), { isSlowed: false })
  const plan = await withPhone(bench, recordPlan, { isSlowed: false })

  // Starts differ widely from one to the next.
  const samples = await repeat(bench.runs * 3, async () => ({
    app: await withPhone(bench, (phone) => phone.showOdds('/#/')),
    bare: await withPhone(bench, async (phone) => {
      await phone.page.addInitScript((recorded) => void (window.plan = recorded), plan)
      return phone.showOdds('/__pages/bare/')
    }),
  }))

  return [
    {
      what: 'Cold start to first odds',
      unit: 'ms',
      figure: median(samples.map(({ app }) => app)),
      floor: { value: median(samples.map(({ bare }) => bare)), what: `bare page, ${plan.steps.length} round trips` },
      budget: 2.5,
    },
  ]
}
