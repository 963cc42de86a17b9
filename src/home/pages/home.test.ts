/*
 * Tests the home pages against a mocked backend: the routes for each home type, the first load and
 * its loader, the stores' requests, the event blocks and the showcase strip. Most tests set up the
 * app, patch the backend and only then feed the boot answers, so that the app starts with the
 * patched settings.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { HomePageType } from '@/api/enums/settings'
import type { AppRouter } from '@/routing/AppRouter'
import { useFavoritesEventsStore } from '@/sportline/data/favorites/events/useFavoritesEventsStore'
import { useSportsTreeStore } from '@/sportline/data/sports-tree/useSportsTreeStore'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { EVENTS } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useMockedTheme } from '@testing/useMockedTheme'
import { SportlineHomeBlockPriority, useSportlineEventsBlock } from './blocks/useSportlineEventsBlock'
import { groupByLeague } from './blocks/useSportlineHomeSportElement'
import { prefetchHomeData } from './data/homeData'
import { useCasinoHome } from './data/useCasinoHome'
import { useCasinoTopStore } from './data/useCasinoTopStore'
import { usePromotionsTopStore } from './data/usePromotionsTopStore'
import { HomeModule } from './HomeModule'
import { getShowcaseIcon } from './showcase/showcaseItem'
import { handleNavigationItemClickAnalytics } from './showcase/showcaseAnalytics'
import { useShowcaseNavigationComposable } from './showcase/useShowcaseNavigationComposable'
import { SportlineHomeModule } from './SportlineHomeModule'

/**
 * Starts the app with the given home type and line setting, lets both modules install their
 * routes, and gives the paths of the home and of the top events. A route that was not registered
 * gives undefined.
 */
async function installRoutes(homePageType: HomePageType, sportlineEnabled: boolean) {
  const { app, backend } = await setUpApp()
  backend.patchSiteConfig({ settings: { homePageType }, sportLine: { sportlineEnabled } })
  await feedBootAnswers()
  const paths: Record<string, string> = {}
  await setUpRouter(
    app,
    (router: AppRouter) => {
      for (const Module of [HomeModule, SportlineHomeModule]) new Module().install({ router })
      for (const { name, path } of router.getRoutes()) paths[String(name)] = path
      // The history begins here, so starting the router opens none of the routes under test. It is
      // added after the paths were collected.
      router.addBlankRoute({ name: 'start', path: '/start', component: async () => ({ default: defineComponent({}) }) })
    },
    { history: ['/#/start'] },
  )
  return [paths[RouteName.HOME], paths[RouteName.SPORTLINE_TOP_EVENTS]]
}

// The sports home gives the top events path an optional family, while the slots home leaves it
// plain. Without the line there is no such route, hence undefined.
test.each([
  { type: HomePageType.SPORTS, hasLine: true, paths: ['/', '/top/:family?'] },
  { type: HomePageType.SLOTS, hasLine: true, paths: ['/', '/top'] },
  { type: HomePageType.LIVE_GAMES, hasLine: false, paths: ['/', undefined] },
  { type: HomePageType.CUSTOM, hasLine: false, paths: ['/', undefined] },
])('home page type $type, line on: $hasLine, has the routes $paths', async ({ type, hasLine, paths }) => {
  expect(await installRoutes(type, hasLine)).toEqual(paths)
})

test('a sports home without the line stops the start', async () => {
  // The modules are installed inside the router's setup, so their error comes out as the rejection
  // of installRoutes.
  await expect(installRoutes(HomePageType.SPORTS, false)).rejects.toThrow("Can't create Home route")
})

test('a failed first load ends the loader, and the next visit loads again without one', async () => {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  const home = useCasinoHome()
  const isLoading = () => useRootNavigationStore().isRouteContentLoading[RouteName.HOME]
  const failures = collectUnhandledFailures()
  // Only the headline matches fail. That is enough to keep `top.isReady`, and with it the home,
  // from becoming true.
  backend.addFault({ path: '/api-2/betline/headline-matches', status: 400 })

  const first = prefetchHomeData(home, RouteName.HOME)
  // Checked before the await: prefetchHomeData turns the loader on before its first wait.
  expect(isLoading()).toBe(true)
  await first
  // The failure is swallowed by `initialRequests`, so the loader is cleared although the home is
  // not ready.
  expect([isLoading(), home.isReady.value]).toEqual([false, false])

  // Matching an array also checks its length, so a second failure or one that is not silent would
  // break this.
  await eventually(() => expect(failures).toMatchObject([{ silent: true }]))

  backend.clearFaults()
  const second = prefetchHomeData(home, RouteName.HOME)
  // The home is still not ready, so this visit takes the branch of a first load again; the loader
  // stays off because the route has been marked as loaded before.
  expect(isLoading()).toBe(false)
  await second
  expect(home.isReady.value).toBe(true)
})

test('a home page that the visitor did not wait for is not polled', async () => {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  // No route was opened, so the current one is not the home when the load ends, and
  // prefetchHomeData switches the poll off again.
  await prefetchHomeData(useCasinoHome(), RouteName.HOME)

  // The first call gives the function that forces the sync, the second runs it.
  useForceSyncStateAll()()
  // By the time of its answer a poll would have been sent too.
  await useSportsTreeStore().reloadZeroMarginCounters()

  // The single request is that of the first load; a poll would make it two.
  expect(backend.requests().filter(({ path }) => path.includes('headline-matches'))).toHaveLength(1)
})

test('jackpots are asked for only where they have a section', async () => {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ sportLine: { topEventsJackpotsSectionEnabled: false } })
  await feedBootAnswers()
  const store = useCasinoTopStore()
  await store.updateJackpots()
  // Ready without any load, because the section is off.
  expect(store.isReady).toBe(true)
  expect(backend.inputsOf('getEgsGames')).toEqual([])
})

test('the promotions are asked for once a period, also by a clock that was set back', async () => {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  const store = usePromotionsTopStore()
  const { now } = Date
  const counts = []
  // Minutes added to the real clock: the first load, a call within the period, one after it, and
  // one with the clock set back.
  for (const minutes of [0, 0, 2, -60]) {
    // `now` was taken before the mock; calling `Date.now` in here would call the mock itself
    // without end.
    vi.spyOn(Date, 'now').mockImplementation(() => now() + minutes * 60_000)
    await store.syncBackgroundRequests()
    counts.push(backend.inputsOf('getPromotions').length)
  }
  vi.restoreAllMocks()
  // The first call loads, and the second finds an age near 0. At 2 minutes the period is over, so
  // the count is 2. At -60 the difference to the last load is about -62 minutes, which counts as
  // an age of 62, so the count is 3.
  expect(counts).toEqual([1, 1, 2, 3])
})

test('a repeat after a failed load of the promotions does not make room for them until they have come', async () => {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  const store = usePromotionsTopStore()
  // Fails once only, so the repeat gets its answer.
  backend.addFault({ operation: 'getPromotions', error: { errorCode: 'BUSY' }, times: 1 })
  await store.initialRequests()
  const repeat = store.initialRequests()
  // Read while the repeat is still under way. Undefined here would make the store unready again,
  // and the block would wait for promotions that may not come.
  expect(store.promotions).toEqual([])
  await repeat
  expect(store.promotions).not.toEqual([])
})

test('a logout leaves nothing of the customer in the promotions', async () => {
  await setUpApp()
  await feedBootAnswers()
  const { isLoggedIn } = useIsLoggedIn()
  // Logged in before the store exists, so its watch sees no change and starts no load that could
  // replace the list set below.
  isLoggedIn.value = true
  const store = usePromotionsTopStore()
  store.setPromotions([{ name: 'Cup', position: 3 }])
  isLoggedIn.value = false
  // Read without a wait, so it is the logout hook that has cleaned the list and not a reload. The
  // name stays, and the position 3 has become null.
  expect(store.promotions).toMatchObject([{ name: 'Cup', position: null }])
})

test('live events take the first place and coming ones the second; with none, the first offers "(0)"', async () => {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ sportLine: { topEventsEnabled: false } })
  await feedBootAnswers()
  const places = Object.values(SportlineHomeBlockPriority).map((priority) => useSportlineEventsBlock({ priority }))
  // Takes the number out of the button's text, so "(0)" gives "0"; a place without a heading gives
  // undefined.
  const buttons = () => places.map(({ heading }) => heading.value?.buttonText.match(/\d+/)?.[0])
  expect(buttons()).toEqual(['0', undefined])

  const top = useSportlineTopStore()
  await top.initialRequests()
  // Once there are events, each place shows the total of its own kind.
  expect(buttons()).toEqual([String(top.totalLiveCount), String(top.totalPrematchCount)])
  expect(places.map(({ sportElements }) => sportElements.value)).toEqual([
    top.liveHeadlineElements,
    top.prematchHeadlineElements,
  ])

  const events = [...top.liveHeadlineElements, ...top.prematchHeadlineElements].flatMap(
    ({ sportEvents }) => sportEvents,
  )
  const order = [EVENTS.live, EVENTS.prematch, EVENTS.secondLive]
  // Picks the events one by one in the order above, so that groupByLeague gets a list whose order
  // is known.
  const groups = groupByLeague(order.flatMap(({ id }) => events.filter(({ sportEvent }) => sportEvent.id === `${id}`)))
  expect(groups.map(({ league }) => league.name)).toEqual(order.map(({ league }) => league.name))
  // A key ends in the index of its group. A league with the key 7 that leads the first and the
  // third group would get 7_0 and 7_2, so the keys differ even when a league comes back.
  expect(new Set(groups.map(({ key }) => key)).size).toBe(3)
})

test('the strip drops a tile without a page, and shows the conditional ones once they have something', async () => {
  const { app, backend } = await setUpApp()
  const ids = ['plain', 'showcase-zero-margin', 'showcase-sportline-favorite']
  // The first tile names a route that the router does not have. The others share an existing one,
  // so only their ids decide whether they show.
  backend.setNavigation('TOP_SHOWCASE_NAVIGATION', [
    { id: 'lost', caption: 'lost', routeName: 'no-such-route' },
    ...ids.map((id) => ({ id, caption: id, routeName: RouteName.HOME })),
  ])
  await feedBootAnswers()
  await setUpRouter(app, addSampleRoutes)
  useMockedTheme()
  const strip = mountKeptAlive(useShowcaseNavigationComposable)
  const names = () => strip.result.items.value.map(({ name }) => name)
  // The zero-margin and the favorite tile have nothing to show yet.
  expect(names()).toEqual(['plain'])

  // Gives each conditional tile its content: the counters for the one, a favorite event for the
  // other.
  await useSportsTreeStore().reloadZeroMarginCounters()
  await useFavoritesEventsStore().toggleCustomerSportEvent({ id: '1', state: true })
  // The tiles appear at their places in the navigation, not at the end.
  expect(names()).toEqual(ids)
  strip.unmount()
})

// The first case fills in the theme in lower case, joins the two addresses with a single slash,
// and lets the style's 9px win over the icon's width of 32. In the second a full address is kept
// as it is, and a style that cannot be parsed leaves the 32px.
test.each([
  { src: '/tiles/{theme}.svg', iconStyle: '{"dark":{"width":"9px"}}', address: 'cdn/tiles/dark.svg', width: '9px' },
  { src: 'https://example.org/a.svg', iconStyle: '{broken', address: 'https://example.org/a.svg', width: '32px' },
])("a tile's picture $src is loaded from $address", ({ src, iconStyle, address, width }) => {
  const item = { id: 'a', iconCdn: { src, width: 32, height: 24 }, props: { iconStyle } }
  expect(getShowcaseIcon(item, { theme: 'DARK', imageCdnUrl: 'cdn/' })?.props).toEqual({
    src: address,
    alt: '',
    style: { width, height: '24px' },
  })
})

test('a tap on the zero-margin tile is counted under both of its keys', async () => {
  await setUpApp()
  const push = vi.spyOn(useAnalyticsService(), 'push')
  // This class has no entry in the counter keys, so it is counted under its own name, and then
  // once more as margin_0.
  handleNavigationItemClickAnalytics('zero-margin', 'Best odds')
  expect(push.mock.calls.map(([, payload]) => payload)).toEqual([
    { clickCounter: { 'zero-margin': 'shortcuts' } },
    { clickCounter: { margin_0: 'shortcuts' } },
  ])
})
