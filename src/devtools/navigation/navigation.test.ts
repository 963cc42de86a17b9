/*
 * Tests the navigation tools against a router with a few blank pages, where an unknown route or an
 * empty parameter really fails. The tabs run inside a mounted component, get typed values as input
 * events and are read through their refs, after a tick where a watcher has to run first. The last
 * tests call the error formatter and the routing data parser directly.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { formatCaughtRouterError } from './openRoute'
import { useLandingsTab } from './useLandingsTab'
import { useNavigationTab } from './useNavigationTab'
import { parseRoutingData } from './useRoutingDataTab'

/**
 * Set up anew before each test, so that none starts from the address where another one ended.
 */
let router: AppRouter

beforeEach(async () => {
  const { app } = await setUpApp()
  router = await setUpRouter(app, (target) => {
    target.addDefaultRoute({ name: RouteName.COUPONS, path: '/my-coupons/:id?', component: blankPage })
    target.addDefaultRoute({ name: RouteName.PROMOTION_DETAILS, path: '/promo/:categoryId/:id', component: blankPage })
  })
})

/**
 * Runs a composable in the setup of a throwaway component, so that its injections and watchers
 * have an instance to belong to. Mounting calls setup synchronously, so the result is there right
 * after it.
 */
function run<Result>(useSubject: () => Result): Result {
  let result: Result | undefined
  mount({
    setup() {
      result = useSubject()
      return () => null
    },
  })
  if (!result) throw new Error('Nothing was set up')
  return result
}

const typed = (value: string) => ({ target: { name: '', value } })

test('the routes of this build open with the parameters that were typed for them', async () => {
  const tab = run(useNavigationTab)
  // The order follows the route names, not the keys in the labels: by key, COUPONS would come
  // before HOME.
  expect(tab.routeOptions.map(({ label }) => label)).toEqual([
    '/ | HOME',
    '/my-coupons/:id? | COUPONS',
    '/404 | ERROR_NOT_FOUND_404',
    '/promo/:categoryId/:id | PROMOTION_DETAILS',
  ])
  expect([tab.selectedRoute.value, tab.routeParams.value]).toEqual([RouteName.HOME, []])

  tab.onRouteChange(typed(RouteName.PROMOTION_DETAILS))
  // The watcher that empties the fields runs on the next tick, and would wipe anything typed
  // before it.
  await nextTick()
  // Only id is filled in. categoryId is still empty, which the router refuses for a required
  // parameter.
  tab.onParamInput('id', typed('42'))
  await tab.goToRoute()
  expect(tab.navigationError.value).toContain('categoryId')
  tab.onParamInput('categoryId', typed('all'))
  await tab.goToRoute()
  expect([tab.navigationError.value, router.currentRoute.value.path]).toEqual(['', '/promo/all/42'])

  // The address is already open, so the router resolves with a failure instead of throwing, and
  // the text comes from formatNavigationFailure.
  await tab.goToRoute()
  expect(tab.navigationError.value).toMatch(/^Navigation failed \(duplicated\)\n.*\nto: \/promo\/all\/42$/)
  tab.onRouteChange(typed(RouteName.COUPONS))
  await nextTick()
  expect([tab.navigationError.value, tab.paramValues.value]).toEqual(['', { id: '' }])
})

test('the landings follow the site, and say why one is missing', async () => {
  const siteConfig = useSiteConfigStore()
  const setAdvent = (isAdventCalendarEnabled: boolean) =>
    siteConfig.handleSiteConfigSettings({ bonusGames: { isAdventCalendarEnabled } })
  setAdvent(true)
  const tab = run(useLandingsTab)
  // Only the calendar's switch was turned on. VIP and Pre-VIP are enabled in the build too, but
  // their own switches keep them out.
  expect(tab.landingOptions.value.map(({ label }) => label)).toEqual([
    'Coupons (/my-coupons/:id?)',
    'Bonus Calendar (/bonus-calendar)',
    'Bonus Calendar Prizes (/bonus-calendar/prizes)',
    'Path to VIP (/loyalty)',
    'Plain Survey (/survey)',
  ])

  tab.onLandingChange(typed(RouteName.BONUS_CALENDAR))
  await tab.goToLanding()
  // Being available does not mean being registered: the build and the site allow this landing, but
  // the test's router has no such route.
  expect(tab.navigationError.value).toContain('Route not found')
  setAdvent(false)
  await nextTick()
  // The chosen landing has left the options, so the selection falls back to the first one.
  expect(tab.selectedLanding.value).toBe(RouteName.COUPONS)
  expect(tab.unavailableLandings.value.map(({ name }) => name)).toContain('Bonus Calendar')
})

// Each row takes another branch: a value that is no Error, an Error with a message, one with
// nothing to tell, and a router error of type 1, which quotes both locations.
test.each([
  { failure: 'plain', text: 'plain' },
  { failure: new Error('a guard failed'), text: 'a guard failed' },
  { failure: new Error(''), text: '(empty error message)' },
  {
    failure: Object.assign(new Error(''), { type: 1, location: { name: 'a' }, currentLocation: { path: '/b' } }),
    text: expect.stringMatching(/^Route not found.*\n\nAttempted location:\n{"name":"a"}\n\nCurrent location:\n{"path/),
  },
])('a router error reads "$text"', ({ failure, text }) => {
  expect(formatCaughtRouterError(failure)).toEqual(text)
})

test('of two records of one route the later one wins, and anything but a list is refused', () => {
  // The two 'home' records collide and '/b' replaces '/a', while 'rules' is kept although it has
  // no path.
  const records = [{ name: 'home', path: '/a' }, { name: 'rules' }, { name: 'home', path: '/b' }]
  expect(parseRoutingData(JSON.stringify(records), 'OK')).toEqual({
    result: 'OK',
    routing: { home: records[2], rules: records[1] },
  })
  expect(() => parseRoutingData('{}', 'OK')).toThrow('Routing data is not an array')
})
