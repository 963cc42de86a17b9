/*
 * Turns the navigation items for the 404 page into links, resolving each against the app's router.
 * The list is computed, so it follows the store when the items change.
 */
import { computed } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useAppRouter } from '@/routing/useAppRouter'
import { resolveNavigationRoute } from '@/stores/navigation/navigationItemRoutes'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'

export interface ErrorPageLink {
  id: string
  caption?: string
  location: RouteLocationRaw
  href: string
}

/** The server's menu of the 404 page, less the items whose pages this app does not have. */
export function useNotFoundLinks() {
  const router = useAppRouter()
  const menus = useNavigationItemsStore()

  return computed(() =>
    menus.error404NavigationItems.flatMap((item): ErrorPageLink[] => {
      const { id, caption, routeName: name, props = {} } = item
      // An empty array makes flatMap drop the item; the same happens below when no route is found.
      if (!name) return []
      // Route params are text, so a prop such as 5 becomes '5'.
      const params = Object.fromEntries(Object.entries(props).map(([key, value]) => [key, String(value)]))
      const route = resolveNavigationRoute(router, { name, params }, 'error-404', item)
      return route ? [{ id, caption, location: route.fullPath, href: route.href }] : []
    }),
  )
}
