import { computed, type ComputedRef } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { markActiveItems } from './markActiveItems'
import type { NavigationGroup } from './NavigationGroup'
import type { NavigationItem } from './navigationItem'
import { isPageSwitchedOff } from './pageSwitches'
import { useNavigationStore } from './useNavigationStore'

/** The server sends the same menus whatever the site has switched off. */
function withoutClosedPages(items: readonly NavigationItem[]): readonly NavigationItem[] {
  return items
    .filter(({ routeName, url }) => url || !isPageSwitchedOff(routeName))
    .map((item) => (item.children ? { ...item, children: [...withoutClosedPages(item.children)] } : item))
}

export function useFilterNavigationItems() {
  const navigation = useNavigationStore()
  const routerStore = useRouterStore()

  /** Apart from the marks, which change with every page. */
  const openItems = new Map<NavigationGroup, ComputedRef<readonly NavigationItem[]>>()

  /** A group's items, marked for the page that is opening or, where none leads there, for the one on show. */
  function getNavigationItems(group: NavigationGroup): readonly NavigationItem[] {
    const list = openItems.get(group) ?? computed(() => withoutClosedPages(navigation.navigationConfig[group] ?? []))
    openItems.set(group, list)
    const items = list.value
    const { nextRouteName, realCurrentRouteName } = routerStore
    const marked = nextRouteName ? markActiveItems(items, nextRouteName) : []
    if (marked.some(({ isActive }) => isActive)) return marked
    return realCurrentRouteName ? markActiveItems(items, realCurrentRouteName) : items
  }

  return { getNavigationItems }
}
