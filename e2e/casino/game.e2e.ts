/*
 * Drives the casino game page from the lobby to the provider's frame and back, and checks the
 * page, the address and the backend together. Most steps go through the helpers of gamePage, whose
 * spin sets the outcome on the backend before it presses the button, so each balance can be worked
 * out beforehand. The tests cover real and demo play, the quick access toggle, messages from
 * frames, games as markup or in their own window, failed starts and old addresses. Much of the
 * care goes into browser history, because a game's frame adds entries of its own to it.
 */
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { gamePage } from './gamePage'
import { expectAccessible } from '../support/expectAccessible'
import type { Page } from '@playwright/test'

/**
 * The end anchor makes the check strict: an address with anything after the game's path does not
 * match.
 */
const SLOT_ADDRESS = new RegExp(`#${gamePathOf(GAMES.slot)}$`)

/**
 * Goes through the lobby's link instead of opening the game directly, so that the lobby lies
 * behind the game in the history and an exit has somewhere to return to. The game may be listed
 * more than once, hence first(). The heading shows that the game page has replaced the lobby.
 */
async function openFromLobby(page: Page, lobby = '/casino') {
  await openApp(page, lobby)
  await page.getByRole('link', { name: GAMES.slot.name }).first().click()
  await expect(page.getByRole('heading', { name: GAMES.slot.name, level: 1 })).toBeVisible()
}

test('a losing and a winning spin reach the header, the ledger and the history', async ({ page, backend, logIn }) => {
  const { game, play, spin, gameButton, button, starts } = gamePage(page, backend)
  await logIn()
  await openFromLobby(page, '/casino/lantern-games')
  await button('Favourite game').first().click()
  await expectAccessible(page, { isSeriousOnly: true })
  await play()

  await game.getByLabel('Stake').selectOption('10')
  // At a stake of 10 the loss leaves 990, and the win of five stakes gives 990 - 10 + 50 = 1,030.
  // The header, the backend and the history must agree with that.
  await spin(0)
  await spin(5)
  await expect(game.getByLabel('Balance')).toHaveText('$ 1,030')
  await gameButton('Exit').click()

  await expect(page).toHaveURL(/#\/casino\/lantern-games$/)
  await expect(page.getByRole('banner')).toContainText('1,030')
  expect(backend.balanceOf()).toBe(1030)
  expect(starts()).toHaveLength(1)
  await page.goto('/#/customer/history')
  await expect(page.getByText('+$ 50')).toBeVisible()
})

test('a guest’s demo moves no money, and its login starts the real game once', async ({ page, backend, loginPage }) => {
  const { game, play, spin, gameButton, button, starts } = gamePage(page, backend)
  await openFromLobby(page)
  await play('Demo')
  await spin(5)
  // One credit staked and five won on 1,000 give 1,004. The real balance after the login is still
  // 1,000, so nothing of this was carried over.
  await expect(game.getByLabel('Demo credits')).toHaveText('1,004')

  await button('Log in').click()
  await loginPage.submit()
  await expect(game.getByLabel('Balance')).toHaveText('$ 1,000')
  await expect(page.getByText('Demo version')).toBeHidden()
  expect(starts()).toMatchObject([{ isDemo: true }, { isDemo: false }])

  // The frame's own entry takes the place of the login's, so the history's length does not tell of it.
  await gamePage(page, backend).runInGame(`history.pushState({}, '', '#bonus-round')`)
  await gameButton('Lobby').click()
  await expect(page).toHaveURL(/#\/casino$/)
})

test('the toggle keeps its place for each game, and the strip switches games', async ({ page, backend, logIn }) => {
  const { play, toggle, button, frame } = gamePage(page, backend)
  await logIn()
  await openFromLobby(page)
  await play()

  await toggle.hover()
  await page.mouse.down()
  // Moving in steps sends several move events, as a drag does. The toggle is let go short of the
  // edge and must come to rest against it.
  await page.mouse.move(330, 400, { steps: 4 })
  await page.mouse.up()
  // The box is null while the toggle is not shown; polling then simply asks again.
  const rightEdge = () => toggle.boundingBox().then((box) => box && Math.round(box.x + box.width))
  await expect.poll(rightEdge).toBe(page.viewportSize()?.width)
  // The release at the end of a drag must not count as a press that opens the panel.
  await expect(button('Leave the game')).toBeHidden()

  await toggle.press('Enter')
  await expect(button('Close')).toBeFocused()
  await expectAccessible(page, { isSeriousOnly: true, except: 'iframe' })
  // The mark lives on this very element. If adding a favourite made the page build a new frame,
  // the mark would be gone and the running game lost with it.
  await frame.evaluate((element) => element.setAttribute('data-first', ''))
  await button('Favourite game').last().click()
  await expect.poll(() => backend.myGames().favorites).toEqual([GAMES.slot.id])
  await expect(frame).toHaveAttribute('data-first')

  await page.getByRole('tab', { name: 'Popular' }).click()
  await page.getByRole('link', { name: GAMES.secondSlot.name }).click()
  await expect(page.getByRole('heading', { name: GAMES.secondSlot.name, level: 1 })).toBeVisible()
  await play()
  // The second game starts with the toggle in its default corner, so the place chosen for the
  // first game has not leaked into it.
  expect(await toggle.boundingBox()).toMatchObject({ x: 0, y: 0 })

  await toggle.click()
  await button('Leave the game').click()
  await expect(page).toHaveURL(/#\/casino$/)
  await page.getByRole('link', { name: GAMES.slot.name }).first().click()
  await play()
  // Back in the first game, the toggle is at the right edge again, where it was dragged.
  await expect.poll(rightEdge).toBe(page.viewportSize()?.width)
})

test('a game leaves by its own exit and cashier; a stranger’s message and a script address do nothing', async ({
  page,
  backend,
  logIn,
}) => {
  const { play, spin, gameButton, runInGame, starts } = gamePage(page, backend)
  await logIn()
  await openFromLobby(page)
  await play()
  // The message has the right form but comes from a frame that is not the game's, so it must not
  // move the page to /live.
  await page.evaluate(() => {
    const srcdoc = `<script>top.postMessage({ type: 'game:exit', url: '/live' }, '*')</script>`
    document.body.append(Object.assign(document.createElement('iframe'), { srcdoc, hidden: true }))
  })
  // This one does come from the game. After the double slash the text is a comment up to the
  // encoded line break, so following the address would set wasRun.
  await runInGame(`top.postMessage({ type: 'game:exit', url: 'javascript://%0Awindow.wasRun=1' }, '*')`)
  // A whole spin gives both messages time to arrive before the address is checked, and shows that
  // the game still runs.
  await spin(0)
  await expect(page).toHaveURL(SLOT_ADDRESS)
  expect(await page.evaluate(() => 'wasRun' in window)).toBe(false)

  // The way back skips the frame's entries.
  await runInGame(`history.pushState({}, '', '#one'); location.href = ${JSON.stringify(Object(starts()[0]).exitUrl)}`)
  await expect(page).toHaveURL(/#\/casino$/)

  await page.getByRole('link', { name: GAMES.slot.name }).first().click()
  await play()
  await gameButton('Cashier').click()
  await expect(page).toHaveURL(/#\/deposits$/)
  await page.goBack()
  await expect(page).toHaveURL(SLOT_ADDRESS)
})

test('a game that comes as markup plays, reloads and exits, and so does one in a window of its own', async ({
  page,
  backend,
  logIn,
}) => {
  const { game, open, button, starts } = gamePage(page, backend)
  // The markup is shown in a further frame inside the game's frame, so the usual spin helper,
  // which looks one level higher, cannot be used here.
  const inner = game.frameLocator('iframe')
  await logIn()
  await open(GAMES.injected)
  await button('Play').click()
  backend.setNextWins(0)
  await inner.getByRole('button', { name: 'Spin' }).click()
  await expect(inner.getByLabel('Balance')).toHaveText('$ 999')

  await inner.getByRole('button', { name: 'Reload' }).click()
  await expect.poll(starts).toHaveLength(2)
  await expect(inner.getByText('Get three of a kind to win')).toBeVisible()
  await inner.getByRole('button', { name: 'Exit' }).click()
  await expect(page).toHaveURL(/#\/casino$/)

  await open(GAMES.window)
  // The wait for the new window is set up before the click; the other way round, a window that
  // opens quickly could be missed.
  const [gameWindow] = await Promise.all([page.context().waitForEvent('page'), button('Play').click()])
  backend.setNextWins(0)
  await gameWindow.getByRole('button', { name: 'Spin' }).click()
  // The stake of 1 comes off the 999 that the first game left, so both games share one balance.
  await expect(gameWindow.getByLabel('Balance')).toHaveText('$ 998')
  await Promise.all([gameWindow.waitForEvent('close'), gameWindow.getByRole('button', { name: 'Exit' }).click()])
  await expect(button('Play')).toBeVisible()
})

test('a game that cannot start says so; a refused one offers Refresh, and then all games', async ({
  page,
  backend,
  logIn,
}) => {
  const { open, button, starts } = gamePage(page, backend)
  const refusal = { errorCode: 'PROVIDER_ERROR', message: 'The provider is resting.' }
  await logIn()
  // A browser has no VPN client.
  await open(GAMES.vpn)
  await button('Play').click()
  await expect(page.getByRole('alert')).toContainText('This game cannot be started at the moment.')
  expect(starts()).toEqual([])

  // Two refusals are queued, one for Play and one for Refresh. After the second, the way to all
  // games is offered.
  backend.setNextStarts(refusal, refusal)
  await open()
  await button('Play').click()
  await expect(page.getByRole('alert')).toContainText(refusal.message)
  await button('Refresh').click()
  await button('All games').click()
  await expect(page).toHaveURL(/#\/casino$/)
})

test('a lost start returns to the preview, whose cross skips what a demo has left in the history', async ({
  page,
  backend,
  logIn,
  allowProblems,
}) => {
  allowProblems(/ERR_|Failed to fetch|Request error/)
  const { game, play, button, frame, runInGame } = gamePage(page, backend)
  // Plays a demo, lets its frame add a history entry and then loses the start of the real game.
  // The script runs on a timer inside the frame, so the length of the history is polled before
  // going on. It ends on the preview, with the frame gone.
  async function loseStartAfterDemo() {
    await openFromLobby(page)
    await play('Demo')
    const lengthBefore = await page.evaluate(() => history.length)
    await runInGame(`history.pushState({}, '', '#one')`)
    await expect.poll(() => page.evaluate(() => history.length)).toBeGreaterThan(lengthBefore)
    backend.addFault({ operation: 'startEgsGame', drop: 'before' })
    await button('Play for money').click()
    await expect(button('Play')).toBeVisible()
    await expect(frame).toHaveCount(0)
  }
  await logIn()
  await loseStartAfterDemo()
  // Retry can succeed only once the fault is removed.
  backend.clearFaults()
  await button('Retry').click()
  await expect(game.getByLabel('Balance')).toHaveText('$ 1,000')

  await loseStartAfterDemo()
  const cross = button('Close').first()
  // The cross names the lobby as its target, although the demo's own entry lies between the two in
  // the history.
  await expect(cross).toHaveAttribute('href', '#/casino')
  await expect(button('Retry')).toBeVisible()
  await cross.click()
  await expect(page).toHaveURL(/#\/casino$/)
  await expect(button('Retry')).toHaveCount(0)
})

test('a blocked game sends no start; old and exit addresses lead on, and unknown ones end on 404', async ({
  page,
  backend,
}) => {
  const { open, play, runInGame, starts } = gamePage(page, backend)
  await open(GAMES.geoBlocked)
  await expect(page.getByText('This game is not offered in your country.')).toBeVisible()

  await page.goto(`/#/slots/game/${GAMES.live.id}`)
  await expect(page).toHaveURL(new RegExp(`#${gamePathOf(GAMES.live)}$`))
  await page.goto('/#/slots/lantern-games/play/moonlit-reels')
  await expect(page).toHaveURL(SLOT_ADDRESS)
  for (const path of ['/slots/game/no-such-id', '/casino/lantern-games/play/no-such-game']) {
    await page.goto(`/#${path}`)
    await expect(page).toHaveURL(/#\/404$/)
  }
  // This must stand before the demo below, which does send a start.
  expect(starts()).toEqual([])

  await open()
  await play('Demo')
  // The app's own exit address is loaded inside the frame, yet the outer page has to be the one
  // that moves to the login.
  await runInGame(`location.replace('${backend.origin}/#/game-exit?url=%2Flogin')`)
  await expect(page).toHaveURL(/#\/login$/)

  await page.goto('/#/game-exit?url=/live')
  await expect(page).toHaveURL(/#\/live$/)
  await page.goto('/egs-exit.html?url=/login&from=game')
  await expect(page).toHaveURL(/index\.html#\/login$/)
  // Without a url parameter the exit page falls back to the start page.
  await page.goto('/egs-exit.html')
  await expect(page).toHaveURL(/index\.html#\/$/)
})
