/*
 * Runs the game page's composable against a test backend and checks when a start is sent, which
 * answer counts and what the page shows afterwards. Each test opens the page through openPage, and
 * then plays, navigates or changes the login, often with prepared answers or faults. Starts are
 * counted from the inputs the backend has received, so the count also shows that nothing more was
 * asked for. Much of the work runs on after a call has returned: the tests use eventually for a
 * state that must come, and roundTrip to give an unwanted effect time to show.
 */
import { setUpGamePage } from '@testing/casino/setUpGamePage'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoGameRoutePage } from './useCasinoGameRoutePage'
import { flushPromises } from '@vue/test-utils'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { describe, expect, test, vi } from 'vitest'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { createFakeVpnClient } from '@testing/native/fakePlugins'
import { Deferred } from '@/kernel/async/Deferred'
import { createFakeInAppBrowser } from '@testing/installFakeShell'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { getHistoryState } from '@/routing/history/historyState'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { WagerSourceWalletType } from '@/api/enums/bonuses'
import { useActiveGameBonusModals } from '@/casino/game/wallet-modals/useActiveGameBonusModals'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { blankPage } from '@testing/routing/setUpRouter'

async function openPage(...setUp: Parameters<typeof setUpGamePage>) {
  const app = await setUpGamePage(...setUp)
  const { result: page, unmount } = mountKeptAlive(useCasinoGameRoutePage)
  await flushPromises()

  async function play(isDemo = false) {
    await page.onPlay(isDemo)
    // Play ends only when loading is over, so that a count of starts or a look at the store after
    // it sees a finished launch.
    await eventually(() => expect(page.isLoading.value).toBe(false))
  }

  // A function, not a list, so that each assertion reads the starts received up to that moment.
  return { ...app, page, play, unmount, starts: () => app.backend.inputsOf('startEgsGame') }
}

/** Waits until every answer that is on its way has come. */
const roundTrip = () => useEgsApi().getGameById(GAMES.live.id).then(flushPromises)

describe('only the newest launch counts', () => {
  test('a demo’s late answer does not stand for the real start', async () => {
    const { backend, hold, page, play, store } = await openPage()
    backend.setNextStarts({ gameUrl: 'https://demo.example' }, { gameUrl: 'https://real.example' })
    // The demo's start is still unanswered when the real one is made. The release then lets its
    // late answer through, which must not replace the real address.
    await hold('startEgsGame', () => page.onPlay(true))
    const real = play()
    backend.release()
    await real.then(roundTrip)
    expect([page.gameUrl.value, store.isDemo]).toEqual(['https://real.example', false])
  })

  test('the answer for a game that was left shows neither a frame nor an error', async () => {
    const { backend, hold, page, store, visit } = await openPage()
    useEgsGamesStore().updateGames([
      await useEgsApi().getGameByUrl({ groupUrl: 'lantern-games', gameUrl: 'night-roulette' }),
    ])
    // An answer without an address is an error for the game that asked for it, as the table of
    // failed starts below shows. Here the customer has moved on to another game, so it must leave
    // no trace.
    backend.setNextStarts({ gameUrl: null })
    await hold('startEgsGame', page.onPlay)
    await visit(GAMES.secondSlot)
    backend.release()
    await roundTrip()
    expect(store).toMatchObject({ isGamePreviewMode: true, isStartGameLoading: false, startGameData: undefined })
    expect(page.errorData.value).toBeUndefined()
  })

  test('the offer to repeat a lost start goes with the next one', async () => {
    const { backend, page, play } = await openPage()
    const snackbars = useSnackbarsStore()
    snackbars.attachHolder()
    // The fault hits one start only, so the demo start that follows gets through and has to take
    // the snackbar away.
    backend.addFault({ operation: 'startEgsGame', drop: 'before', times: 1 })
    await page.onPlay()
    await eventually(() => expect(snackbars.currentSnackbar).toBeDefined())
    await play(true)
    expect(snackbars.currentSnackbar).toBeUndefined()
  })

  test('a VPN that connects after the page has gone is stopped, and starts nothing', async () => {
    const openVpn = createFakeVpnClient()
    // The connection is settled by hand, so that the page can be unmounted while connect is still
    // waiting.
    const connection = new Deferred<void>()
    openVpn.connect.mockReturnValue(connection.promise)
    const { page, unmount, starts } = await openPage(GAMES.vpn, { plugins: { openVpn } })
    void page.onPlay()
    await eventually(() => expect(openVpn.connect).toHaveBeenCalled())

    unmount()
    await flushPromises()
    // Unmounting asks for all VPNs to be stopped, too. Clearing the record makes sure that the
    // disconnect asserted below belongs to the connection that came late.
    openVpn.disconnect.mockClear()
    connection.resolve()
    await roundTrip()
    expect(openVpn.disconnect).toHaveBeenCalled()
    expect(starts()).toEqual([])
  })
})

// The unknown code is the one row that offers a refresh. The named codes and the missing address
// offer a way out instead, since the same start would not be repeated from there.
test.each([
  { start: { errorCode: 'EGS_USER_IS_BLOCKED' }, type: 'game-block', action: 'close' },
  { start: { errorCode: 'RESTRICTED_COUNTRY' }, type: 'provider-block', action: 'providers' },
  { start: { errorCode: 'BETS_SELF_EXCLUSION_ERROR' }, type: 'unavailable', action: 'close' },
  { start: { errorCode: 'ANYTHING_ELSE' }, type: 'unavailable', action: 'refresh' },
  { start: { gameUrl: null }, type: 'unavailable', action: 'close' },
])('a start that gives $start ends on "$type" with "$action"', async ({ start, type, action }) => {
  const { backend, page, store } = await openPage()
  backend.setNextStarts(start)
  await page.onPlay()
  await eventually(() => expect(page.errorData.value).toMatchObject({ type, button: { action } }))
  expect(store.isGamePreviewMode).toBe(true)
})

test('a start that wants a VPN is tried three times', async () => {
  const { backend, page, starts } = await openPage()
  // The fault has no limit on its uses, so it meets the first start and both repeats. After the
  // third the page gives up and offers a refresh.
  backend.addFault({ operation: 'startEgsGame', error: { errorCode: 'VPN_ALLOWED_ONLY' } })
  await page.onPlay()
  await eventually(() => expect(page.errorData.value?.button?.action).toBe('refresh'))
  expect(starts()).toHaveLength(3)
})

test('a block other than "GEO" is shown, and sends no start', async () => {
  const { backend, page, store, starts } = await openPage()
  // The block is put on the game after the page has opened, so the active game must be reloaded to
  // know of it.
  backend.patchGame(GAMES.slot.id, { blockType: 'LICENCE' })
  await store.reloadActiveGame()
  await page.onPlay()
  await roundTrip()
  expect(page.errorData.value?.type).toBe('unavailable')
  expect(starts()).toEqual([])
})

test('a window game that was to start at once keeps its preview', async () => {
  const inAppBrowser = createFakeInAppBrowser()
  const { store, visit } = await openPage(GAMES.slot, { plugins: { inAppBrowser } })
  // The forced start makes the visit launch at once and would take the page out of its preview.
  // This game opens in the in-app browser, so the preview has to be back afterwards.
  EgsRouterParametersHandler.setForceStartGame(true)
  await visit(GAMES.window)
  await eventually(() => expect(inAppBrowser.opened).toHaveLength(1))
  expect(store.isGamePreviewMode).toBe(true)
})

test('a next game that cannot be loaded leaves the earlier one active', async () => {
  const { refuse, store, visit } = await openPage()
  refuse('getEgsGameByUrl')
  EgsRouterParametersHandler.setForceStartGame(true)
  await expect(visit(GAMES.secondSlot)).rejects.toThrow('REFUSED')
  expect(store.activeGame?.id).toBe(GAMES.slot.id)
  // The prefetch clears the forced start before it loads the game and sets it again only on
  // success, so a failed navigation leaves none behind for the next one.
  expect(EgsRouterParametersHandler.getForceStartGame()).toBe(false)
})

test('a game that takes the place of another is shown from its top', async () => {
  const { router } = await openPage()
  // The page is scrolled down first, so that a zero in the history state cannot just come from a
  // page that never moved.
  window.scrollTo(0, 500)
  await useEgsNavigation().navigateToGamePageById(GAMES.secondSlot.id, undefined, true)
  expect(router.currentRoute.value.path).toBe(gamePathOf(GAMES.secondSlot))
  expect(getHistoryState()?.scrollTop).toBe(0)
})

test('a restart within three seconds of the last is ignored', async () => {
  const { page, play, starts } = await openPage()
  await play()
  const firstAt = Date.now() - 3000
  // The play above makes the first start. The restart at 0 ms makes the second, the one at 2999 ms
  // is ignored, and the one at 3000 ms makes the third. The ignored one does not prolong the wait,
  // or the last would come only 1 ms after it and be ignored as well.
  for (const [elapsed, count] of [
    [0, 2],
    [2999, 2],
    [3000, 3],
  ] as const) {
    // The clock is false only during the call, so that the waiting afterwards runs on real time.
    const now = vi.spyOn(Date, 'now').mockReturnValue(firstAt + elapsed)
    page.restartGame()
    now.mockRestore()
    await eventually(() => expect(page.isLoading.value).toBe(false))
    expect(starts()).toHaveLength(count)
  }
})

// In the first row the expiry restarts the game, which makes two starts, and queues one dialog. In
// the second the same expiry comes after the loss of the free spins, and then neither a restart
// nor a dialog follows.
test.each([
  { events: [BonusCloseReason.EXPIRED], startCount: 2, notices: 1 },
  { events: [BonusCloseReason.FREESPIN_LOST, BonusCloseReason.EXPIRED], startCount: 1, notices: 0 },
])('a game with free spins starts $startCount times when bonuses end as $events', async (row) => {
  const { backend, page, play, starts } = await openPage()
  mountKeptAlive(useActiveGameBonusModals)
  const bonuses = useBonusStore()
  await startSubscriptions()
  // The subscription must have reached the backend before the events are published, or nobody
  // would be listening to them.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onBonusCreated'))
  backend.grantBonus('Three on the house', { kind: 'free-spins', count: 3, amount: 1 })
  await play()

  backend.patchBonus('Three on the house', { spinsUsed: 3 })
  // The created event is published last and serves as a marker: once it has set this field again,
  // the closes sent before it have had their turn.
  bonuses.bonusCreatedAt = 0
  for (const closeReason of row.events) backend.publish('onBonusClosed', { closeReason })
  backend.publish('onBonusCreated', {})
  await eventually(() => expect(bonuses.bonusCreatedAt).toBeGreaterThan(0))
  await eventually(() => expect(page.isLoading.value).toBe(false))
  expect(starts()).toHaveLength(row.startCount)
  expect(useDialogsStore().queue).toHaveLength(row.notices)
})

const FREE_SPINS = { kind: 'free-spins', count: 3, amount: 1 } as const

// An expiry of 0 lies in the past, so the bonus has ended during the sleep and the game is started
// a second time. Infinity is never reached, so the first start stays the only one.
test.each([
  { reward: FREE_SPINS, expiredAt: 0, startCount: 2 },
  { reward: FREE_SPINS, expiredAt: Infinity, startCount: 1 },
  { reward: { kind: 'casino-money', amount: 10 } as const, expiredAt: 0, startCount: 2 },
])('after the phone has slept over $reward.kind until $expiredAt, $startCount starts', async (row) => {
  const { backend, play, starts } = await openPage()
  await startSubscriptions()
  backend.grantBonus('On the house', row.reward)
  await useBonusStore().fetchBonusWagers()
  await play()
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onBonusClosed'))

  // With the sockets dropped and refused, no event can tell the page that the bonus has ended. It
  // has to find out from the wagers that are fetched again on resume.
  backend.refuseSockets()
  backend.dropSockets()
  backend.patchBonus('On the house', { expiredAt: row.expiredAt })
  document.dispatchEvent(new Event('resume'))
  await eventually(() => expect(backend.inputsOf('getBonusWagers')).toHaveLength(2))
  await roundTrip()
  await roundTrip()
  expect(starts()).toHaveLength(row.startCount)
})

// A running demo needs no login, so it stays on its page and out of the preview. A real game goes
// back to its preview and is then closed to the lobby. Either way the start made by play remains
// the only one.
test.each([
  { isDemo: true, route: CasinoRouteName.CASINO_GAME },
  { isDemo: false, route: CasinoRouteName.CASINO_LOBBY },
])('a logout restarts nothing, and a game with demo $isDemo ends on $route', async ({ isDemo, route }) => {
  const { router, store, play, starts } = await openPage()
  useBonusStore().wagerCreatedData = { wagerSourceWalletType: WagerSourceWalletType.EGS, changedAt: 1 }
  await flushPromises()
  await play(isDemo)
  await useUserStore().logout()
  await roundTrip()
  expect(router.getName()).toBe(route)
  expect(store.isGamePreviewMode).toBe(!isDemo)
  expect(starts()).toHaveLength(1)
})

test.each([
  { next: GAMES.slot, startCount: 1 },
  { next: GAMES.secondSlot, startCount: 0 },
])('a guest who wanted to play one game comes back from the login to $next.name', async ({ next, startCount }) => {
  const { page, visit, unmount, starts } = await openPage()
  await useUserStore().logout()
  await roundTrip()
  await visit(GAMES.slot)
  // A guest's play sends no start, but the wish to play is kept until after the login. It holds
  // for the same game, which then starts once, and not for another, which stays at zero.
  await page.onPlay()
  await roundTrip()
  // The page is unmounted here and mounted again below, as it would be on a detour through the
  // login page.
  unmount()

  await logIn()
  await visit(next)
  mountKeptAlive(useCasinoGameRoutePage)
  await roundTrip()
  await roundTrip()
  expect(starts()).toHaveLength(startCount)
})

test('two closes make one way back to the search', async () => {
  const { router, visit, page } = await openPage()
  router.addDefaultRoute({ name: RouteName.SEARCH, path: '/search', component: blankPage })
  await router.push('/search')
  await visit(GAMES.secondSlot)
  await flushPromises()
  // Both closes run at the same time. If each of them took its own step back, the pair would go
  // past the search to the page before it.
  await Promise.all([page.onClose(), page.onClose()])
  await roundTrip()
  expect(router.getName()).toBe(RouteName.SEARCH)
})
