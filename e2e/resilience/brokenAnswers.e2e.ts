/*
 * Feeds the line's pages with wrong answers and checks that they settle and recover once good
 * answers return. `PAGES` drives two tests for each page: one opens it on answers of a wholly
 * wrong shape, the other damages a few fields in the polls of a page that is already open. Both
 * end by stopping the rewriting and waiting for content that needs a good answer.
 */
import type { Page } from '@playwright/test'
import { EVENTS, LEAGUES, leaguePathOf, SELECTIONS } from '@backend/line/fixtures'
import { createRandom } from '@backend/line/random'
import type { Backend } from '@backend/startBackend'
import { breakFields, SEED } from '@testing/brokenData'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectSettledPage, pollEvery } from './pageHealth'
import { LINE_REQUESTS, rewriteAnswers } from './rewriteAnswers'

const BROKEN_POLLS = 15
const FIELDS_AT_ONCE = 3

/** A price that no broken answer can have brought. */
async function expectNewPrice(page: Page, backend: Backend) {
  backend.setPrice(SELECTIONS.liveHome, 7.77)
  await expect(page.getByRole('button', { name: `${EVENTS.live.home}, 7.77` }).first()).toBeVisible()
}

async function expectLeagues(page: Page) {
  await expect(page.getByRole('main').getByRole('link', { name: LEAGUES.premier.name }).first()).toBeVisible()
}

/**
 * `first` gives each page another wrong shape: an empty record, null, a text, an empty list or a
 * record with only an id. `polled` picks the requests whose broken turns are counted for that
 * page.
 */
const PAGES = [
  { name: 'home', path: '/', polled: /headline-matches/, first: {}, expectHealed: expectNewPrice },
  { name: 'sports', path: '/bets/soccer', polled: /betline\/sports/, first: null, expectHealed: expectLeagues },
  { name: 'live', path: '/live', polled: /inplay/, first: 'rubbish', expectHealed: expectNewPrice },
  {
    name: 'league',
    path: leaguePathOf(LEAGUES.premier),
    polled: /(events|changes)\/all/,
    first: [],
    expectHealed: expectNewPrice,
  },
  { name: 'event', path: EVENTS.live.path, polled: /betline\/event\//, first: { id: 1 }, expectHealed: expectNewPrice },
]

test.beforeEach(async ({ backend, logIn }) => {
  // Frequent polls let the required number of broken turns pass within the timeout of the test.
  pollEvery(backend, 100)
  await logIn()
})

for (const { name, path, polled, first, expectHealed } of PAGES) {
  test(`the ${name} page opens on answers that are wholly wrong, and heals`, async ({ page, backend }) => {
    // Set before the opening, so that the page never has a good answer to fall back on.
    const stop = rewriteAnswers(backend, LINE_REQUESTS, () => first)
    await openApp(page, path)
    await expectSettledPage(page)

    stop()
    await expectHealed(page, backend)
    await expectSettledPage(page)
    // The page has to heal where it is, without having sent the visitor elsewhere.
    await expect(page).toHaveURL(new RegExp(`#${path}$`))
  })

  test(`the ${name} page outlasts polls with broken fields, and heals`, async ({ page, backend }) => {
    await openApp(page, path)
    await expectSettledPage(page)

    // Each resource has its own numbers, so the order in which the polls come changes nothing.
    const turns = new Map<string, number>()
    let brokenPolls = 0
    const stop = rewriteAnswers(backend, LINE_REQUESTS, (answer, { path: resource }) => {
      // Even turns are broken and odd ones left whole: with one polled resource, the 15th broken
      // answer is turn 28, its 29th poll.
      const turn = turns.get(resource) ?? 0
      turns.set(resource, turn + 1)
      // Two failures in a row would make the poll wait longer and longer.
      if (turn % 2 === 1) return answer
      if (polled.test(resource)) brokenPolls += 1
      // The seed depends only on `SEED` and the turn, so a failing run can be repeated with the
      // same damage.
      return breakFields(answer, createRandom(SEED * 1000 + turn), FIELDS_AT_ONCE)
    })
    await expect.poll(() => brokenPolls, { timeout: 70_000 }).toBeGreaterThanOrEqual(BROKEN_POLLS)

    stop()
    await expectHealed(page, backend)
    await expectSettledPage(page)
  })
}

test('the sports page does not wait for counters that it cannot read', async ({ page, backend }) => {
  // Only the counters are unreadable here; the leagues come from other requests and have to show
  // regardless.
  rewriteAnswers(backend, /betline\/count/, () => ({}))
  await openApp(page, '/bets/soccer')
  await expectLeagues(page)
})
