/*
 * Mounts the side menu in a prepared application frame and checks it from outside: which rows a
 * guest is offered on a page, what a click on a row sets off, how the menu closes, and which
 * swipes shut the panel. The menu tests go through openMenu, which supplies three tabs, moves to a
 * path, opens the menu and waits for its dialog. The swipe cases mount the panel container alone,
 * as they need neither tabs nor rows.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { eventually } from '@testing/eventually'
import { expectPage } from '@testing/routing/sampleRoutes'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpFrame } from '@testing/setUpFrame'
import { Theme } from '@/kernel/enums/Theme'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import { RouteName } from '@/vocabulary/routes/routeNames'
import SidebarMenuContainer from './panel/SidebarMenuContainer.vue'
import TheSidebarMenu from './TheSidebarMenu.vue'
import { toggleSideMenu } from './toggleSideMenu'
import { usePhoneMenuStore } from './usePhoneMenuStore'

enableAutoUnmount(afterEach)
afterEach(() => vi.unstubAllGlobals())

const row = (caption: string, routeName: string) => ({ id: caption, caption, routeName })
const generic = {
  id: 'generic',
  props: { isGeneric: true },
  children: [
    { id: 'theme', caption: 'Theme', props: { isThemeSwitcher: true } },
    { id: 'cache', caption: 'Cache', props: { isCacheCleaner: true } },
  ],
}
/**
 * The computed key puts the marker on the tab itself, where the choice of the active tab looks for
 * it: the flag 'isSportTab' becomes props { isSportTab: true }. The tabs share one generic group.
 */
const tab = (id: string, flag: string, ...children: ReturnType<typeof row>[]) => ({
  id,
  caption: id,
  props: { [flag]: true },
  children: [{ id: 'primary', props: { isPrimary: true }, children }, generic],
})
/**
 * Lobby names a route that is not registered, so its absence from the expected rows shows that
 * such entries are dropped.
 */
const SIDEBAR_LEFT_TAB_NAVIGATION = [
  tab('casino', 'isEGSTab', row('Home', RouteName.HOME), row('Lobby', 'no-casino-page')),
  tab('sport', 'isSportTab', row('Sports', RouteName.SPORTLINE_PREMATCH_EVENTS)),
  tab('promo', 'isPromoTab', row('Offers', RouteName.PROMOTIONS)),
]

async function openMenu(path: string, open = toggleSideMenu) {
  const { router } = await setUpFrame({ SIDEBAR_LEFT_TAB_NAVIGATION })
  await router.push(path)
  const menu = mount(TheSidebarMenu, { global: { stubs: { LanguageSwitcherButton: true } } })
  open()
  await eventually(() => menu.get('[role=dialog]'))
  return { router, menu, getRows: () => menu.findAll('.menu-row').map((entry) => entry.text()) }
}

test.each([
  { path: '/live', rows: ['Sports', 'Theme'] },
  { path: '/promotions', rows: ['Offers', 'Theme'] },
  { path: '/login', rows: ['Home', 'Theme'] },
])('on $path a guest is offered $rows', async ({ path, rows }) => {
  const { getRows } = await openMenu(path)
  expect(getRows()).toEqual(rows)
})

test('a forced theme takes the theme row away', async () => {
  const { getRows } = await openMenu('/live')
  useThemeStore().setCustomTheme({ reason: 'game', value: Theme.DARK })
  await nextTick()
  expect(getRows()).toEqual(['Sports'])
})

test('a row is reported, opens its page and closes the menu, also one that the tab bar opened', async () => {
  vi.stubGlobal('dataLayer', [])
  const { menu, router } = await openMenu('/live', () => usePhoneMenuStore().openMenu())
  await menu.get('a.menu-row').trigger('click')
  await expectPage(router, '/bets')

  // The label is the id of the active tab, which /live has made 'sport'.
  expect(dataLayerEntries('sideNavigation')).toMatchObject([{ click_text: 'Sports', event_label: 'sport' }])
  await eventually(() => expect(menu.find('[role=dialog]').exists()).toBe(false))
  // The store and the panel lock scrolling under different owners, so the page moves again only
  // when both have let go.
  expect(scrollLockService.isScrollLocked).toBe(false)
})

test('the back button closes the menu, and the page stays', async () => {
  const { menu, router } = await openMenu('/live')
  window.history.back()
  await eventually(() => expect(menu.find('[role=dialog]').exists()).toBe(false))
  expect(router.currentRoute.value.path).toBe('/live')
})

// Each swipe starts at (280, 300). Ending at x = 100 is a movement of -180, past the 80 pixels
// that close; x = 240 gives -40, and the panel returns. At (260, 100), 200 pixels of height
// outweigh 20 sideways, which counts as scrolling.
test.each([
  { swipe: 'a long swipe', to: { clientX: 100, clientY: 310 }, closes: true },
  { swipe: 'a short swipe', to: { clientX: 240, clientY: 300 }, closes: false },
  { swipe: 'a vertical swipe', to: { clientX: 260, clientY: 100 }, closes: false },
  { swipe: 'a long swipe right after scrolling', to: { clientX: 100, clientY: 300 }, scrolls: true, closes: false },
])('$swipe closes the panel: $closes', async ({ to, scrolls, closes }) => {
  await setUpFrame()
  // A frozen clock keeps the scroll case inside the 300 ms rest, however slowly the test runs.
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now())
  const panel = mount(SidebarMenuContainer, { slots: { default: 'rows' } })
  if (scrolls) await panel.get('.menu-panel__content').trigger('scroll')
  await panel.trigger('mousedown', { clientX: 280, clientY: 300, button: 0 })
  await panel.trigger('mousemove', to)
  await panel.trigger('mouseup')
  now.mockRestore()

  expect(Boolean(panel.emitted('close-menu'))).toBe(closes)
  // The space before 0px matters: '-180px' also ends in '0px', so without it a panel left aside
  // would pass as returned.
  expect(panel.get('[role=dialog]').attributes('style')).toContain(closes ? '-180px' : ' 0px')
})
