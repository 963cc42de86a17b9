import type { Page } from '@playwright/test'
import { isArray, isRecord } from '@/kernel/guards/guards'
import { createRandom } from '@backend/line/random'
import type { Backend } from '@backend/startBackend'
import { breakFields, SEED } from '@testing/brokenData'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectSettledPage } from './pageHealth'
import { QUERIED_SCREENS, type QueriedScreen } from './queriedScreens'
import { rewriteResults } from './rewriteResults'

const ROUNDS = Number(process.env.ROUNDS ?? 2)
const FIELDS_AT_ONCE = 4

type Damage = (result: unknown) => unknown

/** Every list and record that the result holds, or the result itself when it is a list, becomes `value`. */
function withMembers(value: unknown): Damage {
  return (result) => {
    if (!isRecord(result)) return value
    const entries = Object.entries(result).map(([key, held]) => [key, isRecord(held) || isArray(held) ? value : held])
    return Object.fromEntries(entries)
  }
}

const UNREADABLE: Record<string, Damage> = {
  'no result': () => undefined,
  'numbers for members': withMembers(7),
  'lists of nothing': withMembers([null]),
}

const textOf = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).first()

/** A fresh start. It ends once the page has had each of the screen's answers, and has come to rest. */
async function visit(page: Page, backend: Backend, { path, operations, open }: QueriedScreen, damage: Damage) {
  const answered = new Set<string>()
  await page.goto('about:blank')
  const stop = rewriteResults(backend, operations, (result, operation) => {
    answered.add(operation)
    return damage(result)
  })
  await openApp(page, typeof path === 'string' ? path : path(backend))
  await open?.(page)
  await expect.poll(() => [...answered].sort()).toEqual([...operations].sort())
  await expectSettledPage(page)
  await page.evaluate(() => localStorage.removeItem('slip_snapshot'))
  return stop
}

for (const screen of QUERIED_SCREENS) {
  const { name, shows, empty, isDecoration, customer, prepare } = screen

  // One page for all visits: a first start in a new page costs as much as two later ones.
  test(`${name}: broken answers neither keep it waiting nor read as empty, and good ones show`, async ({
    page,
    backend,
    logIn,
    allowProblems,
  }) => {
    // A field that no screen relies on is not checked, and only a development build remarks on its type.
    allowProblems(/Invalid prop: type check failed/)
    if (customer !== null) await logIn(customer)
    await prepare?.(backend)

    for (const [kind, damage] of Object.entries(UNREADABLE)) {
      await test.step(kind, async () => {
        const stop = await visit(page, backend, screen, damage)
        if (empty) await expect(textOf(page, empty)).toBeHidden()
        if (isDecoration) await expect(textOf(page, shows)).toBeVisible()
        stop()
      })
    }

    for (let round = 0; round < ROUNDS; round++) {
      await test.step(`broken fields, round ${round}`, async () => {
        const damage: Damage = (result) =>
          breakFields(result ?? null, createRandom(SEED * 1000 + round), FIELDS_AT_ONCE)
        const stop = await visit(page, backend, screen, damage)
        if (isDecoration) await expect(textOf(page, shows)).toBeVisible()
        stop()
      })
    }

    await test.step('good answers', async () => {
      await visit(page, backend, screen, (result) => result)
      await expect(textOf(page, shows)).toBeVisible()
    })
  })
}
