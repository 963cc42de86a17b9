import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { type Phone, withPhone } from '../support/openPhone'

/** Logs the demo customer in, on a phone that has the mark of their last run. */
async function logInAgain(phone: Phone): Promise<void> {
  await phone.logIn()
  await phone.page.addInitScript(() => localStorage.setItem('userLoginKey', '1'))
}

function timeStart(bench: Bench, isCustomer: boolean): Promise<number> {
  return withPhone(bench, async (phone) => {
    if (isCustomer) await logInAgain(phone)
    await phone.showOdds('/#/')
    const time = await phone.page.evaluate(() => window.probes.uncoveredOdds)
    if (isCustomer) await phone.page.locator('.header-profile').waitFor({ state: 'attached' })
    return time
  })
}

export const measureCustomerStart: Measurement = async (bench) => {
  // The back end learns the query documents on the first start; a real one has known them for long.
  await timeStart({ ...bench, slowdown: 1 }, true)
  await timeStart({ ...bench, slowdown: 1 }, false)

  const samples = await repeat(bench.runs * 3, async () => ({
    customer: await timeStart(bench, true),
    guest: await timeStart(bench, false),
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
