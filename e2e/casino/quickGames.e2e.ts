/*
 * Plays quick games and poker inside their frame, and checks what the app does with the messages a
 * game posts to it. `gamePage` opens and spins the games, `runInGame` runs code within the frame,
 * and `tell` writes that code. The starts recorded by the backend show whether a game was begun
 * again, and whether as a demo. Refusals are queued before the game is opened, since the start
 * uses them up.
 */
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { closeDialog } from '../support/closeDialog'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { gamePage } from './gamePage'
import { lobbyScreen } from './lobbyScreen'

/**
 * The markup has to reach the player as plain characters: the checks compare with the visible
 * text, from which rendered tags would be missing.
 */
const REFUSAL = { errorCode: 'REFUSED', message: 'Not <b>just</b> now.' }
/**
 * Builds source text, not a message: the JSON becomes a literal in the code that the frame runs. A
 * text such as '{broken' is quoted by this and arrives as it is.
 */
const tell = (message: unknown) => `parent.postMessage(${JSON.stringify(message)}, '*')`

test('a quick game leaves by its exit, and gets its height and reports; a stranger moves nothing', async ({
  page,
  backend,
}) => {
  const { game, frame, open, spin, spinButton, gameButton, runInGame, starts } = gamePage(page, backend)
  await openApp(page, '/fastgames')
  await lobbyScreen(page).game('Popular', GAMES.quick.name).tap()
  await spin(5)
  // An array in `toMatchObject` has to match in length too, so this also says that there was
  // exactly one start.
  expect(starts()).toMatchObject([{ id: GAMES.quick.id, isDemo: true }])

  // This message comes from the page's own window instead of the game's frame, and the next one
  // comes from the game with a script as its address. The address must stay, and the game must
  // still be playable.
  await page.evaluate(() => postMessage({ action: 'game:location' }, '*'))
  await runInGame(tell({ type: 'game:exit', url: 'javascript://%0Adocument.body.remove()' }))
  await spin(0)
  await expect(page).toHaveURL(new RegExp(`${gamePathOf(GAMES.quick)}$`))

  await gameButton('Exit').tap()
  await expect(page.getByRole('heading', { name: 'Quick games', exact: true })).toBeVisible()

  // Encodes twice on purpose: here the message becomes JSON text, and `tell` turns that text into
  // a literal for the code. The app thus receives a string that it has to parse.
  const say = (type: string, payload?: object) => runInGame(tell(JSON.stringify({ type, payload })))
  // Before the first report the attribute is missing; the 'null' then parses to null, so the poll
  // goes on instead of throwing.
  const lastReport = async () => JSON.parse((await game.locator('body').getAttribute('data-report')) ?? 'null')
  await open(GAMES.quickSport)
  await expect(spinButton).toBeVisible()
  // The game keeps the latest message in its body, where the test can read it. Each new message
  // replaces the one before.
  await runInGame('onmessage = ({ data }) => (document.body.dataset.report = data)')

  // Text that cannot be parsed comes first, because the messages after it must still be handled.
  await runInGame(tell('{broken'))
  await say('newHeight', { height: 1500 })
  await expect(frame).toHaveCSS('height', '1500px')
  await say('getViewPort')
  await expect.poll(lastReport).toMatchObject({ type: 'getViewPort', payload: { ...page.viewportSize(), scrollY: 0 } })
  await say('subscribeScroll')
  // The position is sent as the text '300' and has to come back as the number 300.
  await say('scrollTo', { scrollTo: '300' })
  await expect.poll(lastReport).toMatchObject({ type: 'onScroll', payload: { scrollY: 300 } })
})

test('the address follows a game that the frame opens, without a new start', async ({ page, backend, logIn }) => {
  const { spinButton, runInGame, starts, spin } = gamePage(page, backend)
  await logIn()
  await openApp(page, `/fastgames/${GAMES.quick.id}`)
  await expect(spinButton).toBeVisible()

  await runInGame(tell({ action: 'game:navigate', value: '', payload: GAMES.quickSport.id }))
  await expect(page).toHaveURL(new RegExp(`${gamePathOf(GAMES.quickSport)}$`))
  await spin(0)
  // Still the single start of the first game: the address has moved on, but the frame was not
  // started anew. `isDemo` is false because the customer is logged in.
  expect(starts()).toMatchObject([{ id: GAMES.quick.id, isDemo: false }])
})

test('a refused start and an unknown game lead to the lobby; switched off, there is none', async ({
  page,
  backend,
}) => {
  backend.setNextStarts(REFUSAL)
  await gamePage(page, backend).open(GAMES.quick)
  await closeDialog(page, REFUSAL.message)
  await expect(page).toHaveURL(/#\/quick-bets$/)

  await page.goto('/#/quick-bets/nobody/play/nothing')
  await expect(page).toHaveURL(/#\/quick-bets$/)

  // The reload is needed because the app learns its configuration as it starts; the addresses
  // below then change the hash only.
  backend.patchSiteConfig({ fastGames: { isEnabled: false }, casino: { externalGames: { pokerStatus: false } } })
  await page.reload()
  for (const path of ['/quick-bets', gamePathOf(GAMES.quick), '/poker']) {
    await page.goto(`/#${path}`)
    await expect(page).toHaveURL(/#\/404$/)
  }
})

test('poker is played; a refusal can be tried again once, and without a demo a guest has to log in', async ({
  page,
  backend,
}) => {
  const { spin, button, starts } = gamePage(page, backend)
  // One refusal for the first start and one for the retry. After the second, the way on is back to
  // the casino.
  backend.setNextStarts(REFUSAL, REFUSAL)
  await openApp(page, '/poker')
  await expect(page.getByRole('alert')).toContainText(REFUSAL.message)
  await button('Try again').tap()
  await button('Back to the casino').tap()
  await expect(page).toHaveURL(/#\/casino$/)

  // Holds the game's own page instead of an operation, so the start succeeds while the frame stays
  // empty and the loading notice can be seen.
  backend.addFault({ path: '/outside/games/', hold: true, times: 1 })
  await page.goto('/#/poker')
  await expect.poll(() => backend.heldCount()).toBe(1)
  await expect(page.getByRole('status', { name: 'Your game is loading' })).toBeVisible()
  backend.release()
  await spin(5)
  // Both refused starts and the second visit share one request for the game's data.
  expect(backend.inputsOf('getEgsGameById')).toHaveLength(1)

  // Remembers the number of starts so far. It must be unchanged at the end: a guest without a demo
  // is sent to the login before any start is tried.
  const { length } = starts()
  backend.patchGame(GAMES.poker.id, { hasDemo: false })
  await page.reload()
  await page.getByRole('alert').getByRole('button', { name: 'Log in' }).tap()
  await expect(page).toHaveURL(/#\/login/)
  expect(starts()).toHaveLength(length)
})
