/*
 * Compares a customer's start with a guest's, up to the moment when the odds are no longer
 * covered. Each kind first gets an unslowed start whose memory is kept, and every timed start then
 * opens a new phone with that memory.
 */
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { type PhoneMemory, withPhone } from '../support/openPhone'

/** What a phone keeps of an earlier start: the demo customer's, or a guest's. */
function startBefore(bench: Bench, isCustomer: boolean): Promise<PhoneMemory> {
  return withPhone(
    bench,
    async (phone) => {
      if (isCustomer) await phone.logIn()
      await phone.showOdds('/#/')
      await phone.page.evaluate(() => window.probes.uncoveredOdds)
      await phone.settle()
      // Read only after the page has settled, so that what the start stores late is kept too.
      return phone.getMemory()
    },
    { isSlowed: false },
  )
}

function timeStart(bench: Bench, memory: PhoneMemory, isCustomer: boolean): Promise<number> {
  return withPhone(
    bench,
    async (phone) => {
      await phone.showOdds('/#/')
      const time = await phone.page.evaluate(() => window.probes.uncoveredOdds)
      // The time is already taken, so this wait adds nothing to it. It proves that the memory did
      // bring the customer back logged in.
      if (isCustomer) await phone.page.locator('.header-profile').waitFor({ state: 'attached' })
      return time
    },
    { memory },
  )
}

export const measureCustomerStart: Measurement = async (bench) => {
  const memory = { customer: await startBefore(bench, true), guest: await startBefore(bench, false) }
  const samples = await repeat(bench.runs * 3, async () => ({
    customer: await timeStart(bench, memory.customer, true),
    guest: await timeStart(bench, memory.guest, false),
  }))

  return [
    {
      what: "A customer's start to odds without the splash",
      unit: 'ms',
      figure: median(samples.map(({ customer }) => customer)),
      floor: { value: median(samples.map(({ guest }) => guest)), what: "a guest's" },
      budget: 1.3,
    },
  ]
}
