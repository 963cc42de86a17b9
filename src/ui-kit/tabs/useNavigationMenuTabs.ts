import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { mapNavigationItemToTabItem } from './mapNavigationItemToTabItem'

/** A menu as tabs, without the items that lack a caption or a page. */
export function useNavigationMenuTabs({
  navigationItems,
}: {
  navigationItems: MaybeRefOrGetter<readonly NavigationItem[]>
}) {
  const router = useAppRouter()
  return {
    navigationItemsMap: computed(() =>
      toValue(navigationItems)
        .filter(({ caption, routeName }) => caption && isRouteRegistered(routeName))
        .map((item) => mapNavigationItemToTabItem(item, router)),
    ),
  }
}
