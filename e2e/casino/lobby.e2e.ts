/*
 * Plays through the casino lobbies: finding and opening games, loading further pages while
 * scrolling, failures, redirects, winners, and the lobby as the home page. The tests find things
 * through `lobbyScreen` and compare what is shown with the inputs the backend has recorded. Paging
 * is judged by the offsets asked for, so a page requested twice shows up as a repeated number.
 * Faults and patched settings are set before the step that should meet them. Steps whose effect
 * comes late are repeated with `toPass` or polled, not timed with fixed waits.
 */
import { HomePageType } from '@/api/enums/settings'
import type { EgsGamesInput } from '@/api/types/casino/games'
import type { Backend } from '@backend/startBackend'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { PROVIDERS } from '@backend/casino/catalogue/providers'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { lobbyScreen } from './lobbyScreen'

const REFUSAL = { errorCode: 'REFUSED', message: 'Not just now.' }

/**
 * Lists the offsets of the recorded game requests whose category matches, without removing
 * repeats: a first page asked twice gives [24, 24], not [24]. An input without a category is
 * tested as an empty text.
 */
function getAskedOffsets(backend: Backend, category: RegExp) {
  const inputs = backend.inputsOf('getEgsGames') as EgsGamesInput[]
  return inputs.filter((input) => category.test(input.category ?? '')).map(({ offset }) => offset)
}

test('a guest finds a game by category and provider, opens it and returns to the same place', async ({ page }) => {
  const lobby = lobbyScreen(page)
  await openApp(page)
  await page.getByRole('link', { name: 'Casino', exact: true }).last().tap()
  await expect(lobby.game('Popular', GAMES.slot.name)).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })

  await lobby.tab('Jackpots').tap()
  await expect(lobby.game('Jackpots', GAMES.jackpot.name)).toBeVisible()
  await expect(lobby.tab('Jackpots')).toHaveAttribute('aria-current', 'page')

  await page.getByRole('button', { name: 'All providers' }).tap()
  await expect(page.getByRole('link', { name: 'All providers' })).toHaveAttribute('aria-current', 'true')
  await expect(page.getByRole('link', { name: /Owlglass/ })).toBeVisible()
  await expect(page.getByRole('link', { name: PROVIDERS.blocked.name })).toHaveCount(0)
  await expectAccessible(page, { within: ['#app'] })
  await page.getByRole('textbox', { name: 'Search providers' }).fill('lant')
  // "lant" is a part of a name in lower case, and it has to leave a single provider link in the
  // main region.
  await expect(page.getByRole('main').getByRole('link')).toHaveCount(1)
  await page.getByRole('link', { name: /Lantern Games/ }).tap()
  await expect(page).toHaveURL(/#\/casino\/lantern-games$/)
  await expect(lobby.tab('Lobby')).toBeVisible()

  await expect(lobby.section('All games')).toBeVisible()
  // Moves down the long grid first, so that the place to return to is well away from the top.
  await page.evaluate(() => scrollTo(0, 1500))
  const tile = lobby.section('All games').getByRole('link').nth(12)
  await tile.scrollIntoViewIfNeeded()
  const href = await tile.getAttribute('href')
  // Finds the tile by its address from here on. Its position among the links may change as the
  // grid draws other tiles, while the href still leads to the same game after the return.
  const sameTile = lobby.section('All games').locator(`a[href="${href}"]`)
  // Centred before `scrollY` is read: the tap then needs no scrolling of its own, which would make
  // the remembered position wrong.
  await sameTile.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const top = await page.evaluate(() => scrollY)
  await sameTile.tap()
  await expect(page).toHaveURL(/\/play\//)
  // The grid has left the document, so going back has to build it again and restore the position,
  // not just uncover it.
  await expect(lobby.section('All games')).toHaveCount(0)

  await page.goBack()
  await expect(sameTile).toBeInViewport()
  // Polled, because the position can be restored only once the page is tall enough again.
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(top)
})

test('a grid and a swiper ask for each page once, and a lobby that was left asks for none', async ({
  page,
  backend,
}) => {
  const lobby = lobbyScreen(page)
  const offsetsOf = (category: RegExp) => getAskedOffsets(backend, category)
  await openApp(page, '/casino')
  await expect(lobby.game('Popular', GAMES.slot.name)).toBeVisible()

  const strip = lobby.section('Popular').locator('.swiper__wrapper')
  // The whole block is repeated until the expectation holds, moving the strip another 300 pixels
  // in each round.
  await expect(async () => {
    await strip.evaluate((element) => element.scrollBy(300, 0))
    // The first offset is 24, so the games before it are not asked for with this operation. If a
    // page were requested twice, the list would begin with [24, 24] and no further scrolling could
    // make the block pass.
    expect(offsetsOf(/POPULAR/i).slice(0, 2)).toEqual([24, 48])
  }).toPass({ intervals: [50] })
  // The slides that have gone by are empty again.
  await expect(lobby.game('Popular', GAMES.slot.name)).toHaveCount(0)

  await expect(async () => {
    await lobby.scrollToEnd()
    expect(offsetsOf(/ALL_GAMES/).slice(0, 4)).toEqual([24, 48, 72, 96])
  }).toPass({ intervals: [50] })
  // Offsets up to 96 have been asked for by now, yet fewer than 40 pictures may be in the
  // document: tiles far from the view must not keep theirs.
  expect(await lobby.section('All games').getByRole('img').count()).toBeLessThan(40)

  // A held request stays unanswered until `release`. The loop scrolls on until exactly one is
  // waiting, which gives the test a lobby that is left in the middle of loading.
  backend.addFault({ operation: 'getEgsGames', hold: true })
  await expect(async () => {
    await lobby.scrollToEnd()
    expect(backend.heldCount()).toBe(1)
  }).toPass({ intervals: [50] })
  // Changing the hash keeps the app running, so the late answer still reaches it; a full page load
  // would have dropped the request.
  await page.evaluate(() => (location.hash = '/rules'))
  await expect(lobby.section('All games')).toHaveCount(0)
  // `filter` and `map` build a new array, so requests made after this point do not get into
  // `asked`.
  const asked = offsetsOf(/ALL_GAMES/)
  // The waiting starts before the release, otherwise the answer could pass before anyone listens
  // for it.
  const answer = page.waitForResponse(/getEgsGames/)
  backend.release()
  await answer
  // Opening one more page and seeing its content gives a wrongly continued lobby time to send a
  // request before the final comparison.
  await page.evaluate(() => (location.hash = '/live'))
  await expect(page.getByText('Harbour City').first()).toBeVisible()
  // Checks two things at once. A request sent after leaving makes the left side longer than
  // `asked`, and an offset asked twice makes it longer than the set: [24, 48, 48] would be
  // compared with [24, 48].
  expect(offsetsOf(/ALL_GAMES/)).toEqual([...new Set(asked)])
})

test('a failed page waits for a retry, a failed lobby for the next visit; a broken picture costs its tile only', async ({
  page,
  backend,
}) => {
  const lobby = lobbyScreen(page)
  // Points the preview at a picture that is not there. The tile is then looked for by its text,
  // since `lobby.game` goes by the picture.
  backend.patchGame(GAMES.slot.id, { images: { preview: { src: '/cdn/casino/gone.svg' } } })
  await openApp(page, '/casino/all/popular')
  await expect(lobby.section('Popular').getByText(GAMES.slot.name)).toBeVisible()
  await expect(lobby.game('Popular', GAMES.secondSlot.name)).toBeVisible()

  // `times: 1` spends the fault on the first request, so the retry below succeeds without clearing
  // anything.
  backend.addFault({ operation: 'getEgsGames', error: REFUSAL, times: 1 })
  await lobby.scrollToEnd()
  await closeDialog(page, REFUSAL.message)
  await page.evaluate(() => scrollBy(0, -20))
  await lobby.section('Popular').getByRole('button', { name: 'Try again' }).tap()
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0)
  // The failure and its retry carry the same offset. A failed page that was skipped would show as
  // [24, 48].
  await expect.poll(() => getAskedOffsets(backend, /POPULAR/i).slice(0, 2)).toEqual([24, 24])

  backend.addFault({ operation: 'getLobbyPhone', error: REFUSAL, times: 1 })
  await openApp(page, '/casino')
  await closeDialog(page, REFUSAL.message)
  await expect(page.getByRole('main').getByText('This could not be loaded')).toBeVisible()
  // A lobby that failed to load must not be presented as one without games.
  await expect(page.getByText('No games here')).toHaveCount(0)

  // Leaving for the provider list and coming back is the next visit. It has to load the lobby
  // again without any button, and the single fault is used up by then.
  await page.getByRole('button', { name: 'All providers' }).tap()
  await expect(page.getByRole('textbox', { name: 'Search providers' })).toBeVisible()
  await page.goBack()
  await expect(lobby.game('Popular', GAMES.secondSlot.name)).toBeVisible()
})

test('a blocked provider has its notice, an unknown address the 404 page, an old one a redirect', async ({ page }) => {
  const lobby = lobbyScreen(page)
  await openApp(page, `/casino/${PROVIDERS.blocked.url}`)
  await expect(page.getByRole('status').filter({ hasText: 'Not available' })).toContainText(PROVIDERS.blocked.name)
  await expect(lobby.game('Popular', GAMES.slot.name)).toBeVisible()
  // Although the address names a provider, the tabs lead to the categories of all providers, so
  // the visitor is not kept at the blocked one.
  await expect(lobby.tab('New')).toHaveAttribute('href', /#\/casino\/all\/new$/)

  // Pairs of an address and the end it must lead to. `as const` keeps each pair a tuple, so `path`
  // is typed as text and `end` as a pattern instead of both being either.
  for (const [path, end] of [
    ['/casino/nobody', /#\/404$/],
    ['/slots/lantern-games/popular', /#\/casino\/lantern-games\/popular$/],
    ['/casino/all/nothing', /#\/404$/],
    ['/live-casino/all/favorite', /#\/live-casino$/],
  ] as const) {
    await openApp(page, path)
    await expect(page).toHaveURL(end)
  }
})

test('the winners change with their period, and a top match takes a bet and opens its event', async ({
  page,
  backend,
}) => {
  const lobby = lobbyScreen(page)
  await openApp(page, '/casino/all/top-winners')
  // The list is short, and asks for its second page by itself.
  await expect.poll(() => backend.inputsOf('getEgsTopWinners')).toMatchObject([{ filter: 'MONTH' }])
  // The list has finished loading before the period changes, so the request recorded next belongs
  // to "Day".
  await expect(lobby.section('Top winners')).not.toHaveAttribute('aria-busy')
  await lobby.section('Top winners').getByText('Day', { exact: true }).tap()
  // Index 1 is the second request. It is undefined until it is made, hence the poll, and its
  // offset of 0 shows that the new period starts from the beginning.
  await expect.poll(() => backend.inputsOf('getEgsTopWinners')[1]).toMatchObject({ filter: 'DAY', offset: 0 })
  await expect(lobby.section('Top winners').getByRole('img').first()).toBeVisible()

  await page.getByRole('link', { name: 'Live casino' }).first().tap()
  await lobby.section('Top matches').getByRole('button', { name: 'Harbour City, 1.42' }).tap()
  await expect(page).toHaveURL(/#\/bets\/.+harbour/)
  // The address alone would not show that the bet was taken; the request for the slip does.
  await expect.poll(() => backend.inputsOf('getBatchSlipInfo').length).toBeGreaterThan(0)
})

test('"/" is the lobby of the home type, also without the line', async ({ page, backend }) => {
  for (const { homePageType, path, heading } of [
    { homePageType: HomePageType.SLOTS, path: '/casino', heading: 'Jackpots' },
    { homePageType: HomePageType.LIVE_GAMES, path: '/live-casino', heading: 'Roulette' },
  ]) {
    await test.step(homePageType, async () => {
      backend.patchSiteConfig({ settings: { homePageType }, sportLine: { sportlineEnabled: false } })
      // The app learns its configuration as it starts.
      await page.goto('about:blank')
      // Opens the lobby at its own path and expects to end at "/", so the home lobby has one
      // address. The heading then tells which of the two lobbies it is.
      await openApp(page, path)
      await expect(page).toHaveURL(/#\/$/)
      await expect(page.getByRole('heading', { name: heading })).toBeVisible()
    })
  }
})

test('a long grid is filled at its end, also with less motion', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const lobby = lobbyScreen(page)
  const tiles = lobby.section('All quick games').getByRole('img')
  const length = () => page.evaluate(() => document.documentElement.scrollHeight)
  await openApp(page, '/quick-bets')
  await expect(tiles.first()).toBeVisible()
  // The height is measured anew in each round, before scrolling, so that each of the two rounds
  // has to lengthen the page by itself.
  for (let part = 0; part < 2; part += 1) {
    const before = await length()
    await lobby.scrollToEnd()
    await expect.poll(length).toBeGreaterThan(before)
  }
  // What the page brings late may have lengthened it too.
  await expect(async () => {
    await lobby.scrollToEnd()
    // The short timeout ends a failed attempt early, so that `toPass` can scroll to the new end
    // and look again.
    await expect(tiles.last()).toBeInViewport({ timeout: 1000 })
  }).toPass()
})
