/*
 * Follows menu items from the server's answer to what a screen shows or a tap reports, and
 * compares routes beside that. The store tests change the backend of `setUpApp`, have a store
 * load, and then read the marked lists. The table tests call the helpers directly, with a small
 * in-memory router.
 */
import { expect, test, vi } from 'vitest'
import { createMemoryHistory, createRouter } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import { isSameRoute } from '@/routing/isSameRoute'
import { useRouterStore } from '@/routing/useRouterStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { setUpApp } from '@testing/setUpApp'
import { markActiveItems } from './markActiveItems'
import type { NavigationItem } from './navigationItem'
import { getNavigationItemClickUrl, resolveNavigationRoute } from './navigationItemRoutes'
import { useNavigationItemsStore } from './useNavigationItemsStore'
import { useNavigationStore } from './useNavigationStore'

const live = { id: 'live', caption: 'Live', routeName: 'live' }
/**
 * It knows `sport` only, so `live` is an unregistered route here, and `sport` does not resolve
 * without an `id`.
 */
const router = createRouter({
  history: createMemoryHistory(),
  routes: [{ name: 'sport', path: '/sport/:id', component: {} }],
})

test.each<[string, Omit<NavigationItem, 'id'>, Omit<NavigationItem, 'id'>]>([
  ['its own route', { routeName: 'live', navigatedFrom: [] }, { isActive: true }],
  ['a fixed value over its route', { routeName: 'live', isActive: false }, {}],
  ['a listed route', { navigatedFrom: ['live'] }, { isActive: true }],
  ['its list over its children', { navigatedFrom: ['home'], children: [live] }, {}],
  ['a child', { children: [live] }, { isActive: true, children: [{ ...live, isActive: true }] }],
])("an item's activity follows %s", (_rule, item, changes) => {
  // `toEqual` ignores undefined keys, so the `children: undefined` of a marked item without
  // children needs no entry in the table.
  expect(markActiveItems([{ id: 'item', ...item }], 'live')).toEqual([{ id: 'item', ...item, ...changes }])
})

test('menus follow the server and the route, and keep what a refresh did not change or bring', async () => {
  const { backend } = await setUpApp()
  const navigation = useNavigationStore()
  const items = useNavigationItemsStore()
  backend.setNavigation('BOTTOM_NAVIGATION', [live])
  await navigation.updateDefaultNavigationConfig()
  expect(items.tabBarItems).toEqual([live])

  useRouterStore().setRealCurrentRouteName('live')
  const marked = items.tabBarItems
  await navigation.updateDefaultNavigationConfig()
  // Identity matters here: marking makes new copies, so the same array shows that an equal answer
  // did not replace the stored config and run the computed lists again.
  expect(items.tabBarItems).toBe(marked)

  // The emptied tab bar must not arrive: the promotions call merges its own group alone, and the
  // full refresh fails before it stores anything.
  backend.setNavigation('BOTTOM_NAVIGATION', [])
  backend.setNavigation('PROMOTION_CATEGORIES_NAVIGATION', [live])
  backend.addFault({ operation: 'getNavigationConfig', error: { errorCode: 'BROKEN' } })
  await navigation.fetchPromotionsNavigationConfig()
  await expect(navigation.updateDefaultNavigationConfig()).rejects.toThrow()
  expect([...items.tabBarItems, ...items.promotionCategoriesNavigationItems]).toMatchObject([
    { isActive: true },
    { isActive: true },
  ])
})

test('menus leave out the pages that the site has switched off, at any depth, until they are on again', async () => {
  const { backend } = await setUpApp()
  const site = useSiteConfigStore()
  const bonuses = { id: 'bonuses', routeName: RouteName.BONUSES }
  // Shares the route of `bonuses`, but its own address keeps it in the menu while that page is
  // off.
  const outside = { ...bonuses, id: 'outside', url: 'https://shop.test' }
  backend.setNavigation('BOTTOM_NAVIGATION', [{ ...live, children: [bonuses, outside] }, bonuses])
  await useNavigationStore().updateDefaultNavigationConfig()

  backend.patchSiteConfig({ bonuses: { bonusesEnable: false } })
  await site.updateSiteConfigSettings()
  expect(useNavigationItemsStore().tabBarItems).toEqual([{ ...live, children: [outside] }])

  // The test loads no menu again: the filter leaves the stored config whole, so both `bonuses`
  // items can return.
  backend.patchSiteConfig({ bonuses: { bonusesEnable: true } })
  await site.updateSiteConfigSettings()
  expect(useNavigationItemsStore().tabBarItems).toHaveLength(2)
})

// The number counts logged errors: broken `routeParams` give one on parsing and another when
// `sport` is then resolved without its `id`.
test.each<[Omit<NavigationItem, 'id'>, string, number]>([
  [{ url: '/fixed', routeName: 'unknown' }, '/fixed', 0],
  [{}, '', 0],
  [{ routeName: 'sport', props: { routeParams: '{"id":"7"}' } }, '/sport/7', 0],
  [{ routeName: 'sport', props: { routeParams: '{' } }, '', 2],
])('a tap on %j is reported as "%s"', (item, url, errors) => {
  const error = vi.spyOn(logger, 'error').mockImplementation(() => {})
  expect(getNavigationItemClickUrl(router, { id: 'item', ...item })).toBe(url)
  expect(error).toHaveBeenCalledTimes(errors)
})

test('an item with an unknown route is skipped, with one warning for each place', () => {
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {})
  for (const place of ['header', 'header', 'footer']) {
    expect(resolveNavigationRoute(router, { name: 'live' }, place, live)).toBeNull()
  }
  // The keys are `header:live` twice and `footer:live` once, so the second header call adds no
  // warning.
  expect(warn).toHaveBeenCalledTimes(2)
  expect(resolveNavigationRoute(router, '/sport/7', 'header', live)?.name).toBe('sport')
})

// Query order, `test-case` and `is-push` make no difference; a missing `b` or an added hash makes
// it another page.
test.each([
  ['/sport/1?b=2&a=1', true],
  ['/sport/1?a=1&b=2&test-case=x', true],
  ['/sport/1?a=1&b=2&is-push=1', true],
  ['/sport/1?a=1', false],
  ['/sport/1?a=1&b=2#top', false],
])('started with a test parameter, %s is the page /sport/1?a=1&b=2: %s', async (path, isSame) => {
  location.hash = '#/?test-case=x'
  await setUpApp()
  expect(isSameRoute(router.resolve(path), router.resolve('/sport/1?a=1&b=2'))).toBe(isSame)
})
