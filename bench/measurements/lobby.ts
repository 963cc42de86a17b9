import { expect } from '@playwright/test'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { type Bench, type Measurement, median, repeat } from '../support/bench'
import { type Phone, withPhone } from '../support/openPhone'
import { sumShifts } from './layoutShift'
import { timeNextTap } from './tap'

/** Larger than the usual page, or the way to the last of 5,000 games would take minutes. */
const PAGE_SIZE = 250

async function openLobby({ page, settle }: Phone, path: string): Promise<void> {
  await page.goto(`/#${path}`)
  await page.getByRole('main').getByRole('heading', { level: 2 }).first().waitFor()
  await settle()
}

/** Scrolls until no further page comes. */
async function scrollToEnd({ page, settle }: Phone): Promise<void> {
  const getHeight = () => page.evaluate(() => document.documentElement.scrollHeight)
  for (let height = 0; height !== (await getHeight());) {
    height = await getHeight()
    await page.evaluate((top) => scrollTo(0, top), height)
    await settle()
  }
}

function countElements(bench: Bench, size: number): Promise<number> {
  bench.backend.setGameCount(size)
  async function count(phone: Phone) {
    await openLobby(phone, '/casino')
    await scrollToEnd(phone)
    return phone.page.locator('#app *').count()
  }
  return withPhone(bench, count, { isSlowed: false })
}

/** Opens a game whose heart marks it in every list that has been loaded. Each call of the result times one tap. */
async function openHeart(phone: Phone, slowdown: number): Promise<() => Promise<number>> {
  const { page, devtools, settle } = phone
  await phone.logIn()
  await openLobby(phone, '/casino')
  await scrollToEnd(phone)
  await phone.navigate(gamePathOf(GAMES.slot))
  const heart = await page.getByRole('button', { name: /favourite/i, pressed: false }).elementHandle()
  await settle()
  if (!heart) throw new Error('The game has no heart')
  // Only now, or the way through 5,000 games would take minutes.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })

  return async () => {
    await page.bringToFront()
    await heart.evaluate(timeNextTap)
    await heart.tap()
    const time = await (await page.waitForFunction(() => window.tapTime)).jsonValue()
    await settle()
    await heart.tap()
    await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false')
    await settle()
    return time ?? NaN
  }
}

/** Taps with few and with many games in turn: a tap is so short that whatever else the machine does would decide. */
async function timeHearts(bench: Bench): Promise<{ few: number; many: number }> {
  const openWith = (size: number, use: (tap: () => Promise<number>) => Promise<void>) => {
    bench.backend.setGameCount(size)
    return withPhone(bench, async (phone) => use(await openHeart(phone, bench.slowdown)), { isSlowed: false })
  }
  const samples: { few: number; many: number }[] = []
  await openWith(50, (tapFew) =>
    openWith(5000, async (tapMany) => {
      for (const tap of [tapFew, tapMany]) await tap()
      samples.push(...(await repeat(bench.runs * 10, async () => ({ few: await tapFew(), many: await tapMany() }))))
    }),
  )
  return { few: median(samples.map(({ few }) => few)), many: median(samples.map(({ many }) => many)) }
}

function measureShift(bench: Bench): Promise<number> {
  return withPhone(bench, async (phone) => {
    await openLobby(phone, '/casino')
    return phone.page.evaluate(sumShifts)
  })
}

export const measureLobby: Measurement = async (bench) => {
  const shift = median(await repeat(bench.runs, () => measureShift(bench)))
  bench.backend.setGamesPageSize(PAGE_SIZE)
  const hearts = await timeHearts(bench)
  return [
    { what: 'Layout shift, casino lobby', unit: '', figure: shift, budget: 0.05 },
    {
      what: 'Elements, after scrolling 5,000 games',
      unit: '',
      floor: { value: await countElements(bench, 500), what: '500 games' },
      figure: await countElements(bench, 5000),
      budget: 1.1,
    },
    {
      what: 'Tap on a heart, 5,000 games',
      unit: 'ms',
      floor: { value: hearts.few, what: '50 games' },
      figure: hearts.many,
      budget: 1.5,
    },
  ]
}
