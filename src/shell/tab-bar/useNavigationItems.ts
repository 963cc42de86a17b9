import { computed, type Ref } from 'vue'
import type { RouteLocationNormalizedLoaded } from 'vue-router'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useTabBarSlipButton } from '@/slip/core/loading/useTabBarSlipButton'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { useI18n } from '@/stores/i18n/useI18n'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { isUnregisteredNavigationRoute, reportSkippedNavigationItem } from '@/stores/navigation/navigationItemRoutes'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isBetSlipNavigationItem, isBetSlipTabBarItem, isESportNavigationItem } from './tabBarItems'

type Items = Readonly<Ref<readonly NavigationItem[]>>

function isESportPage({ name, params }: RouteLocationNormalizedLoaded): boolean {
  if (name === RouteName.SPORTLINE_PREMATCH_EVENTS) return params.family === SportFamily.ESport
  const hasSportFamily = name === RouteName.SPORT_LEAGUE || name === RouteName.SPORT_EVENT_DETAILS
  return hasSportFamily && params.sportFamily === SportFamily.ESport
}

/** The items that lead somewhere in this application. */
export function useVTabBarItems(items: Items) {
  const router = useAppRouter()

  function isShown(item: NavigationItem): boolean {
    const hasTarget = item.routeName
      ? !isUnregisteredNavigationRoute(router, { name: item.routeName })
      : item.props?.isMenu || isBetSlipNavigationItem(item) || isESportNavigationItem(item)
    if (hasTarget || isBetSlipTabBarItem(item)) return true
    reportSkippedNavigationItem('tab-bar', item)
    return false
  }

  return { tabBarItems: computed(() => items.value.filter(isShown)) }
}

/** The items as the bar shows them on the current page. */
export function useNavigationItems({ tabBarItems }: { tabBarItems: Items }) {
  const route = useAppRoute()
  const { $t } = useI18n()
  const { slipEventsCount, pendingBetsCount } = useTabBarSlipButton()

  const isOnPage = ({ routeName }: NavigationItem) => !!routeName && routeName === route.name
  const ownsPage = (item: NavigationItem) => isOnPage(item) || !!item.children?.some(isOnPage)

  const navigationItems = computed(() => {
    const items = tabBarItems.value
    // The e-sport item shares its routes with the sports item.
    const isActive = isESportPage(route) && items.some(isESportNavigationItem) ? isESportNavigationItem : ownsPage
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
