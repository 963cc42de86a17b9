import type { Browser } from '@playwright/test'
import { median, repeat } from './bench'

/** How long the phone that the budgets are made for takes for one sample, in ms. */
const PHONE_TIME = 196
const SAMPLES = 20
/** So many processors are busy while a page starts: its own, the browser's other threads, and the back end. */
const BUSY_PROCESSORS = 3

/** What a page mostly does as it starts: it reads fresh code, runs it once, builds elements and lays them out. */
function timeSample(seed: number): number {
  const startedAt = performance.now()
  const functions = Array.from({ length: 1000 }, (_, index) => {
    const name = `sample${seed}_${index}`
    return `function ${name}(items) {
      const all = { name: '${name}', items }
      return all.items.map((each) => each + ${index}).concat(all.name).join(' ')
    }
    document.body.append(Object.assign(document.createElement('p'), { textContent: ${name}([${seed}, ${index}]) }))`
  })
  document.body.append(Object.assign(document.createElement('script'), { textContent: functions.join('\n') }))
  document.body.getBoundingClientRect()
  document.body.replaceChildren()
  return performance.now() - startedAt
}

/** How many times this machine must be slowed to be the same phone as every other. */
export async function findSlowdown(browser: Browser): Promise<number> {
  const pages = await Promise.all(Array.from({ length: BUSY_PROCESSORS }, () => browser.newPage()))
  const times = await repeat(SAMPLES, (seed) => Promise.all(pages.map((page) => page.evaluate(timeSample, seed))))
  await Promise.all(pages.map((page) => page.close()))
  const slowdown = PHONE_TIME / median(times.flat())
  if (slowdown < 1) console.error('This machine is busy, and slower than the phone: all times will be too long.')
  return Math.max(1, slowdown)
}
