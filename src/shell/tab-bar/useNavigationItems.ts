/*
 * Turns the configured menu into the items the bar draws. The first function drops items without a
 * page, and the second marks the active ones from the current route and the one being loaded. Both
 * results are computed, so they follow the menu, the route and the language.
 */
import { computed, type Ref } from 'vue'
import type { RouteLocationNormalizedLoaded } from 'vue-router'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useTabBarSlipButton } from '@/slip/core/loading/useTabBarSlipButton'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { useI18n } from '@/stores/i18n/useI18n'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { isUnregisteredNavigationRoute, reportSkippedNavigationItem } from '@/stores/navigation/navigationItemRoutes'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isBetSlipNavigationItem, isBetSlipTabBarItem, isESportNavigationItem } from './tabBarItems'

type Items = Readonly<Ref<readonly NavigationItem[]>>

function isESportPage({ name, params }: RouteLocationNormalizedLoaded): boolean {
  // The pages name the parameter differently: the list of events has "family", while a league and
  // an event have "sportFamily".
  if (name === RouteName.SPORTLINE_PREMATCH_EVENTS) return params.family === SportFamily.ESport
  const hasSportFamily = name === RouteName.SPORT_LEAGUE || name === RouteName.SPORT_EVENT_DETAILS
  return hasSportFamily && params.sportFamily === SportFamily.ESport
}

/** Without the items whose page this application lacks. */
export function useVTabBarItems(items: Items) {
  const router = useAppRouter()

  function isShown(item: NavigationItem): boolean {
    // The slip item is kept whatever its route, because a tap on it opens the slip. For the
    // others, being left out is also reported, each time the list is computed anew.
    if (isBetSlipTabBarItem(item) || !isUnregisteredNavigationRoute(router, { name: item.routeName })) return true
    reportSkippedNavigationItem('tab-bar', item)
    return false
  }

  return { tabBarItems: computed(() => items.value.filter(isShown)) }
}

/** The items as the bar shows them on the current page. */
export function useNavigationItems({ tabBarItems }: { tabBarItems: Items }) {
  const route = useAppRoute()
  const routerStore = useRouterStore()
  const { $t } = useI18n()
  const { slipEventsCount, pendingBetsCount } = useTabBarSlipButton()

  // An item also owns the pages of its children. The check for a route name keeps items without
  // one, such as the menu, from matching when no navigation is pending and the name is undefined.
  const ownsPage = (name: unknown) => (item: NavigationItem) =>
    [item, ...(item.children ?? [])].some(({ routeName }) => !!routeName && routeName === name)

  const navigationItems = computed(() => {
    const items = tabBarItems.value
    const ownsNextPage = ownsPage(routerStore.nextRouteName)
    const hasESport = items.some(isESportNavigationItem)
    // The e-sport item shares its routes with the sports item.
    const ownsShownPage = hasESport && isESportPage(route) ? isESportNavigationItem : ownsPage(route.name)
    // The tapped tab is marked at once, before its page has come. A bar that hides does not come up for it.
    const isTabTapped = !hasESport && items.some(ownsNextPage) && items.some(ownsShownPage)
    // With no e-sport item, tapping Live on the Sports page marks Live at once. With one, the mark
    // waits for the page, since the route name alone cannot tell the two items apart. From a page
    // that no item owns, nothing is marked until the new page is shown.
    const isActive = isTabTapped ? ownsNextPage : ownsShownPage
    // Each item is copied, so the configured menu keeps its own captions and gets no active flag.
    return items.map((item): NavigationItem => ({
      ...item,
      caption: isBetSlipNavigationItem(item) ? $t('JS_TOVU_NAVIGATION_BESLIP') : item.caption,
      isActive: isActive(item),
    }))
  })

  return {
    navigationItems,
    hasActiveNavigationItem: computed(() => navigationItems.value.some(({ isActive }) => isActive)),
    slipEventsCount,
    pendingBetsCount,
  }
}
