/*
 * Starts the application as a guest, with navigation menus chosen by the test, for checking what
 * surrounds a page. The menus and the site configuration are set on the back end first, then the
 * boot answers are fed, and the router comes last.
 */
import type { NavigationItem } from '@backend/core/defineSubject'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from './feedBootAnswers'
import { setUpApp } from './setUpApp'
import { blankPage, setUpRouter } from './routing/setUpRouter'
import { useMockedTheme } from './useMockedTheme'

const PAGES = {
  [RouteName.SPORTLINE_LIVE_EVENTS]: '/live/:family?',
  [RouteName.SPORTLINE_PREMATCH_EVENTS]: '/bets/:family?',
  [RouteName.SPORT_LEAGUE]: '/league/:sportFamily',
  [RouteName.PROMOTIONS]: '/promotions',
  [RouteName.LOGIN]: '/login',
}

function addPages(router: AppRouter) {
  for (const [name, path] of Object.entries(PAGES)) {
    // The phone menu is blank as well, so neither part of a route brings content of its own.
    router.addDefaultRoute({ name, path, component: blankPage, phoneMenu: blankPage })
  }
}

/** A started application with a few blank pages, for tests of the bars and menus around a page. */
export async function setUpFrame(menus: Record<string, NavigationItem[]> = {}) {
  const { app, backend } = await setUpApp()
  // Keys are navigation groups; with no menus given, the back end's navigation stays as it was.
  for (const [group, items] of Object.entries(menus)) backend.setNavigation(group, items)
  backend.patchSiteConfig({ sportLine: { familyFilterResetEnabled: false } })
  await feedBootAnswers()
  useMockedTheme()
  useEventsBus().initialize()
  return { backend, router: await setUpRouter(app, addPages) }
}
