/*
 * Opens the screens that query the server with damaged results and then with good ones. Screens
 * that do not disturb each other are grouped to share one run of the app. For each kind of damage
 * a group starts the app anew and goes through its screens in turn. `visit` puts the damage in
 * place, waits until each expected operation has been answered and the page rests, and leaves the
 * damage active until the caller has checked the screen.
 */
import type { Page } from '@playwright/test'
import { isArray, isRecord } from '@/kernel/guards/guards'
import { createRandom } from '@backend/line/random'
import type { Backend } from '@backend/startBackend'
import { breakFields, SEED } from '@testing/brokenData'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectSettledPage } from './pageHealth'
import { QUERIED_SCREENS, type QueriedScreen } from './queriedScreens'
import { rewriteResults } from './rewriteResults'

/**
 * The environment can ask for more rounds. A value that is not a number gives an empty array
 * below, and so no rounds of broken fields.
 */
const ROUNDS = Number(process.env.ROUNDS ?? 2)
const FIELDS_AT_ONCE = 4

type Damage = (result: unknown) => unknown

/** Every list and record that the result holds, or the result itself when it is a list, becomes `value`. */
function withMembers(value: unknown): Damage {
  return (result) => {
    if (!isRecord(result)) return value
    // Plain values stay, so with 7 a result `{ a: 1, b: [2], c: {} }` becomes `{ a: 1, b: 7, c: 7
    // }`.
    const entries = Object.entries(result).map(([key, held]) => [key, isRecord(held) || isArray(held) ? value : held])
    return Object.fromEntries(entries)
  }
}

/**
 * The keys are also used in the test: under these kinds a screen must not claim that there is
 * nothing to show.
 */
const UNREADABLE: Record<string, Damage> = {
  'no result': () => undefined,
  'numbers for members': withMembers(7),
  'lists of nothing': withMembers([null]),
}

const textOf = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).first()

const SCREENS_AT_ONCE = 4

/** Groups that one run of the app can go through: for the same customer, and asking nothing that another has asked. */
function shareStarts(screens: readonly QueriedScreen[]): QueriedScreen[][] {
  const groups: QueriedScreen[][] = []
  for (const screen of screens) {
    // A screen that needs its own start is never joined by another, and the `needsStart` check
    // below keeps it from joining a group itself.
    const goesWith = (other: QueriedScreen) =>
      !other.needsStart &&
      other.customer === screen.customer &&
      other.path !== screen.path &&
      !other.operations.some((operation) => screen.operations.includes(operation))
    const hasRoom = (group: QueriedScreen[]) => group.length < SCREENS_AT_ONCE && group.every(goesWith)
    // The first group with room is taken, so five screens that all go together become a group of
    // four and one of one.
    const group = screen.needsStart ? undefined : groups.find(hasRoom)
    if (group) group.push(screen)
    else groups.push([screen])
  }
  return groups
}

/** Ends once the page has had each of the screen's answers, and has come to rest. */
async function visit(
  page: Page,
  backend: Backend,
  { path, operations, open }: QueriedScreen,
  { damage, isStart }: { damage: Damage; isStart: boolean },
) {
  const answered = new Set<string>()
  // Leaves the running app before the rewriting begins, so that its last requests are not counted
  // as answers to this screen.
  if (isStart) await page.goto('about:blank')
  const stop = rewriteResults(backend, operations, (result, operation) => {
    answered.add(operation)
    return damage(result)
  })
  // A path given as a function is worked out only now, after the screen's `prepare` has changed
  // the backend.
  const address = typeof path === 'string' ? path : path(backend)
  if (isStart) await openApp(page, address)
  else await goOn(page, address)
  await open?.(page)
  // Without this wait a screen could be judged before the damaged answer had reached it.
  await expect.poll(() => [...answered].sort()).toEqual([...operations].sort())
  await expectSettledPage(page)
  // A slip stored by this visit must not carry over into the next start.
  await page.evaluate(() => localStorage.removeItem('slip_snapshot'))
  return stop
}

/**
 * The same round gives the same damage in each run. A missing result is passed on as null.
 */
const breakSome =
  (round: number): Damage =>
  (result) =>
    breakFields(result ?? null, createRandom(SEED * 1000 + round), FIELDS_AT_ONCE)

/**
 * The good answers come last, as the loop follows the order of the keys.
 */
const DAMAGES: Record<string, Damage> = {
  ...UNREADABLE,
  ...Object.fromEntries(
    Array.from({ length: ROUNDS }, (_none, round) => [`broken fields, round ${round}`, breakSome(round)]),
  ),
  'good answers': (result) => result,
}

for (const screens of shareStarts(QUERIED_SCREENS)) {
  const names = screens.map(({ name }) => name).join(', ')

  test(`${names}: broken answers neither keep a screen waiting nor read as empty, and good ones show`, async ({
    page,
    backend,
    logIn,
    allowProblems,
  }) => {
    // A field that no screen relies on is not checked, and only a development build remarks on its type.
    allowProblems(/Invalid prop: type check failed/)
    // A group has at least one screen, and `goesWith` has made the customer the same for all, so
    // the first one speaks for the group.
    const [{ customer }] = screens as [QueriedScreen]
    if (customer !== null) await logIn(customer)
    for (const { prepare } of screens) await prepare?.(backend)

    for (const [kind, damage] of Object.entries(DAMAGES)) {
      for (const screen of screens) {
        const { name, shows, empty, isDecoration } = screen
        await test.step(`${name}, ${kind}`, async () => {
          // Only the first screen starts the app; the others are reached from within it, as a
          // visitor would.
          const stop = await visit(page, backend, screen, { damage, isStart: screen === screens[0] })
          if (empty && kind in UNREADABLE) await expect(textOf(page, empty)).toBeHidden()
          // A decoration does not depend on the answers that are damaged, so its text has to show
          // under each kind.
          if (isDecoration || kind === 'good answers') await expect(textOf(page, shows)).toBeVisible()
          // Stopped before the next screen, which puts its own rewriting in place.
          stop()
        })
      }
    }
  })
}
