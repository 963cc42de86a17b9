import { computed } from 'vue'
import { useAdventNavigationItemsFilter } from '@/gamification/games/advent/entry/useAdventNavigationItemsFilter'
import { isString } from '@/kernel/guards/guards'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { useIsZeroMarginEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { useSportsTreeStore } from '@/sportline/data/sports-tree/useSportsTreeStore'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import {
  getNavigationItemRouteLocation,
  isUnregisteredNavigationRoute,
  reportSkippedNavigationItem,
} from '@/stores/navigation/navigationItemRoutes'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { useTheme } from '@/stores/theme/useTheme'
import {
  getShowcaseIcon,
  getThemeStyle,
  type ShowcaseItem,
  ShowcaseNavigationItemId,
  ShowcaseNavigationItemName,
} from './showcaseItem'

const PLACE = 'showcase'

const isZeroMarginItem = ({ id }: NavigationItem) =>
  id === ShowcaseNavigationItemId.ZERO_MARGIN || id === ShowcaseNavigationItemId.HIGHEST_ODDS

/** Whether the line has zero-margin offers. It is asked again while the strip is shown and has a tile for them. */
function useShowcaseNavigationZeroMarginComposable(getItems: () => readonly NavigationItem[]) {
  const tree = useSportsTreeStore()
  const isZeroMarginEnabled = useIsZeroMarginEnabledRef()

  useComponentSyncState(
    async (silent) => {
      if (getItems().some(isZeroMarginItem)) await tree.reloadZeroMarginCounters({ silent })
    },
    () => tree.zeroMarginUpdateInterval,
  )

  return computed(() => isZeroMarginEnabled.value && tree.hasZeroMargin)
}

export function useShowcaseNavigationComposable() {
  const router = useAppRouter()
  const menus = useNavigationItemsStore()
  const root = useRootStore()
  const siteConfig = useSiteConfigStore()
  const { theme } = useTheme()
  const { hasFavoritesOptimistic } = useCustomerFavoritesService()
  const isZeroMarginAvailable = useShowcaseNavigationZeroMarginComposable(() => menus.showcaseItems)
  const { filteredNavigationItems } = useAdventNavigationItemsFilter(() => menus.showcaseItems)

  function isAvailable(item: NavigationItem): boolean {
    if (isZeroMarginItem(item)) return isZeroMarginAvailable.value
    return item.id !== ShowcaseNavigationItemId.SPORTLINE_FAVORITE_EVENTS || hasFavoritesOptimistic.value
  }

  function toTiles(item: NavigationItem): ShowcaseItem[] {
    const location = getNavigationItemRouteLocation(item, PLACE)
    if (isUnregisteredNavigationRoute(router, location)) {
      reportSkippedNavigationItem(PLACE, item)
      return []
    }
    const className = isString(item.props?.className) ? item.props.className : undefined
    return [
      {
        key: `${item.id}-${theme.value}`,
        name: item.caption ?? '',
        className,
        icon: getShowcaseIcon(item, { theme: theme.value, imageCdnUrl: root.imageCdnUrl }),
        location,
        isHighlighted:
          className === ShowcaseNavigationItemName.ACTIONS && !!siteConfig.isPromotionsHighlightLinkEnabled,
        routerLinkThemeStyle: getThemeStyle(item.props?.routerLinkStyle, theme.value),
      },
    ]
  }

  return { items: computed(() => filteredNavigationItems.value.filter(isAvailable).flatMap(toTiles)) }
}
