/*
 * Checks the tab bar as a whole, with real routes and one sample menu: which items it shows and
 * marks, what a tap does, and who navigates when the owner has kept that for itself. The last test
 * mounts the slip icon alone, to follow its count and its bounce.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { expectPage } from '@testing/routing/sampleRoutes'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpFrame } from '@testing/setUpFrame'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import { RouteName } from '@/vocabulary/routes/routeNames'
import TheTabBar from './TheTabBar.vue'
import VTabBarSlipIcon from './VTabBarSlipIcon.vue'

enableAutoUnmount(afterEach)
afterEach(() => vi.unstubAllGlobals())

const sports = RouteName.SPORTLINE_PREMATCH_EVENTS
/**
 * Neither "no-slip-page" nor "no-casino-page" is a registered route. The casino item is dropped
 * for that, while the slip item stays because it opens the slip and not a page.
 */
const BOTTOM_NAVIGATION = [
  {
    id: 'sports',
    caption: 'Sports',
    routeName: sports,
    children: [{ id: 'league', routeName: RouteName.SPORT_LEAGUE }],
  },
  { id: 'esport', caption: 'Esports', routeName: sports, props: { isESport: true } },
  { id: 'betslip', routeName: 'no-slip-page', props: { isBetSlip: true } },
  { id: 'live', caption: 'Live', routeName: RouteName.SPORTLINE_LIVE_EVENTS },
  { id: 'casino', caption: 'Casino', routeName: 'no-casino-page' },
  { id: 'deposit', caption: 'Deposit', props: { isDeposit: true } },
  { id: 'menu', caption: 'Menu', props: { isMenu: true } },
]

async function mountBar(path: string, props = {}) {
  const { router } = await setUpFrame({ BOTTOM_NAVIGATION })
  await router.push(path)
  return { router, bar: mount(TheTabBar, { props, attachTo: document.body }) }
}

// The league route belongs to the sports item through its child, so "/league/soccer" marks Sports.
// With "esport" in the path the same route marks Esports instead.
test.each([
  { path: '/live', active: ['Live'] },
  { path: '/league/soccer', active: ['Sports'] },
  { path: '/league/esport', active: ['Esports'] },
  { path: '/bets/esport', active: ['Esports'] },
  { path: '/promotions', active: [] },
])('on $path the active items are $active, and without one the bar hides', async ({ path, active }) => {
  const { bar } = await mountBar(path)
  // "Bet slip" comes from the translations, as the item itself has no caption.
  expect(bar.findAll('.tab-button__caption').map((caption) => caption.text())).toEqual([
    'Sports',
    'Esports',
    'Bet slip',
    'Live',
    'Deposit',
    'Menu',
  ])
  expect(bar.findAll('[aria-current]').map((button) => button.text())).toEqual(active)
  expect(bar.isVisible()).toBe(active.length > 0)
})

test('a tap reopens a section where it was left, and a second one scrolls to the top', async () => {
  vi.stubGlobal('dataLayer', [])
  const { bar, router } = await mountBar('/bets')
  const onScrollTop = vi.fn()
  useEventsBus().on(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, onScrollTop)
  // The bar has to take this remembered place into account: the tap leads to "/live/tennis",
  // although the analytics entry names the plain "#/live" of the item.
  useSportlinePersistLocation().setPersistLocation('live', { sportFamily: 'tennis' })

  await bar.get('.live').trigger('click')
  await expectPage(router, '/live/tennis')
  expect(dataLayerEntries('bottomNavigation')).toMatchObject([{ click_text: 'Live', click_url: '#/live' }])

  // The live page is now the current one, so this tap scrolls and does not navigate.
  await bar.get('.live').trigger('click')
  expect(onScrollTop).toHaveBeenCalledExactlyOnceWith({ smooth: true })
  await bar.get('.esport').trigger('click')
  await expectPage(router, '/bets/esport')
})

test('an owner that navigates itself is only told where to', async () => {
  const { bar, router } = await mountBar('/bets', { preventMenuRoutesChange: true })
  const push = vi.spyOn(router, 'push')
  await bar.get('.live').trigger('click')
  await bar.get('.esport').trigger('click')
  // Both ways of navigating are covered: the live item goes by its route name, and the e-sport
  // item by a location made for it. Each must emit its target and leave the router alone.
  expect(bar.emitted('click-menu-item')).toMatchObject([
    [{ location: { name: RouteName.SPORTLINE_LIVE_EVENTS } }],
    [{ location: { name: sports, params: { family: 'esport' } } }],
  ])
  expect(push).not.toHaveBeenCalled()
})

test('the menu item locks the page only while there is a menu', async () => {
  const { bar, router } = await mountBar('/live')
  await bar.get('.menu').trigger('click')
  expect(scrollLockService.isScrollLocked).toBe(true)
  // Leaving the page has to release the lock from the first tap, and on the new page a second tap
  // must not set it again.
  await router.push('/')
  await bar.get('.menu').trigger('click')
  expect(scrollLockService.isScrollLocked).toBe(false)
})

// Selections win over open bets: 3 and 7 show 3, while 0 and 7 show 7. Above two digits the label
// is cut, so 150 shows "99+".
test.each([
  { slipSize: 0, pendingBetsCount: 0, label: '0', bounces: false },
  { slipSize: 3, pendingBetsCount: 7, label: '3', bounces: true },
  { slipSize: 0, pendingBetsCount: 7, label: '7', bounces: true },
  { slipSize: 150, pendingBetsCount: 0, label: '99+', bounces: true },
])('$slipSize selections and $pendingBetsCount open bets show $label', async ({ label, bounces, ...counts }) => {
  // It starts from 2 so that every row changes the count, for instance from 2 to 7. The bounce
  // follows a change and not the first drawing, and a change to 0 does not bounce.
  const icon = mount(VTabBarSlipIcon, { props: { slipSize: 2 } })
  const isBouncing = () => icon.find('.slip-icon__count--bouncing').exists()
  expect(isBouncing()).toBe(false)
  await icon.setProps(counts)
  expect([icon.text(), isBouncing()]).toEqual([label, bounces])
})
