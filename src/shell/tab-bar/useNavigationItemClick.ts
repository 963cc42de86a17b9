/*
 * Decides what a tap on a navigation item does. Each tap is reported to analytics first and then
 * takes one path: the menu, the slip, a special location or the item's own route. The owner of the
 * bar can keep navigation to itself, in which case it only receives the location in an event.
 */
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { EmitFn } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { usePaymentsDepositsNavigation } from '@/payments/core/usePaymentsDepositsNavigation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useTabBarSlipButton } from '@/slip/core/loading/useTabBarSlipButton'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { isSportlinePersistLocationRouteName } from '@/sportline/data/navigation/persistLocationRoutes'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useSportlineNavigationHandler } from '@/sportline/presentation/links/useSportlineNavigationHandler'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemClickUrl } from '@/stores/navigation/navigationItemRoutes'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { isBetSlipNavigationItem, isDepositNavigationItem, isESportNavigationItem } from './tabBarItems'

export type TheTabBarEvents = { 'click-menu-item': [target: { location: RouteLocationRaw }] }

/**
 * The last argument is a function so that it is asked at each tap and a later change of the
 * owner's setting still counts.
 */
export function useNavigationItemClick(
  emit: EmitFn<TheTabBarEvents>,
  openMenu: () => void,
  preventMenuRoutesChange: () => boolean,
) {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const bus = useEventsBus()
  const analytics = useAnalyticsService()
  const { openSlip } = useTabBarSlipButton()
  const { isLoggedIn } = useIsLoggedIn()
  const { resolveDepositsLocation } = usePaymentsDepositsNavigation()
  const { resolveSportlinePersistPageLink } = useSportlineNavigationHandler()

  // It runs before the tap is acted on, so taps that lead nowhere are reported as well, such as a
  // second one on a page that is still loading.
  function report(item: NavigationItem) {
    analytics.pushDL(CommonEvent.BOTTOM_NAVIGATION, {
      click_text: item.caption,
      click_url: isBetSlipNavigationItem(item) ? '' : getNavigationItemClickUrl(router, item),
      event_action: 'Navigation bottom click',
    })
    analytics.navigationItemClick(item, isLoggedIn.value)
    if (item.routeName !== RouteName.SUPPORT) return
    analytics.pushDL(CommonEvent.SUPPORT_INTERACTION, {
      click_text: item.caption,
      event_action: 'Support button click',
      event_label: 'Tab bar support',
    })
  }

  // The owner hears of these targets only when it navigates itself. For ordinary routes, openRoute
  // emits the event in both cases.
  function openSpecialTarget(location: RouteLocationRaw) {
    if (preventMenuRoutesChange()) emit('click-menu-item', { location })
    else void router.push(location)
  }

  function openRoute(name: string) {
    // It is on its way. Another push would begin anew.
    if (name === routerStore.nextRouteName) return
    // This compares with the page still shown. If a tap on Live is under way from Sports, tapping
    // Live again ends above, while tapping Sports arrives here and stays on the page.
    if (name === router.getName()) {
      router.stay()
      bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: true })
      return
    }
    // Some sports pages reopen where they were left, so their link may carry more than the name,
    // such as the sport last chosen.
    const location = isSportlinePersistLocationRouteName(name) ? resolveSportlinePersistPageLink(name) : { name }
    emit('click-menu-item', { location })
    if (!preventMenuRoutesChange()) void router.push(location)
  }

  // The order matters, as an item can have both a flag and a route. The e-sport item may share its
  // route name with the sports item, and tested by route first it would open the wrong page. An
  // item with neither flag nor route is reported and does nothing more.
  function onNavigationItemClick(item: NavigationItem) {
    report(item)
    if (item.props?.isMenu) openMenu()
    else if (isBetSlipNavigationItem(item)) void openSlip()
    else if (isESportNavigationItem(item)) openSpecialTarget(resolveSportsPageLink({ urlName: SportFamily.ESport }))
    else if (isDepositNavigationItem(item)) openSpecialTarget(resolveDepositsLocation())
    else if (item.routeName) openRoute(item.routeName)
  }

  return { onNavigationItemClick }
}
