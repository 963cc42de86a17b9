/*
 * Turns the promotion categories of the navigation into tabs, marks the one that matches the
 * current route and handles clicks on them. Categories are first rewritten into items with a known
 * route, and the tabs, the active id and the click handler all work from that same filtered list,
 * so an id given out here can be found again on a click.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CategoryType } from '@/api/enums/promotions'
import { getCustomerPromotionsCountLabel } from '@/promotions/store/customerPromotions'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemRouteLocation } from '@/stores/navigation/navigationItemRoutes'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { mapNavigationItemToTabItem } from '@/ui-kit/tabs/mapNavigationItemToTabItem'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Copies only the fields a tab needs; children are dropped. The bonus wallet has its own route and
 * therefore loses its route parameters.
 */
function toTabTarget({ id, caption, props }: NavigationItem): NavigationItem {
  if (props?.type === CategoryType.BONUS_WALLET) {
    return { id, caption, routeName: RouteName.BONUS_WALLET, props: { ...props, routeParams: undefined } }
  }
  // The tab for all promotions has no parameters. Others keep their own or get them from the id as
  // JSON text: "slots" becomes {"categoryId":"slots"}.
  const routeParams =
    props?.type === CategoryType.ALL ? undefined : (props?.routeParams ?? JSON.stringify({ categoryId: id }))
  return { id, caption, routeName: RouteName.PROMOTIONS, props: { ...props, routeParams } }
}

export function usePromotionsTabsRouteComponent() {
  const router = useAppRouter()
  const route = useAppRoute()
  const navigation = useNavigationItemsStore()
  const { isLoggedIn } = useIsLoggedIn()

  const navigationItems = computed(() =>
    navigation.promotionCategoriesNavigationItems
      .map(toTabTarget)
      .filter(({ caption, routeName }) => caption && isRouteRegistered(routeName)),
  )

  const items = computed(() => {
    // Counted from the unmapped navigation, because the mapped items no longer have children. The
    // label is text, so a logged-in customer with no promotions still gets a "0" badge.
    const count = getCustomerPromotionsCountLabel(navigation.promotionCategoriesNavigationItems, isLoggedIn.value)
    return navigationItems.value.map((item) => ({
      ...mapNavigationItemToTabItem(item, router),
      badge: count && item.props?.type === CategoryType.CUSTOMER ? { label: count } : undefined,
    }))
  })

  // The wallet route is recognised by type. On other routes the category id decides, and without
  // one the tab for all promotions is active.
  function isActive({ id, props }: NavigationItem): boolean {
    if (route.name === RouteName.BONUS_WALLET) return props?.type === CategoryType.BONUS_WALLET
    return route.params.categoryId ? id === route.params.categoryId : props?.type === CategoryType.ALL
  }

  async function tabClick(tabId: string) {
    const item = navigationItems.value.find(({ id }) => id === tabId)
    if (!item) return
    const event = MarketingEvent.PROMO_SWIPER_TABS_FILTER_APPLIED
    useAnalyticsService().pushDL(event, {
      event,
      click_text: item.caption ?? '',
      event_action: EventActionGoogleAnalytics.PROMO_SWIPER_TABS_FILTER_APPLIED,
    })
    // Replaces the history entry, so that Back leaves the promotions instead of stepping through
    // the tabs.
    await router.replace(getNavigationItemRouteLocation(item, 'promotions tabs'), { resetScrollPosition: true })
  }

  return { items, activeId: computed(() => navigationItems.value.find(isActive)?.id ?? ''), tabClick }
}
