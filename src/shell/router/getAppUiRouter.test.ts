/*
 * Each test opens the application, walks through a few sample routes, and then checks where a
 * history operation of the wrapped router ends. The results are read from the route on show, the
 * router store and the state of the current history entry, since a wrong step can show the right
 * page and still leave a wrong stack. Tests that depend on a time limit fake only the timeouts, so
 * promises go on running as usual.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { setEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { ForceBackResult } from '@/routing/history/ForceBackResult'
import { goAsync } from '@/routing/history/goAsync'
import { getHistoryState } from '@/routing/history/historyState'
import { leaveModal } from '@/routing/history/leaveModal'
import { useRouterStore } from '@/routing/useRouterStore'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { addSampleRoutes, expectPage, prefetchWith } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { blankPage as component, setUpRouter } from '@testing/routing/setUpRouter'

/**
 * Waiting for each push gives each path its own history entry, in order, on top of the start page
 * or of the entries in `history`. The steps back in the tests count on that stack.
 */
async function visit(paths: string[], history?: string[]) {
  const { app } = await setUpApp()
  const router = await setUpRouter(app, addSampleRoutes, { history })
  for (const path of paths) await router.push(path)
  return router
}

test('the first modal page shows a cross and the next an arrow, also after a replacement or a back', async () => {
  const router = await visit(['/a'])
  const store = useRouterStore()
  expect(store.isBackButtonInTopBar).toBe(false)

  await router.replace('/c')
  expect(store.isBackButtonInTopBar).toBe(false)
  await router.push('/b')
  await router.replace('/a')
  // The stack is now home, `/c`, `/a`: the first replacement put `/c` in the place of `/a`, the
  // second put `/a` in the place of `/b`. A modal page lies underneath, hence the arrow.
  expect(store).toMatchObject({ isBackButtonInTopBar: true, previousRouteName: 'c', previousRouteUrl: '/c' })

  await router.backAsync()
  expect(store).toMatchObject({ isBackButtonInTopBar: false, currentRouteName: 'c', previousRouteName: 'home' })
})

test('closing a modal page leaves its whole stack, unless a listener objects', async () => {
  const router = await visit(['/list', '/a', '/b'])
  const object = (event: { preventDefault(): void }) => event.preventDefault()

  useDesktopModalStore().addCloseEventListener(object)
  // `true` means that a listener has prevented the closing and the page stays; `false` below means
  // that nothing objected.
  expect(await router.closeModal()).toBe(true)
  await expectPage(router, '/b')

  useDesktopModalStore().removeCloseEventListener(object)
  expect(await router.closeModal()).toBe(false)
  expect(router.getName()).toBe('list')
})

test('a modal page that was come back to still closes onto the page under it', async () => {
  const router = await visit(['/list', '/a', '/'])
  // The step back from `/` lands on `/a` with an entry still ahead of it, and closing must
  // nevertheless find `/list` beneath.
  await router.backAsync()
  await router.closeModal()
  expect(router.getName()).toBe('list')
})

test.each([
  { history: ['/#/list'], paths: ['/a'], lands: '/list' },
  { history: ['/#/a'], paths: [], lands: '/' },
])('leaving a modal page after a start on $history leads to $lands', async ({ history, paths, lands }) => {
  const router = await visit(paths, history)
  // In the second case the run starts on `/a` itself with no page of its own beneath, so leaving
  // has to end on the home page.
  await leaveModal(router)
  await expectPage(router, lands)
})

test('leaving a modal page waits for a slow page under it, however long that takes', async () => {
  const router = await visit(['/list', '/a'])
  const data = new Deferred()
  const load = vi.fn(() => data.promise)
  // Other pages pass at once with `true`. Only `/list` waits for `data`, whose `undefined` then
  // lets the navigation through.
  router.beforeEach(({ name }) => name !== 'list' || load())
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })

  const left = leaveModal(router)
  // The clock moves in steps of 10 ms until the step back has reached the guard. Otherwise the
  // 5000 ms below could run out before the load had begun.
  await eventually(async () => {
    await vi.advanceTimersByTimeAsync(10)
    expect(load).toHaveBeenCalled()
  })
  await vi.advanceTimersByTimeAsync(5000)
  // This settles while `data` is still pending, so the end of `leaveModal` does not mean that
  // `/list` is on show. The navigation itself goes on waiting and finishes after `resolve`.
  await left
  data.resolve()
  await expectPage(router, '/list')
})

test('after a reload on a modal page, nothing jumps out of the application', async () => {
  const router = await visit([], ['/elsewhere', '/#/list', '/#/a'])
  // The entries were there before this run began, so the store counts no steps over them: a delta
  // of 0 means that there is nowhere known to jump to.
  expect(useRouterStore().getModalRouteHistoryDelta()).toBe(0)
  expect(useRouterStore().getAuthorizedRouteHistoryDelta()).toBe(0)

  router.back()
  await expectPage(router, '/')
})

test('replacing a stack of modal pages leaves one entry above the page', async () => {
  const router = await visit(['/list', '/a', '/b', '/login'])
  await router.replaceModal('/c')
  expect(router.getName()).toBe('c')
  // Vue Router keeps the address of the preceding entry in `back`, so `/list` here shows that
  // `/a`, `/b` and `/login` no longer lie under `/c`.
  expect(getHistoryState()?.back).toBe('/list')
})

test('replacing a stack of modal pages does not show a guest a page for customers', async () => {
  const router = await visit(['/a'])
  await router.replaceModal('/profile')
  // During such a replacement the access guard lets a guest through only on a step back, so the
  // navigation to `/profile` itself is still checked.
  expect(router.getName()).toBe(RouteName.LOGIN)
})

test.each(['forceBackAsync', 'closeModal'] as const)('%s skips the entries that a frame has added', async (leave) => {
  const router = await visit(['/list', '/a'])
  expect(await router.forceBackAsync()).toBe(ForceBackResult.NONE)

  // A frame's entries carry the page's own address and state.
  history.pushState(history.state, '')
  // These calls go past the router, so no guard runs. The replacement below rewrites only the top
  // entry, and a single step back from `/b` would meet an entry of the frame.
  history.pushState(history.state, '')
  await router.replace('/b')
  await router[leave]()
  expect(router.getName()).toBe('list')
})

test('a refused back fails, and does not make the next push look like a back', async () => {
  const router = await visit(['/list', '/a'])
  const stop = router.beforeEach(() => false)
  // The guard refuses the step, which is reported as a failure at once known, not as a timeout.
  expect(await goAsync(router, -1)).toBe(ForceBackResult.FAILED)
  await expectPage(router, '/a')
  stop()

  // With `cancelOnPopstate`, a push does nothing while a step back is detected. Reaching `/b`
  // therefore proves that the refused step has cleared that flag.
  await router.push('/b', { cancelOnPopstate: true })
  expect(router.getName()).toBe('b')
})

test('a jump to an entry that does not exist times out', async () => {
  const router = await visit([])
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const result = goAsync(router, -3)
  // The stack has no entry three steps back, so the browser does not move and no event arrives.
  // Only the time limit can end the wait.
  await vi.advanceTimersByTimeAsync(5000)
  expect(await result).toBe(ForceBackResult.TIMEOUT)
})

test('a push gives way to a back when asked to', async () => {
  const router = await visit([])
  const prefetch = prefetchWith(() => void router.push('/b', { cancelOnPopstate: true }))
  await router.push('/list')
  await router.push('/a')
  // A route added under an existing name replaces the old one. Doing it only now keeps the
  // prefetcher out of the first visit to `/list`, so that its push competes with the step back
  // alone.
  router.addDefaultRoute({ name: 'list', path: '/list', component, prefetch })

  await router.backAsync()
  expect(router.getName()).toBe('list')
})

test('the scroll position comes back with its entry, and the scroll options apply to one navigation', async () => {
  const router = await visit(['/list'])
  vi.stubGlobal('scrollY', 640)
  await router.push('/a', { saveScrollPosition: true })
  expect(router.currentRoute.value.meta.doSaveScrollPosition).toBe(true)

  await router.replace('/b?x=1', { resetScrollPosition: true })
  // The address was given as a string, so this also checks that its query survives the conversion
  // needed to attach the state.
  expect(getHistoryState()).toMatchObject({ current: '/b?x=1', scrollTop: 0 })
  expect(router.currentRoute.value.meta.doSaveScrollPosition).toBeUndefined()

  await router.backAsync()
  // The replacement touched only the entry above, so the entry of `/list` still holds the 640
  // saved on leaving it.
  expect(getHistoryState()?.scrollTop).toBe(640)
})

test.each([
  { mode: '0', name: 'list', state: {} },
  { mode: '1', name: RouteName.REDIRECT_SEO, state: { redirectLocation: '#/list?x=1', redirectCode: '301' } },
])('a redirect shows its status only to the prerender server (mode $mode)', async ({ mode, name, state }) => {
  const router = await visit([])
  setEnvironmentRecord({ UI_APP_PRERENDER: mode })
  onTestFinished(() => setEnvironmentRecord({}))
  router.addBlankRoute({ name: RouteName.REDIRECT_SEO, path: '/301', component })

  await router.push301('/list?x=1&prip=1')
  expect(router.getName()).toBe(name)
  // `prip` is dropped from the redirect's target while `x` stays. In mode 0 the empty `state`
  // matches any object, so there the name carries the check.
  expect(getHistoryState()).toMatchObject(state)
})

test('the mark of a push notification can be taken off the address', async () => {
  const router = await visit(['/list?is-push=1&x=2'])
  expect(router.isOpenedByPush()).toBe(true)
  await router.removePushQuery()
  await expectPage(router, '/list?x=2')
})
