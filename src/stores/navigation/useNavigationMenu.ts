import { computed, type MaybeRefOrGetter, ref, toValue, watch } from 'vue'
import { getRouteName } from '@/routing/routePredicates'
import { useAppRouter } from '@/routing/useAppRouter'
import { getNavigationItemByKey } from './getNavigationItemByKey'
import type { NavigationItem } from './navigationItem'

export interface NavigationMenuOptions {
  navigationItems: MaybeRefOrGetter<readonly NavigationItem[]>
  /** A tap on the item that is active counts too. */
  isSameRouteNameClickEnabled?: boolean
}

/** Which item of a menu is active. A tapped item is so at once, before its page has come. */
export function useNavigationMenu({ navigationItems, isSameRouteNameClickEnabled }: NavigationMenuOptions) {
  const { currentRoute } = useAppRouter()
  const clickedRouteName = ref<string>()
  /** Of several items that hold a route, the one that was active stays so. */
  let lastActive: NavigationItem | undefined

  const activeNavigationItem = computed(() => {
    const routeName = clickedRouteName.value ?? getRouteName(currentRoute.value)
    if (!routeName) return undefined
    const items = toValue(navigationItems)
    const holdsRoute = ({ children }: NavigationItem) => !!getNavigationItemByKey('routeName', routeName, children)
    const active =
      lastActive && holdsRoute(lastActive)
        ? lastActive
        : (items.find(holdsRoute) ?? items.find((item) => item.routeName === routeName))
    lastActive = active ?? lastActive
    return active
  })

  /** Gives the item to go to, or nothing when the tap changes nothing. */
  function prepareItemActivation(id: string): NavigationItem | undefined {
    const item = getNavigationItemByKey('id', id, toValue(navigationItems))
    if (!item || (item.routeName === clickedRouteName.value && !isSameRouteNameClickEnabled)) return undefined
    clickedRouteName.value = item.routeName
    return item
  }

  watch(
    currentRoute,
    (route) => {
      const name = getRouteName(route)
      clickedRouteName.value = toValue(navigationItems).some(({ routeName }) => routeName === name) ? name : undefined
    },
    { immediate: true },
  )

  return {
    activeNavigationItem,
    activeNavigationItemId: computed(() => activeNavigationItem.value?.id ?? ''),
    prepareItemActivation,
  }
}
