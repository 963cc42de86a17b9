import { useRouterStore } from '@/routing/useRouterStore'
import { markActiveItems } from './markActiveItems'
import type { NavigationGroup } from './NavigationGroup'
import type { NavigationItem } from './navigationItem'
import { useNavigationStore } from './useNavigationStore'

export function useFilterNavigationItems() {
  const navigation = useNavigationStore()
  const routerStore = useRouterStore()

  /** A group's items, marked for the current route once there is one. */
  function getNavigationItems(group: NavigationGroup): readonly NavigationItem[] {
    const items = navigation.navigationConfig[group] ?? []
    const routeName = routerStore.realCurrentRouteName
    return routeName ? markActiveItems(items, routeName) : items
  }

  return { getNavigationItems }
}
