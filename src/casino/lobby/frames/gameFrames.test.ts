/*
 * Mounts a game's frame together with the listener for its messages, then posts messages as the
 * game would. `showGame` builds the scene: a router with some history, a fake window for the
 * frame, and spies for closing and restarting. Its `post` sends with the fake window as source,
 * which is what lets a message through the sender check. Clean-up is registered with
 * `onTestFinished`, so spies and mounted views do not reach the next test.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { h } from 'vue'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { createFakeInAppBrowser } from '@testing/installFakeShell'
import EgsGameIframe from './EgsGameIframe.vue'
import { isMessageFromGame } from './gameFrames'
import { useEgsGameExitUrls } from './useEgsGameExitUrls'
import { useEgsGameStartPostMessage } from './useEgsGameStartPostMessage'

const backToLobbyLocation = { name: CasinoRouteName.CASINO_LOBBY }
const GAME_PAGE = '/casino/lantern/play/reels'
/**
 * The default origin of posted messages: a message that has a source is judged by its window, not
 * by its origin.
 */
const STRANGER = 'https://stranger.example.com'

/**
 * The fields are laid over a finished event because the constructor takes no `isTrusted`, and its
 * `source` must be a real window or port.
 */
const message = (fields: object) => Object.assign(new MessageEvent('message'), fields)

/** Stands in for the window of every frame. */
function fakeGameWindow() {
  const game = { parent: window, postMessage: vi.fn<(data: unknown, origin: string) => void>() }
  Object.assign(game, { window: game, self: game })
  // The getter is replaced on the prototype, so a frame looked up by name yields this same object,
  // and comparing it with a message's source succeeds.
  const spy = vi.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(game as never)
  onTestFinished(() => spy.mockRestore())
  return game
}

async function showGame(props: InstanceType<typeof EgsGameIframe>['$props'] = { gameUrl: 'about:blank' }) {
  const inAppBrowser = createFakeInAppBrowser()
  const { router, backend } = await setUpCasino({ plugins: { inAppBrowser } })
  // This visit comes first so that the router has a previous address. It becomes the game's exit
  // address, which the exit tests compare with.
  await router.push('/casino/all/new?page=2')
  await router.push(GAME_PAGE)
  const game = fakeGameWindow()
  const actions = { onClose: vi.fn<() => void>(), restartGame: vi.fn<() => void>() }
  const view = mount(
    {
      setup() {
        useEgsGameStartPostMessage({ backToLobbyLocation, ...actions })
        return () => h(EgsGameIframe, props)
      },
    },
    { attachTo: document.body },
  )
  onTestFinished(() => view.unmount())
  // The sender check looks the frame up by name, so nothing may be posted before it exists.
  await eventually(() => expect(view.find('iframe').exists()).toBe(true))
  const post = (data: unknown, origin = STRANGER) => window.dispatchEvent(message({ data, origin, source: game }))
  return { router, backend, view, game, post, inAppBrowser, ...actions }
}

test('only the game, a window inside it and the page itself are heard', async () => {
  const { game } = await showGame()
  const outsider = { parent: window }
  // The second sender is found after two steps up through `parent`. The outsiders' climb ends at
  // the top window or at null without meeting the game. Without a source, an untrusted event
  // passes, while a trusted one needs the page's own origin.
  const senders = [
    { source: game },
    { source: { parent: { parent: game } } },
    { source: null, isTrusted: false },
    { source: null, isTrusted: true, origin: location.origin },
    { source: null, isTrusted: true, origin: STRANGER },
    { source: outsider },
    { source: { parent: outsider } },
    { source: { parent: null } },
  ]
  expect(senders.map((fields) => isMessageFromGame(message(fields)))).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
    false,
  ])
})

// A missing address closes the game, and so does the previous address with or without its query.
// `/x/deposits?sum=5` contains the deposits path, so it leads to `/deposits`. The last three are
// ignored: two executable addresses and one that is not text. `path` stays on the game's page
// where `onClose` is called, since the spy does not navigate.
test.each([
  { url: undefined, closes: 1 },
  { url: '/casino/all/new?page=2', closes: 1 },
  { url: '/casino/all/new', closes: 1 },
  { url: '/x/deposits?sum=5', path: '/deposits' },
  { url: '/live-casino', path: '/live-casino' },
  { url: 'https://partner.example.com/', closes: 1, opens: ['https://partner.example.com/'] },
  { url: 'bank://pay', leavesTo: ['bank://pay'] },
  { url: 'javascript://%0Aalert(1)' },
  { url: 'data://text/html,x' },
  { url: { path: '/deposits' } },
])('an exit to $url, and its repeat', async ({ url, closes = 0, path = GAME_PAGE, opens = [], leavesTo = [] }) => {
  const { router, post, onClose, inAppBrowser } = await showGame()
  const assign = vi.spyOn(window.location, 'assign').mockImplementation(() => undefined)
  onTestFinished(() => assign.mockRestore())

  post({ type: 'game:exit', url })
  // Sent while the first exit is still awaited, so `isExiting` turns it away.
  post({ type: 'game:exit', url })
  await flushPromises()
  await eventually(() => expect(router.currentRoute.value.path).toBe(path))
  expect([onClose.mock.calls.length, inAppBrowser.opened.map(({ url }) => url), assign.mock.calls.flat()]).toEqual([
    closes,
    opens,
    leavesTo,
  ])
})

test('a later repeat does not cancel the way to an app that is slow to answer', async () => {
  const { post } = await showGame()
  const assign = vi.spyOn(window.location, 'assign').mockImplementation(() => undefined)
  onTestFinished(() => assign.mockRestore())
  const exit = { type: 'game:exit', url: 'bank://pay' }

  post(exit)
  // Lets the first exit finish and clear `isExiting`; only the remembered address can now stop the
  // repeat.
  await flushPromises()
  post(exit)
  expect(assign).toHaveBeenCalledOnce()
})

test('a burst acts once, and one message may ask for two things', async () => {
  const { router, post, onClose, restartGame } = await showGame()
  // Plain text is not an object, so it is ignored. The next two messages both ask for a restart
  // within the 100 ms burst and yield one; the second of them also asks to leave.
  post('backToLobby')
  post({ command: 'com.egt-bg.reload' })
  post({ type: 'backToLobby', messageType: 'reloadGame' })
  post({ command: 'login' })
  // The wishes are debounced, so nothing has happened yet in the same turn.
  expect(restartGame).not.toHaveBeenCalled()
  await eventually(() => expect([restartGame.mock.calls.length, router.currentRoute.value.path]).toEqual([1, '/login']))
  expect(onClose).toHaveBeenCalledOnce()
})

test("markup goes to the widget's origin alone, again when the widget asks, and the game's messages come back", async () => {
  const { backend, game, post, onClose } = await showGame({ gameUrl: '<p>Game</p>', startCodeType: 'HTML_INJECTION' })
  const fromWidget = (eventName: string, payload?: object, origin = backend.origin) =>
    post({ isSendWithPostMessageBus: true, eventName, initiator: 'widget', clientId: 'widget', payload }, origin)

  // Connecting sends the markup once and this request sends it again. The stranger's request adds
  // nothing, hence two calls and not three.
  fromWidget('egs-widget-state-changed')
  fromWidget('egs-widget-state-changed', undefined, STRANGER)
  const init = [{ eventName: 'egs-widget-init', payload: { gameHtml: '<p>Game</p>' } }, backend.origin]
  expect(game.postMessage.mock.calls).toMatchObject([init, init])

  // The relayed message carries no address, which counts as an empty one, so the game closes at
  // once without a debounce.
  fromWidget('egs-widget-provider-message', { data: { type: 'game:exit' } })
  expect(onClose).toHaveBeenCalledOnce()
})

test("the exit addresses lie on the page's origin and lose their query", async () => {
  await showGame()
  // The previous address was `/casino/all/new?page=2`; only its path appears in the exit address.
  const { getExitUrl, getNewWindowUrl } = useEgsGameExitUrls({ backToLobbyLocation })
  expect(getExitUrl()).toBe(`${location.origin}/egs-exit.html?url=/casino/all/new`)
  expect(getNewWindowUrl('7', true)).toMatch(
    /^\/api-2\/externalgames\/start\/7\?isDemo=true&x-app-platform=.*&x-app-theme=(dark|light)&/,
  )
  // The nested address is expected unencoded, with its own `?url=` inside the outer query.
  expect(getNewWindowUrl('7', true)).toContain(`&bankingUrl=${location.origin}/egs-exit.html?url=/deposits`)
})
