/*
 * Drives the router of `createAppRouter` with its guards, its history and the stores: where an
 * address lands, what a login or logout does to the page on show, and which of several overlapping
 * navigations wins. Most cases begin with `start`; those that need the site config or the launch
 * state in place before the first navigation set up the app themselves. A `Deferred` in a
 * prefetcher holds a navigation half done, so that the next move overtakes it at a known point.
 * Expectations look at the page, and often at the history entry too, since a right page in a wrong
 * entry breaks the way back.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { Theme } from '@/kernel/enums/Theme'
import { ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import * as firstLaunch from '@/native/identity/firstLaunch'
import { parseInAppUrl } from '@/native/links/openAddress'
import type { PrefetchResult } from '@/routing/AbstractPrefetch'
import { getHistoryState } from '@/routing/history/historyState'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { installHistory } from '@testing/routing/installHistory'
import { addSampleRoutes, expectPage, prefetchWith } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { blankPage as component, setUpRouter } from '@testing/routing/setUpRouter'
import { createAppRouter } from './createAppRouter'
import { registrationCompletionGuard } from './guards/registrationGuard'

/**
 * The login state is set before the router is made, because the first navigation already depends
 * on it. The last address of `history` is the one the visit starts at; those before it lie behind
 * it.
 */
async function start({ history = ['/#/'], isLoggedIn = false } = {}) {
  // Some stores read the start address when they are created.
  location.hash = new URL(history.at(-1) ?? '', location.origin).hash
  const { app, backend } = await setUpApp({ session: isLoggedIn || undefined })
  const auth = useAuthStore()
  auth.setLoggedIn(isLoggedIn)
  return { auth, backend, router: await setUpRouter(app, addSampleRoutes, { history }) }
}

/** Does what the browser does for a plain link too: a new entry is there before the router hears of it. */
function typeAddress(address: string): void {
  // `pushState` fires no event, hence the `popstate` by hand. Its state is null, as for an entry
  // that the router has not written. An address equal to the current one adds no entry.
  if (location.hash !== `#${address}`) history.pushState(null, '', `#${address}`)
  window.dispatchEvent(Object.assign(new Event('popstate'), { state: null }))
}

// The middle rows show the guards from both sides: a guest is sent from a customers' page to the
// login, and a customer from the login to the home page.
test.each([
  { address: '/#/no/such/page', isLoggedIn: false, lands: '/404' },
  { address: '/#/profile', isLoggedIn: false, lands: '/login' },
  { address: '/#/profile', isLoggedIn: true, lands: '/profile' },
  { address: '/#/login', isLoggedIn: true, lands: '/' },
  { address: '/?sw=1#list', isLoggedIn: false, lands: '/list' },
])('$address (logged in: $isLoggedIn) lands on $lands', async ({ address, isLoggedIn, lands }) => {
  const { router } = await start({ history: [address], isLoggedIn })
  await expectPage(router, lands)
  // One entry means that a redirect at start replaces the first address, so a step back does not
  // run into it again. The query before the hash is gone as well, as with "?sw=1".
  expect([history.length, location.search]).toEqual([1, ''])
})

// A pending address wins if its route exists: "a" leads to /a. "gone" names no route, so the page
// before the login, /list, is taken as if nothing were pending. Without a pending address the page
// that was refused to the guest opens, its query included.
test.each([
  { path: ['/profile?tab=2'], afterLogin: '', lands: '/profile?tab=2' },
  { path: ['/profile'], afterLogin: '{"name":"a"}', lands: '/a' },
  { path: ['/list', '/login'], afterLogin: '', lands: '/list' },
  { path: ['/list', '/login'], afterLogin: '{"name":"gone"}', lands: '/list' },
])('logging in after $path with "$afterLogin" pending leads to $lands', async ({ path, afterLogin, lands }) => {
  const { router, auth } = await start()
  for (const step of path) await router.push(step)
  useAfterLoginUrl().push(afterLogin)

  auth.setLoggedIn(true)
  await expectPage(router, lands)
})

// In the first row /list lies behind the closed page and is open to guests, so the logout returns
// there. In the second the router's own entries are both /profile, and /elsewhere was there before
// the router, so home is left.
test.each([
  { history: ['/#/'], path: ['/list', '/profile'], lands: '/list' },
  { history: ['/elsewhere', '/#/profile'], path: ['/profile?tab=2'], lands: '/' },
])('logging out after $history and $path leads to $lands', async ({ history, path, lands }) => {
  const { router, auth } = await start({ history, isLoggedIn: true })
  for (const step of path) await router.push(step)

  auth.setLoggedIn(false)
  await expectPage(router, lands)
})

test('a login leaves the form also when the page that was wanted cannot be opened', async () => {
  const { router, auth } = await start()
  // A prefetcher that answers false refuses the page. The guest does not get that far and is sent
  // to the login first; the refusal comes after the login, when /list has to serve instead.
  router.addProfileRoute({ name: 'shut', path: '/shut', component, prefetch: prefetchWith(() => false) })
  for (const step of ['/list', '/shut']) await router.push(step)
  expect(router.getName()).toBe(RouteName.LOGIN)

  auth.setLoggedIn(true)
  await expectPage(router, '/list')
})

test('a login returns to the page before it, also after a look at the terms and back', async () => {
  const { router, auth } = await start()
  // /a stands for the terms, opened from the login. After the step back the login is on show
  // again, and the page before it must still be /list and not /a.
  for (const step of ['/list', '/login', '/a']) await router.push(step)
  await router.backAsync()

  auth.setLoggedIn(true)
  await expectPage(router, '/list')
})

// The guest's way to /profile led through the login, whose entry the profile took over after the
// login. At the logout both /profile entries are closed to a guest, and the way back must pass
// them and end at /list.
test('a logout does not jump to the entry in which a page for customers has replaced the login', async () => {
  const { router, auth } = await start()
  for (const step of ['/list', '/profile']) await router.push(step)
  auth.setLoggedIn(true)
  await expectPage(router, '/profile')
  await router.push('/profile?tab=2')

  auth.setLoggedIn(false)
  await expectPage(router, '/list')
})

test.each([
  { isLoggedIn: true, closed: '/profile', replacement: '/login' },
  { isLoggedIn: false, closed: '/login', replacement: '/' },
])('a step back to $closed, closed since, gives $replacement, and the next one leads on', async (visit) => {
  // Traced for the first row: the entries are /, /a, /profile and /list, and the logout happens on
  // /list. A step back meets /profile, now closed, and shows /login in that same entry. Were the
  // login added as a new entry, the second step would not reach /a.
  const { router, auth } = await start({ isLoggedIn: visit.isLoggedIn })
  for (const step of ['/a', visit.closed, '/list']) await router.push(step)
  auth.setLoggedIn(!visit.isLoggedIn)

  for (const lands of [visit.replacement, '/a']) {
    history.back()
    await expectPage(router, lands)
  }
})

test('a session that ends while a page for customers is loading leads to the login', async () => {
  const { router, auth } = await start({ isLoggedIn: true })
  // The session ends inside the prefetcher, after the navigation was let in as a customer's, so
  // the login state has to be looked at again once the data is there.
  const prefetch = prefetchWith(() => auth.setLoggedIn(false))
  await router.addProfileRoute({ name: 'bets', path: '/bets', component, prefetch }).push('/bets')

  // The state of the login's entry keeps the page that was wanted.
  expect(getHistoryState()).toMatchObject({ current: '/login', toRoute: '/bets' })
})

// A temporary session may not leave the PIN page by a link: the push to /list ends where it began.
// Going back ends the session altogether, and as /profile below is then closed, the visitor lands
// on the home page.
test('a temporary session stays in the PIN flow, and going back out of it logs out', async () => {
  const { router, auth } = await start({ isLoggedIn: true })
  await router.addModalRoute({ name: RouteName.PIN_CODE, path: '/pin', component }).push('/profile')
  await router.push('/pin')
  auth.setIsTemporarySession(true)

  await router.push('/list')
  expect(router.getName()).toBe(RouteName.PIN_CODE)

  router.back()
  await expectPage(router, '/')
  expect(auth).toMatchObject({ isLoggedIn: false, isTemporarySession: false })
})

test('developer pages and pages whose switch is off are not found', async () => {
  const { router, backend } = await start()
  router
    .addDefaultRoute({ name: RouteName.DEVTOOLS, path: '/dev-tools', component })
    .addDefaultRoute({ name: 'wheel', path: '/wheel', component, requiredFlags: 'isFlowLoginEnabled' })

  await router.push('/dev-tools')
  await expectPage(router, '/404')

  // The route is added once and pushed twice, so the switch is read at each navigation and not
  // when the route is added. The flag is just a handy one here and has nothing to do with the
  // wheel.
  for (const isFlowLoginEnabled of [false, true]) {
    backend.patchSiteConfig({ mobileAppCordova: { isFlowLoginEnabled } })
    await useSiteConfigStore().updateSiteConfigSettings()
    await router.push('/wheel')
    await expectPage(router, isFlowLoginEnabled ? '/wheel' : '/404')
  }
})

// On a first launch the flow login takes the place of any address and keeps its query, "?x=1". On
// a later one it replaces only the home address, and a link to /list opens as it is.
test.each([
  { isFirstLaunch: true, address: '/#/list?x=1', lands: '/flow-login?x=1' },
  { isFirstLaunch: false, address: '/#/', lands: '/flow-login' },
  { isFirstLaunch: false, address: '/#/list', lands: '/list' },
])(
  'with flow login, $address (first launch: $isFirstLaunch) opens $lands',
  async ({ isFirstLaunch, address, lands }) => {
    const { app, backend } = await setUpApp()
    backend.patchSiteConfig({ mobileAppCordova: { isFlowLoginEnabled: true } })
    // Has to be done before the router starts, since the first navigation already decides on the
    // flow login.
    await useSiteConfigStore().updateSiteConfigSettings()
    const onFirstLaunch = vi.fn()

    const router = await setUpRouter(
      app,
      (table) => addSampleRoutes(table).addModalRoute({ name: RouteName.FLOW_LOGIN, path: '/flow-login', component }),
      { history: [address], hooks: { onFirstLaunch }, isFirstLaunch },
    )
    await expectPage(router, lands)
    // The flow login belongs to the start: a later push to the home page goes through.
    await router.push('/')
    await expectPage(router, '/')
    // `Number(true)` is 1 and `Number(false)` is 0, so the hook runs once on a first launch and
    // not at all otherwise.
    expect(onFirstLaunch).toHaveBeenCalledTimes(Number(isFirstLaunch))
  },
)

test('the link that opens the app is not overridden by the navigation that it overtakes', async () => {
  const { app, backend } = await setUpApp()
  backend.patchSiteConfig({ mobileAppCordova: { isFlowLoginEnabled: true } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const homePrefetch = vi.fn()
  const linkData = new Deferred<PrefetchResult>()
  const keyStore = new Deferred<boolean>()
  // Holds the first navigation while it asks whether this is the first launch. Only that one call
  // is held; further calls get the real answer.
  vi.spyOn(firstLaunch, 'isFirstAppLaunch').mockReturnValueOnce(keyStore.promise)

  // Not awaited yet: the start has to hang on the key store until the link has overtaken it.
  const started = setUpRouter(app, (table) =>
    addSampleRoutes(table)
      .addModalRoute({ name: RouteName.FLOW_LOGIN, path: '/flow-login', component })
      .addDefaultRoute({ name: RouteName.HOME, path: '/', component, prefetch: prefetchWith(homePrefetch) })
      .addPrefetchRoute({ name: 'link', path: '/link', prefetch: prefetchWith(() => linkData.promise) }),
  )
  await eventually(() => expect(firstLaunch.isFirstAppLaunch).toHaveBeenCalled())
  const router = useAppRouter()
  void router.push('/link')
  await eventually(() => expect(useRouterStore().nextRouteName).toBe('link'))

  // Frees the overtaken navigation first, while the link still waits for its data. That is the
  // moment at which it could wrongly go on to the home page or the flow login, and the unused home
  // prefetcher shows that it did not.
  keyStore.resolve(false)
  await flushPromises()
  linkData.resolve('/list')
  await started
  await expectPage(router, '/list')
  expect(homePrefetch).not.toHaveBeenCalled()
})

test('after a reload late in a long visit the entries go on counting, though the length of the history is capped', async () => {
  const { app } = await setUpApp()
  await firstLaunch.setAppWasLaunched()
  installHistory('/#/list')
  // Imitates a reload: the entry remembers position 59 although the fresh history is short. The
  // next push must give 60, counted from the stored position and not from the history's length.
  history.replaceState({ position: 59, toRoute: '/profile' }, '')

  const router = addSampleRoutes(createAppRouter())
  app.use(router)
  await router.isReady()
  await router.push('/a')
  // This router was not made by `setUpRouter`, so its history listeners are taken off by hand.
  router.options.history.destroy()
  expect(getHistoryState()).toMatchObject({ position: 60, back: '/list' })
  expect(useRouterStore().getModalRouteHistoryDelta()).toBe(-1)
})

// Only the code is carried along: "other=1" is dropped, and "bcode" is put after the new address's
// own query.
test('a bonus code given at start stays in every address', async () => {
  const { router } = await start({ history: ['/#/?bcode=WELCOME&other=1'] })
  await router.push('/list?x=1')
  await expectPage(router, '/list?x=1&bcode=WELCOME')
})

// The entry count starts at 1 for the home page. A page that opens or a plain redirect adds one, a
// refusal adds none, and a redirect with `replace` takes the home page's entry. An empty
// `nextRouteName` shows that no navigation is left pending.
test.each<{ result: PrefetchResult; lands: string; entries: number }>([
  { result: undefined, lands: '/gated', entries: 2 },
  { result: false, lands: '/', entries: 1 },
  { result: '/list', lands: '/list', entries: 2 },
  { result: { name: 'list', replace: true }, lands: '/list', entries: 1 },
])('a prefetcher that answers $result leads to $lands', async ({ result, lands, entries }) => {
  const { router } = await start()
  router.addDefaultRoute({ name: 'gated', path: '/gated', component, prefetch: prefetchWith(() => result) })

  await router.push('/gated')
  await expectPage(router, lands)
  expect([history.length, useRouterStore().nextRouteName]).toEqual([entries, undefined])
})

test('a page that does not come because of an unreadable answer is no silent failure', async () => {
  const { router } = await start()
  const prefetch = prefetchWith(() => Promise.reject(new UnreadableAnswerError(undefined)))
  const navigation = router.addDefaultRoute({ name: 'damaged', path: '/damaged', component, prefetch }).push('/damaged')
  await expect(navigation).rejects.toMatchObject({ silent: false })
})

test('a late redirect does not pull the visitor off the page they have moved on to', async () => {
  const { router } = await start()
  const started = new Deferred()
  const answer = new Deferred<PrefetchResult>()
  const prefetch = prefetchWith(() => {
    started.resolve()
    return answer.promise
  })
  const slow = router.addDefaultRoute({ name: 'slow', path: '/slow', component, prefetch }).push('/slow')
  // Without this wait the push to /a could come before the prefetcher has begun, and there would
  // be no late answer to ignore.
  await started.promise

  await router.push('/a')
  answer.resolve('/list')
  // Lets the late "/list" be dealt with before the page is checked.
  await slow
  expect(router.getName()).toBe('a')
})

test('a refused link that has overtaken a slow one leads back to the page on show', async () => {
  const { router } = await start()
  await router.push('/a')
  const endless = prefetchWith(() => new Deferred<PrefetchResult>().promise)
  router.addDefaultRoute({ name: 'slow', path: '/slow', component, prefetch: endless })
  router.addPrefetchRoute({ name: 'refused', path: '/refused', prefetch: prefetchWith(() => false) })

  // A typed address has its entry before the router can refuse it, so two entries lie above /a
  // when the refusal comes. Both have to be undone: the one step back at the end must reach the
  // home page and not /slow.
  for (const address of ['/slow', '/refused']) {
    typeAddress(address)
    await flushPromises()
  }
  await expectPage(router, '/a')
  history.back()
  await expectPage(router, '/')
})

test.each([
  { way: 'a typed address', open: typeAddress },
  { way: 'a push message', open: (address: string) => useAppRouter().push(parseInAppUrl(address)) },
])('$way that leads to the page on show adds no step to the way back', async ({ open }) => {
  const { router } = await start()
  router.addPrefetchRoute({ name: 'alias', path: '/alias', prefetch: prefetchWith(() => '/a') })
  for (const step of ['/list', '/a']) await router.push(step)
  // The home page is at position 0, /list at 1 and /a at 2. The first three addresses all end at
  // /a and must leave this entry in place, the alias by way of its redirect.
  const entry = { position: 2, back: '/list' }
  const onEnd = vi.fn()
  router.afterEach(onEnd)

  for (const [index, address] of ['/a', '/alias', '/a?is-push=1', '/no/such/page', '/no/such/other'].entries()) {
    void open(address)
    await eventually(() => expect(onEnd).toHaveBeenCalledTimes(index + 1))
    // The first unknown address opens the 404 page in a new entry, at position 3. The second one
    // shows the same page, so it keeps that entry. The pattern allows for a query that a message
    // has left on /a.
    if (index === 3) Object.assign(entry, { position: 3, back: expect.stringMatching(/^\/a/) })
    await eventually(() => expect(getHistoryState()).toMatchObject(entry))
  }
  router.forceBack()
  await eventually(() => expect(router.getName()).toBe('a'))
  router.forceBack()
  await expectPage(router, '/list')
})

test('a message for the page on show, or for the one that a step back leads to, takes its entry and tells of its campaign', async () => {
  const { router, backend } = await start()
  const answer = new Deferred<PrefetchResult>()
  const loadData = vi.fn<() => PrefetchResult | Promise<PrefetchResult>>()
  router.addModalRoute({ name: 'slow', path: '/slow', component, prefetch: prefetchWith(loadData) })
  // Gives /list position 1, /slow 2 and /a 3. The step back below aims at position 2, and a
  // message for the same page must use that entry instead of adding a fourth position.
  for (const step of ['/list', '/slow', '/a']) await router.push(step)

  // Only the step back waits for this answer. Later calls get undefined, which lets the page open.
  loadData.mockReturnValueOnce(answer.promise)
  history.back()
  await eventually(() => expect(useRouterStore().nextRouteName).toBe('slow'))
  for (const address of ['/slow', '/slow?utm_source=message']) {
    await router.push(parseInAppUrl(address))
    expect(getHistoryState()).toMatchObject({ position: 2, back: '/list', meta: { isBackButton: false } })
  }
  // The campaign must be taken up even though the second message changes no page: the next request
  // carries it in a header.
  await eventually(() => expect(backend.requests().at(-1)?.headers).toMatchObject({ 'x-utm-source': 'message' }))
  await router.closeModal()
  await expectPage(router, '/list')
})

test.each([
  { move: 'a step back', leave: () => history.back() },
  {
    move: 'a typed address',
    leave: () => typeAddress('/slow'),
  },
])('a burst of taps for the page on show calls $move off, and the address comes back', async ({ leave }) => {
  const { router } = await start()
  const loadData = vi.fn<() => PrefetchResult | Promise<PrefetchResult>>()
  router.addDefaultRoute({ name: 'slow', path: '/slow', component, prefetch: prefetchWith(loadData) })
  // After the step back /a is on show, with /slow behind it and /b ahead. Both moves then aim at
  // /slow, one through the old entry and one through a new one.
  for (const step of ['/slow', '/a', '/b']) await router.push(step)
  await router.backAsync()

  const data = new Deferred<PrefetchResult>()
  loadData.mockReturnValue(data.promise)
  leave()
  await eventually(() => expect(useRouterStore().nextRouteName).toBe('slow'))
  // The first push calls the pending move off; the further ones must not disturb the return of the
  // address while it is under way.
  for (let tap = 0; tap < 3; tap += 1) await router.push('/a')
  await expectPage(router, '/a')
  // Data that arrives for the abandoned move must not open its page.
  data.resolve(undefined)
  await flushPromises()
  await expectPage(router, '/a')

  // The entry behind /a is still the first /slow, so neither move has left an extra one. The data
  // has been answered by now, and the page opens.
  history.back()
  await expectPage(router, '/slow')
})

test('a step back to the page on show, from an address that has not loaded, leaves nothing under way', async () => {
  const { router } = await start()
  await router.push('/a')
  const endless = prefetchWith(() => new Deferred<PrefetchResult>().promise)
  router.addDefaultRoute({ name: 'slow', path: '/slow', component, prefetch: endless })
  typeAddress('/slow')
  await eventually(() => expect(useRouterStore().nextRouteName).toBe('slow'))

  // For the router this step leads from /a to /a, as /slow never came on show. No page changes,
  // yet the pending mark of /slow has to go.
  history.back()
  await expectPage(router, '/a')
  await eventually(() => expect(useRouterStore().nextRouteName).toBeUndefined())
})

test('a step back that fails when a further one has overtaken it does not disturb that one', async () => {
  const { router } = await start()
  const [code, data] = [new Deferred(), new Deferred<PrefetchResult>()]
  const loadCode = vi.fn<() => Promise<void> | undefined>()
  const loadData = vi.fn<() => PrefetchResult | Promise<PrefetchResult>>()
  router.addDefaultRoute({ name: 'slow', path: '/slow', component, prefetch: prefetchWith(loadData) })
  router.addRoute({ name: 'failing', path: '/failing', component, beforeEnter: () => loadCode() })
  for (const step of ['/slow', '/failing', '/a']) await router.push(step)

  // The route was already visited on the way here. Clearing the calls makes the wait below see the
  // call of the step back and not that earlier one.
  loadCode.mockClear().mockReturnValue(code.promise)
  history.back()
  await eventually(() => expect(loadCode).toHaveBeenCalled())
  loadData.mockClear().mockReturnValue(data.promise)
  history.back()
  await eventually(() => expect(loadData).toHaveBeenCalled())
  // The step to /failing fails only now, when the step to /slow has taken over. It must neither
  // clear the newer one's mark nor move the history back.
  code.reject(new Error('Offline'))
  await flushPromises()
  expect(useRouterStore().nextRouteName).toBe('slow')

  data.resolve(undefined)
  await expectPage(router, '/slow')
  expect(getHistoryState()?.current).toBe('/slow')
})

test('a prefetcher that throws fails the navigation and leaves nothing of it behind', async () => {
  const { router } = await start()
  const { theme } = useThemeStore()
  // The theme is the opposite of the current one, so a theme left over from the failed navigation
  // would show in the check below.
  const addFailing = (error: Error) =>
    router.addDefaultRoute({
      name: 'broken',
      path: '/broken',
      component,
      theme: theme === Theme.DARK ? Theme.LIGHT : Theme.DARK,
      prefetch: prefetchWith(() => Promise.reject(error)),
    })

  await expect(addFailing(new Error('No data')).replace('/broken')).rejects.toThrow('No data')
  expect([router.isReplaced(), useRouterStore().nextRouteName]).toEqual([false, undefined])
  expect(useThemeStore().theme).toBe(theme)

  // The second call puts its route in place of the first, as the name is the same. This error only
  // calls the navigation off: the push resolves, and the home page stays.
  await expect(addFailing(new ModalOpenedRouteError()).push('/broken')).resolves.toBeUndefined()
  await expectPage(router, '/')
})

test('a page whose code cannot be loaded is explained', async () => {
  const { router } = await start()
  useSnackbarsStore().attachHolder()
  router.addDefaultRoute({ name: 'lost', path: '/lost', component: () => Promise.reject(new Error('Offline')) })

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // The failure is reported after some waiting, so the clock is moved by hand. The `catch` is
  // attached before that; otherwise the rejection would come with no handler in place.
  const outcome = router.push('/lost').catch((error: unknown) => error)
  await vi.advanceTimersByTimeAsync(3000)
  expect(await outcome).toMatchObject({ name: 'ChunkLoadError', componentName: 'lost' })
  expect(useSnackbarsStore().currentSnackbar?.title).toBe('Connection error')

  // The notice would lie over a page that has come.
  await Promise.all([router.push('/list'), vi.runAllTimersAsync()])
  expect(useSnackbarsStore().currentSnackbar).toBeUndefined()
})

test('every navigation but the first is a page visit, which knows both pages', async () => {
  const { router } = await start()
  const onEvent = vi.fn()
  useEventsBus().on(AnalyticsBusEvent.ANALYTICS_COMMON_EVENT, onEvent)
  useEventsBus().initialize()

  await router.push('/list')
  // Exactly one event, that of /list. The start's own navigation is not among them, though its
  // page is known as the previous one.
  expect(onEvent.mock.calls).toEqual([[{ analyticsEvent: 'pageVisit', pushOnce: false }]])
  expect(useAnalyticsCommonDataStore()).toMatchObject({
    previousRouteName: 'home',
    currentRouteName: 'list',
    currentFullUrl: expect.stringMatching(/^http.*\/#\/list$/),
  })
})

test('an overlay page slides in, and slides out only on a back', async () => {
  const { router } = await start()
  const meta = { transitionTo: 'overlay-in', transitionFrom: 'overlay-out' }
  router.addModalRoute({ name: 'game', path: '/game', component, meta })

  const played = []
  // Going on from the game to /list plays nothing. The first step back returns to the game, which
  // slides in again; the second leaves it, and its `transitionFrom` is played. `backAsync` is
  // handed over without its object, so it must work without `this`.
  for (const move of [() => router.push('/game'), () => router.push('/list'), router.backAsync, router.backAsync]) {
    await move()
    played.push(router.currentRoute.value.meta.transition)
  }
  expect(played).toEqual(['overlay-in', undefined, 'overlay-in', 'overlay-out'])
})

// Either a confirmed country or a finished registration lets the registrant pass, and each has its
// exception: a forbidden country cancels the first, `isExAllowedCountry` the second. On a
// registration page nobody is sent on, or the redirect would meet itself.
test.each([
  { fullPath: '/list', customer: {}, isSent: true },
  { fullPath: '/Registration/phone', customer: {}, isSent: false },
  { fullPath: '/list', customer: { isCountryConfirmed: true }, isSent: false },
  { fullPath: '/list', customer: { isCountryConfirmed: true, isForbiddenCountry: true }, isSent: true },
  { fullPath: '/list', customer: { isRegistrationFinish: true }, isSent: false },
  { fullPath: '/list', customer: { isRegistrationFinish: true, isExAllowedCountry: true }, isSent: true },
])('a simple registrant $customer on $fullPath must complete: $isSent', ({ fullPath, customer, isSent }) => {
  // The guard is called directly with plain values, with no router behind it. Undefined means that
  // the navigation may go on.
  const location = registrationCompletionGuard({
    to: { name: 'page', fullPath },
    isLoggedIn: true,
    customer: { isSimpleRegistrant: true, ...customer },
  })
  expect(location !== undefined).toBe(isSent)
})
