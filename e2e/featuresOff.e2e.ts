/*
 * Turns off the switches of the site's configuration and expects the remaining pages to hold
 * together. The hook before each test reads the configuration from the backend, builds a patch
 * from it and applies it before the app is opened. One test then gathers links from a few pages
 * and the side menu and visits them; the other taps the rows of the profile and its settings. Both
 * judge a page by the same rules: settled, not an error address, and without empty blocks.
 */
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { expectSettledPage } from './resilience/pageHealth'
import { goOn } from './support/goOn'
import { openApp } from './support/openApp'
import { openSideMenu } from './support/sideMenu'
import { expect, test } from './support/test'

/** Without the line, a site of the sports kind has no home page. */
const ESSENTIAL = new Set(['sportlineEnabled'])
/** Rows that act where they stand. */
const IN_PLACE = /^(Theme|Hide balance|PIN|Information|Clear cache|Cancel)/
/** Events, leagues and games: other journeys open them. */
const CATALOGUE = /\/\d+-|\/play\//

type Block = Record<string, unknown>

/**
 * Lists are objects to `typeof` as well; without the last check they would be walked as blocks
 * with the keys 0, 1 and so on.
 */
const isBlock = (value: unknown): value is Block => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Every switch that is on, turned off. */
function turnOff(config: Block): Block {
  // The result holds changes only: { a: true, b: false, c: { d: true, e: 'x' } } becomes { a:
  // false, c: { d: false } }. A block without switches stays as an empty one, and an essential
  // name is left out at any depth.
  const switches = Object.entries(config).flatMap(([name, value]): [string, unknown][] => {
    if (isBlock(value)) return [[name, turnOff(value)]]
    return value === true && !ESSENTIAL.has(name) ? [[name, false]] : []
  })
  return Object.fromEntries(switches)
}

async function switchEverythingOff(page: Page, backend: Backend) {
  const query = 'query getSiteConfig { queries { settings { getSiteConfig { data } } } }'
  const answer = await page.request.post(`${backend.origin}/api-1`, {
    headers: { 'x-app-skin': 'mirk' },
    data: JSON.stringify([{ id: 'config', query }]),
  })
  // The answer is keyed by the `id` sent with the query.
  const { config } = await answer.json()
  backend.patchSiteConfig(turnOff(config.data.queries.settings.getSiteConfig.data))
}

/** Runs in the page: the blocks that show nothing, or nothing but their heading. */
function findEmptyBlocks(): string[] {
  const blocks = [...document.querySelectorAll<HTMLElement>('#app :is(section, ul, ol, [role="group"])')]
  return blocks
    .filter((block) => block.offsetHeight > 0 && !block.querySelector('img, iframe, canvas, input'))
    .filter((block) => {
      // A block without a heading is compared with the empty text, so it is reported when it has
      // no words at all.
      const heading = block.querySelector<HTMLElement>('h1, h2, h3')
      return block.innerText.trim() === (heading?.innerText.trim() ?? '')
    })
    .map((block) => block.outerHTML.slice(0, 200))
}

async function expectSoundPage(page: Page) {
  await expectSettledPage(page)
  await expect(page).not.toHaveURL(/#\/(403|404|503)/)
  await expect.poll(() => page.evaluate(findEmptyBlocks)).toEqual([])
}

/**
 * Cuts only the hash sign: "#/casino" becomes "/casino", the form in which `openApp` takes it.
 * Nothing is waited for here, so links that appear later are missed.
 */
const readLinks = (page: Page) =>
  page.locator('a[href^="#/"]').evaluateAll((links) => links.map((link) => link.getAttribute('href')!.slice(1)))

test.beforeEach(({ page, backend }) => switchEverythingOff(page, backend))

for (const visitor of ['guest', 'customer']) {
  test(`with every feature off, the links of a ${visitor}'s home, casino and menu lead to sound pages`, async ({
    page,
    logIn,
  }) => {
    test.slow()
    if (visitor === 'customer') await logIn()
    const links = new Set<string>()
    for (const address of ['/', '/casino', '/support']) {
      await openApp(page, address)
      await expectSoundPage(page)
      for (const link of await readLinks(page)) links.add(link)
    }
    await openApp(page)
    const menu = await openSideMenu(page)
    for (const tab of await menu.getByRole('tab').all()) {
      await tab.tap()
      for (const link of await readLinks(page)) links.add(link)
    }

    const followed = [...links].filter((link) => !CATALOGUE.test(link))
    // With no links gathered, the loop below would pass without having visited anything.
    expect(followed.length).toBeGreaterThan(15)
    for (const link of followed) {
      await test.step(link, async () => {
        await openApp(page, link)
        await expectSoundPage(page)
      })
    }
  })
}

test('with every feature off, each row of the profile and of its settings leads to a sound page', async ({
  page,
  logIn,
}) => {
  test.slow()
  await logIn()
  await openApp(page, '/403')
  for (const address of ['/profile', '/profile/settings']) {
    await goOn(page, address)
    await expectSoundPage(page)
    const rows = page.getByRole('main').locator('.list-row[role="button"]').filter({ visible: true })
    const names = await rows.allInnerTexts()
    expect(names).not.toEqual([])
    for (const [index, name] of names.entries()) {
      // Skipped rows keep their place in `names`, so `index` still fits the full list of rows on
      // the page.
      if (IN_PLACE.test(name)) continue
      await test.step(name, async () => {
        // The row before has led away, so each one starts again from the list.
        await goOn(page, address)
        await rows.nth(index).tap()
        // The end of the address is pinned, so going from "/profile" to "/profile/settings" counts
        // as having left.
        await expect(page).not.toHaveURL(new RegExp(`#${address}$`))
        await expectSoundPage(page)
      })
    }
  }
})
