/*
 * Puts text that would run or create elements if taken for markup into names, messages, file
 * names, addresses and links, and checks that it stays text. `replaceInAnswers` and the backend's
 * own setters bring it into the server's answers, while the tests type it or put it in an address
 * themselves. The `breaches` fixture watches each test and fails it if anything was reported by
 * the end. Tests that expect reports compare them first and then empty the same array.
 */
import type { Locator, Page } from '@playwright/test'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { EVENTS, LEAGUES, leaguePathOf, SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { news } from '@testing/notifications/sampleNotifications'
import { chatWindow } from '../help/chatWindow'
import { OUTSIDE_LINK, pointBannerOutside } from '../home/outsideBanner'
import { attach, VERIFICATION } from '../profile/profilePages'
import { slipSheet } from '../slip/slipSheet'
import { goOn } from '../support/goOn'
import { createLaunchLink, createLoggingBrowser, listOpenedAddresses } from '../support/linkPlugins'
import { openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { test as base, expect } from '../support/test'
import { expectSettledPage } from './pageHealth'
import { LINE_REQUESTS, QUERY_REQUESTS, rewriteAnswers } from './rewriteAnswers'
import { HOSTILE, SCRIPT_ADDRESS, watchForBreaches } from './watchForBreaches'

/**
 * `auto` makes the watch run in tests that do not ask for `breaches` too.
 */
const test = base.extend<{ breaches: string[] }>({
  breaches: [
    async ({ context, page }, use) => {
      // The watch is set on the context before the test gets the page, so it covers the first
      // document as well.
      const breaches = await watchForBreaches(context)
      await use(breaches)
      // A round trip, so that the page's last reports are in.
      await page.evaluate(() => new Promise(requestAnimationFrame))
      // This is the array that the tests receive. They have to empty it with `length = 0`, because
      // a new array would not be seen here.
      expect(breaches).toEqual([])
    },
    { auto: true },
  ],
})

const { live } = EVENTS
const NAMES = {
  team: live.home,
  league: live.league.name,
  region: live.league.region,
  market: 'Match result',
  stage: 'Play-off',
}
/**
 * The real name stays in front, so searches and title lookups by the plain name still find the
 * altered one.
 */
const hostile = (name: string) => `${name} ${HOSTILE}`
const TEAM = hostile(NAMES.team)
const LEAGUE = hostile(NAMES.league)
const REGION = hostile(NAMES.region)
const MARKET = hostile(NAMES.market)
const IN_ADDRESS = encodeURIComponent(HOSTILE)

const main = (page: Page) => page.getByRole('main')
/**
 * Dialogs can lie over one another; the last in the document is taken.
 */
const dialog = (page: Page) => page.getByRole('alertdialog').or(page.getByRole('dialog')).last()

/** Every match in a text of the server's answers is replaced. */
function replaceInAnswers(backend: Backend, pattern: RegExp, replace: (found: string) => string) {
  // The reviver visits each value at any depth, and changes strings only, never keys. The result
  // is a copy, so the answer passed in stays as it was.
  const rewrite = (answer: unknown): unknown =>
    JSON.parse(JSON.stringify(answer), (_, value: unknown) =>
      typeof value === 'string' ? value.replace(pattern, replace) : value,
    )
  for (const paths of [LINE_REQUESTS, QUERY_REQUESTS]) rewriteAnswers(backend, paths, rewrite)
}

/**
 * The pattern finds a name inside a longer text too, and `g` covers repeats, so a title made of
 * two teams changes only where the name stands.
 */
const poisonNames = (backend: Backend) =>
  replaceInAnswers(backend, new RegExp(Object.values(NAMES).join('|'), 'g'), hostile)

/** Each text is on the screen, letter for letter. */
async function expectShown(scope: Locator, ...texts: string[]) {
  for (const text of texts) await expect(scope.getByText(text).filter({ visible: true }).first()).toBeVisible()
}

// Without this proof an empty list of breaches in the other tests could also mean that the watch
// sees nothing.
test('the watch sees each script and element when the text is taken for markup', async ({ page, breaches }) => {
  await page.route('**/unsafe', (route) => route.fulfill({ contentType: 'text/html', body: `<p>${HOSTILE}` }))
  await page.goto('/unsafe')
  // The script address is reported only when the link is followed, hence the tap.
  await page.getByRole('link').tap()

  await expect
    .poll(() => [...breaches].sort())
    .toEqual(['address', 'element a', 'element img', 'element script', 'element svg', 'img', 'script', 'svg'])
  // These breaches were wanted; the fixture's own check afterwards expects none.
  breaches.length = 0
})

test.describe('names of the line', () => {
  test('are text in the lists and the search, which also holds what was typed', async ({ page, backend }) => {
    poisonNames(backend)
    // The app starts on a page without these names, and each list is then reached from within the
    // running app.
    await openApp(page, '/403')
    for (const [path, ...names] of [
      ['/', TEAM, LEAGUE],
      ['/live', TEAM, LEAGUE, REGION],
      ['/bets/soccer', LEAGUE, REGION],
      [leaguePathOf(LEAGUES.premier), TEAM, LEAGUE],
    ] as const) {
      await goOn(page, path)
      await expectShown(page.locator('#app'), ...names)
    }

    await goOn(page, '/search')
    const field = page.getByRole('textbox', { name: 'Search events' })
    await field.fill('Harbour')
    // Highlighting splits a name into several elements around the typed part, yet the whole has to
    // read letter for letter.
    const found = page.getByRole('listitem').filter({ has: page.locator('.highlight') })
    await expectShown(found, TEAM, LEAGUE, REGION)

    // Besides markup it ends in an unclosed group and bracket, which would throw if the search
    // built a regular expression from it unescaped.
    const typed = `<img data-hostile src=x onerror=reportBreach('img')> (.*[\\`
    await field.fill(typed)
    await expect(page.getByText('No results.')).toBeVisible()
    await expect(field).toHaveValue(typed)
  })

  test('are text on the event page, in its title, its structured data and its statistics', async ({
    page,
    backend,
  }) => {
    const name = `${TEAM} - ${live.away}`
    poisonNames(backend)
    await openApp(page, live.path)

    await expectShown(page.locator('#app'), TEAM, LEAGUE, MARKET)
    await expect(page).toHaveTitle(`${name}: odds | Mirk`)
    await expect(page.locator('meta[property="og:title"]')).toHaveAttribute('content', name)
    const data = await page.locator('script[type="application/ld+json"]').textContent()
    // The whole object is compared after parsing, so the name can have broken out of neither its
    // JSON string nor the script element.
    expect(JSON.parse(data ?? '')).toEqual({
      '@context': 'https://schema.org',
      '@type': 'SportsEvent',
      name,
      startDate: expect.any(String),
      sport: 'Football',
    })

    await goOn(page, EVENTS.prematch.path)
    await page.getByRole('tab', { name: 'Statistics' }).tap()
    await page.getByRole('button', { name: 'Full table' }).tap()
    // The title is matched by a part, so the plain stage name finds the altered one. The tooltip
    // then has to show the full text.
    await page.getByTitle(NAMES.stage).first().tap()
    await expect(page.getByRole('tooltip')).toHaveText(hostile(NAMES.stage))
  })

  test('are text from the slip to the history', async ({ page, backend, logIn }) => {
    const slip = slipSheet(page)
    poisonNames(backend)
    await logIn()
    await slip.openLivePage()
    // The names come through the button on the live page here, so the slip receives the altered
    // team and not the fixture's.
    await page.getByRole('button', { name: `${TEAM}, 1.42` }).tap()
    await expectShown(slip.rows, TEAM, MARKET)

    await slip.type('5')
    await slip.placeButton.tap()
    await expect(slip.sheet.getByRole('heading', { name: 'Bet accepted' })).toBeVisible()

    await slip.button('My bets').tap()
    await expect(slip.myBetsTab).toHaveAttribute('aria-selected', 'true')
    // The same names are checked again, since the placed bet reaches this tab from the server and
    // not from the slip.
    await expectShown(slip.rows, TEAM, MARKET)

    await slip.sheet.getByRole('link', { name: 'Go to history' }).tap()
    await expect(page).toHaveURL(/customer\/history/)
    await main(page).getByRole('listitem').getByText(TEAM).first().tap()
    await expect(page.getByRole('heading', { name: 'Bet details' })).toBeVisible()
    await expectShown(page.locator('#app'), TEAM, MARKET)
  })
})

const OFFERS = {
  game: GAMES.tournament.name,
  provider: 'Lantern Games',
  promotion: 'Kick-off bonus',
  nickname: 'Player 001',
  customer: 'Ada Lindqvist',
}

test('names of games, providers, promotions, players and the customer are text', async ({ page, backend, logIn }) => {
  // The names are taken by position, so this list has to follow the order of the keys in `OFFERS`.
  const [game = '', provider = '', promotion = '', nickname = '', customer = ''] = Object.values(OFFERS).map(hostile)
  // Not inside a longer text, which may be the operator's own HTML.
  replaceInAnswers(backend, new RegExp(`^(${Object.values(OFFERS).join('|')})$`), hostile)
  await logIn()
  await openApp(page, '/casino/search')
  await page.getByRole('textbox').fill(GAMES.tournament.name)
  // Each page below shows only some of the five names, so each is checked where it appears.
  await expectShown(main(page), game, provider)
  await openApp(page, gamePathOf(GAMES.tournament))
  await expectShown(page.locator('#app'), game, provider)
  await openApp(page, '/promo')
  await expectShown(main(page), promotion)
  await openApp(page, '/promo/sport/kick-off-bonus')
  await expectShown(page.locator('#app'), promotion)
  await openApp(page, '/profile/achievements/share')
  await expectShown(main(page), nickname)
  await openApp(page, '/live')
  await expectShown(await openSideMenu(page), customer)
  await openApp(page, '/profile')
  await expect(page.getByRole('heading', { name: customer })).toBeVisible()
})

test('a notification is text in the list, and keeps nothing that could run in its own page', async ({
  page,
  backend,
  logIn,
  breaches,
}) => {
  // One notification and one message from the operator, which makes the two entries counted in the
  // list.
  backend.notify(news(HOSTILE))
  const id = backend.sendOperatorMessage({ title: HOSTILE, message: HOSTILE })
  await logIn()
  await openApp(page, '/notifications')
  await expect(main(page).getByText(HOSTILE)).toHaveCount(2)
  // The list has to be free of breaches at this point, because the page opened next is allowed
  // some elements.
  expect(breaches).toEqual([])

  await openApp(page, `/notifications/operator/${id}`)
  await main(page).getByText('link', { exact: true }).tap()
  // The message's own page may keep the link, image and drawing as elements. Neither "script" nor
  // "address" is among the reports, so nothing ran, even after the tap on the link.
  await expect.poll(() => [...new Set(breaches)].sort()).toEqual(['element a', 'element img', 'element svg'])
  breaches.length = 0
})

test('names of files and messages in the chat are text', async ({ page, backend, logIn }) => {
  // Both kinds of quotes are in the name, so it would also end an attribute that it was pasted
  // into.
  const file = `<img data-hostile src=x onerror=reportBreach('file')>"'.pdf`
  await logIn()
  await openApp(page, VERIFICATION)
  await attach(page, file)
  await expect(main(page).getByRole('group', { name: file })).toBeVisible()
  await page.getByRole('button', { name: 'Send documents' }).tap()
  // Checked again after sending, when the file appears in a list of its own.
  await expect(main(page).getByRole('listitem').filter({ hasText: file })).toContainText('Sent')

  const chat = chatWindow(page)
  await chat.open()
  await chat.start(HOSTILE)
  backend.sayInChat(HOSTILE)
  // One copy is the customer's message and one the reply, and both have to be text.
  await expect(chat.log.getByText("onerror=reportBreach('img')")).toHaveCount(2)
  // A tap would follow the address if the word had become a link; the fixture then finds the
  // breach.
  for (const link of await chat.log.getByText('link', { exact: true }).all()) await link.tap()
})

test.describe("the server's error message", () => {
  test('is text under a field and in the slip', async ({ page, backend, loginPage }) => {
    const refusal = { errorCode: 'LOGIN_BY_EMAIL_FAILED', message: HOSTILE }
    // The fault covers one login only, so the second submit goes through and the form disappears.
    backend.addFault({ operation: 'doLogin', error: refusal, times: 1 })
    await loginPage.open()
    await loginPage.submit()
    await expectShown(loginPage.root, HOSTILE)
    await loginPage.submit()
    await expect(loginPage.root).toHaveCount(0)

    const slip = slipSheet(page)
    // The rejection takes effect when the bet is placed, and brings the message into the slip.
    backend.rejectSelection(SELECTIONS.liveHome, { errorMessage: HOSTILE })
    await slip.openLivePage()
    await slip.fill(live.home)
    await slip.type('5')
    await slip.placeButton.tap()
    await expectShown(slip.sheet, HOSTILE)
  })

  // The server formats these messages, so their harmless markup stays.
  test('keeps nothing in a dialog that could run', async ({ page, backend, logIn, breaches }) => {
    // The bold text is to stay, while the form and the style are to be removed: neither is among
    // the elements reported below.
    const message = `<b>Refused</b><form data-hostile></form><style data-hostile></style>${HOSTILE}`
    backend.addFault({ operation: 'getCustomerHistoryList', error: { errorCode: 'BUSY', message } })
    await logIn()
    await openApp(page, '/customer/history')

    await expect(dialog(page).locator('b')).toHaveText('Refused')
    // Template expressions have to stay as written. An evaluated one would read 49, or a
    // translation in place of its key.
    await expect(dialog(page)).toContainText("{{7*7}} ${7*7} <%= 7*7 %> {{$t('TOVU_ALL')}}")
    // The elements that remain have lost their handlers, and the link its address, so the tap
    // below leads nowhere.
    await expect(dialog(page).locator('[onerror], [onload], [onfocus], a[href]')).toHaveCount(0)
    await dialog(page).getByText('link', { exact: true }).tap()
    await expect.poll(() => [...new Set(breaches)].sort()).toEqual(['element a', 'element img', 'element svg'])
    breaches.length = 0
  })
})

test.describe('addresses', () => {
  // The first seven parameters carry the text itself. The last two name a place to go to, so they
  // carry a script address.
  const QUERY = ['filter', 'activeOrderFilter', 'bcode', 'utm_source', 'locale', 'style', 'campaignId']
    .map((name) => `${name}=${IN_ADDRESS}`)
    .concat(['redirect', 'returnUrl'].map((name) => `${name}=${encodeURIComponent(SCRIPT_ADDRESS)}`))
    .join('&')

  // Each `*` is replaced by the encoded text, and the pages are split by whether the visitor has
  // to be logged in.
  const PATHS = {
    guest: ['/live/*', '/bets/*/*/*/1001-*', '/terms/*', '/rules/*/*', '/pwdreset/*/*', '/registration'],
    customer: ['/bets/*', '/virtual-sport/*', '/betslip/*', '/customer/history', '/customer/history/transaction/*/*'],
  }

  for (const [visitor, paths] of Object.entries(PATHS)) {
    test(`route and query parameters do nothing to a ${visitor}`, async ({ page, backend, logIn }) => {
      if (visitor === 'customer') await logIn()
      // The query stands both before the hash and inside it, since parameters can be read from
      // either place.
      await page.goto(`/?${QUERY}#/${IN_ADDRESS}?${QUERY}`)
      await expectSettledPage(page)
      for (const path of paths) {
        await test.step(path, async () => {
          // Encoding turns `$` into `%24`, so `replaceAll` finds no replacement pattern in the
          // text and inserts it unchanged.
          await goOn(page, `${path.replaceAll('*', IN_ADDRESS)}?${QUERY}`)
          await expectSettledPage(page)
        })
      }
      // The pages have read their parameters: they have asked the server about them.
      const inputs = backend
        .requests()
        .flatMap(({ operations }) => operations.filter(({ name }) => name !== 'doSaveLog'))
      // This guards against a pass in which the pages ignored their parameters. Log entries are
      // left out, because one that held the address would satisfy the check by itself.
      expect(JSON.stringify(inputs)).toContain('<img data-hostile')
    })
  }

  test('a deep link brings its bonus code as text, and no script to the browser', async ({
    page,
    backend,
    supplyPlugins,
  }) => {
    // The plugins have to be in place before the app starts, as it reads the launch link then.
    // `openApp` gets no path, so the link decides the page.
    await supplyPlugins(createLaunchLink, { url: `https://mirk.example/registration?bcode=${IN_ADDRESS}` })
    await openApp(page)
    await expect(page.getByRole('textbox', { name: 'Bonus code' })).toHaveValue(HOSTILE)

    // Leaves the first app, so that the next one starts with the new settings and the new link.
    await page.goto('about:blank')
    backend.patchStartupSettings({ MIRK_WEB_ORIGIN: 'https://mirk.example' })
    const opened = listOpenedAddresses(page)
    await supplyPlugins(createLoggingBrowser)
    // As a script, everything after `javascript:` up to the encoded line break is a comment, and
    // the call after it would run. Read as an address, it has the operator's host and a path to
    // the blog.
    await supplyPlugins(createLaunchLink, { url: 'javascript://mirk.example/blog/%0AreportBreach(`address`)' })
    await openApp(page, '/404')

    // The home page is put under the overlay of a link to the blog.
    await expect(page).toHaveURL(/#\/$/)
    await expectSettledPage(page)
    // Only its path is kept, on the operator's own site.
    expect(opened).toEqual([expect.stringMatching(/^_blank https:\/\/mirk\.example\/blog\//)])
  })

  test("a banner's script that poses as a document is not handed to the browser", async ({
    page,
    backend,
    supplyPlugins,
  }) => {
    const opened = listOpenedAddresses(page)
    await supplyPlugins(createLoggingBrowser)
    pointBannerOutside(backend)
    // Groups stay but keep only the banner with the outside link, so the tap below cannot meet
    // another one.
    backend.setBannerGroups(
      backend.bannerGroups().map((group) => ({
        ...group,
        banners: group.banners.filter(({ content }) => content?.url === OUTSIDE_LINK),
      })),
    )
    // To a script the `//` starts a comment, so the ending changes nothing in what would run,
    // while the address looks like that of a PDF.
    replaceInAnswers(backend, new RegExp(OUTSIDE_LINK), () => `${SCRIPT_ADDRESS}//terms.pdf`)
    await openApp(page)
    await page.getByRole('link', { name: 'Get advice' }).tap()

    // The recorded tap shows that the app has dealt with the banner. Without this wait the empty
    // list below could simply be too early.
    await expect.poll(() => page.evaluate('JSON.stringify(window.dataLayer)')).toContain(SCRIPT_ADDRESS)
    expect(opened).toEqual([])
  })
})
