/*
 * Turns the menu items of the navigation store into tabs with ready links, and handles clicks on
 * them. An item becomes one tab or none, and the list is computed again when the store's items
 * change. Whether a tab carries a path decides who navigates on a click: the router or the
 * browser.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSportlineNavigationHandler } from '@/sportline/presentation/links/useSportlineNavigationHandler'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemRouteLocation, resolveNavigationRoute } from '@/stores/navigation/navigationItemRoutes'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'

const PLACE = 'TopNavigation'

export interface TopNavigationTab {
  item: NavigationItem
  href: string
  /** Absent for an item with a fixed address, which the link itself opens. */
  path?: string
}

/** The server's top menu, without the items whose page this build lacks. */
export function useTopNavigationTabs() {
  const router = useAppRouter()
  const menus = useNavigationItemsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { resolveSportlinePersistPageLink } = useSportlineNavigationHandler()

  // Returns an array so that flatMap can drop an item by getting an empty one. A fixed address
  // wins over a route name, and an item with neither is left out.
  function toTabs(item: NavigationItem): TopNavigationTab[] {
    if (item.url) return [{ item, href: item.url }]
    if (!item.routeName) return []
    const location = item.props?.isSportline
      ? resolveSportlinePersistPageLink(item.routeName)
      : getNavigationItemRouteLocation(item, PLACE)
    const route = resolveNavigationRoute(router, location, PLACE, item)
    return route ? [{ item, href: route.href, path: route.fullPath }] : []
  }

  // The click is reported before the path is checked, so tabs with a fixed address are counted
  // too. Those return before preventDefault, which leaves the browser to follow the link.
  function onTabClick({ item, path }: TopNavigationTab, event: Event): void {
    useAnalyticsService().navigationItemClick(item, isLoggedIn.value, PLACE)
    if (!path) return
    event.preventDefault()
    void router.push(path)
  }

  return { tabs: computed(() => menus.topNavigationItems.flatMap(toTabs)), onTabClick }
}
