/*
 * Holds what the side menu does when something in it is pressed: it reports the click to
 * analytics, then navigates, opens a dialog or starts diagnostics. Page changes share navigate,
 * which also closes the menu. The active tab's id is read at the moment of a click, so a report
 * names the tab then shown.
 */
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useI18n } from '@/stores/i18n/useI18n'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { Ref } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAdventAnalytic } from '@/gamification/games/advent/entry/useAdventAnalytic'
import { useAppRouter } from '@/routing/useAppRouter'
import { useDiagnosticsStore } from '@/shell/diagnostics/useDiagnosticsStore'
import { reportLoginStart } from '@/shell/header/reportLoginStart'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { LanguageSelectorPlace } from '@/stores/i18n/LanguageSelectorPlace'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemClickUrl } from '@/stores/navigation/navigationItemRoutes'
import { TargetParamEnter } from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { SEARCH_CLICK_EVENT_ACTION, SearchClickLabel } from '@/vocabulary/analytics/eventLabels'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useClearCacheDialog } from './useClearCacheDialog'
import type { SidebarRow } from './useSidebarRows'

export function useSidebarActions(activeTabId: Readonly<Ref<string>>, closeMenu: () => void) {
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const diagnostics = useDiagnosticsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { setLanguageSelectorPlace } = useI18nLanguage()
  const { askToClearCache } = useClearCacheDialog()

  // The push is not awaited, so the menu starts closing while the page may still be loading.
  function navigate(location: RouteLocationRaw) {
    void router.push(location)
    closeMenu()
  }

  function reportRowClick({ caption }: NavigationItem, url: string) {
    analytics.pushDL(CommonEvent.SIDE_NAVIGATION, {
      click_text: caption ?? '',
      click_url: url,
      event_label: activeTabId.value,
      event_action: 'Navigation left side click',
    })
  }

  // The login state picks both the report and the destination: a customer goes to the profile, a
  // guest is counted as starting a login and goes to the login page.
  function openProfile() {
    if (isLoggedIn.value) {
      analytics.pushDL(CommonEvent.PROFILE_CLICK, { event_action: 'Profile logo click', event_label: 'Burger' })
    } else {
      reportLoginStart(TargetParamEnter.SIDE_MENU, 'Left side menu')
    }
    navigate({ name: isLoggedIn.value ? RouteName.PROFILE : RouteName.LOGIN })
  }

  // The general report goes out for every row opened here, and the support and bonus calendar rows
  // add one of their own. All of them precede the navigation.
  function openRow({ item, location }: SidebarRow) {
    reportRowClick(item, getNavigationItemClickUrl(router, item))
    if (item.routeName === RouteName.SUPPORT) {
      useSupportAnalytics().pushSupportAnalytics({
        click_text: useI18n().$t('TOVU_SUPPORT'),
        event_label: 'Profile sidebar tab',
        event_action: EventActionGoogleAnalytics.SUPPORT_BUTTON_CLICK,
      })
    }
    if (item.routeName === RouteName.BONUS_CALENDAR)
      useAdventAnalytic().pushEnterAdventAnalytic('Side navigation widget')
    analytics.navigationItemClick(item, isLoggedIn.value)
    // A row has no location when it leads to an outside address or has no route, so there is
    // nothing to push and the menu just closes.
    if (location) navigate(location)
    else closeMenu()
  }

  function openLanguage() {
    // The place is recorded before the language page is asked for, so it is already set when that
    // page opens.
    setLanguageSelectorPlace(LanguageSelectorPlace.HAMBURGERMENU)
    navigate({ name: RouteName.LANGUAGE })
  }

  function openSearch({ routeName }: NavigationItem) {
    analytics.clickMap({ search: 'sideMenuSearch' })
    navigate({ name: routeName })
    analytics.pushDL(CommonEvent.SEARCH_CLICK, {
      event_action: SEARCH_CLICK_EVENT_ACTION,
      event_label: SearchClickLabel.BURGER,
    })
  }

  // The row acts in place, so its report carries an empty address. The menu is not closed from
  // here, and the question appears while it is still open.
  function clearCache({ item }: SidebarRow) {
    reportRowClick(item, '')
    void askToClearCache()
  }

  function startDiagnostics() {
    void diagnostics.startDiagnostics(router)
    closeMenu()
  }

  return { openProfile, openRow, openLanguage, openSearch, clearCache, startDiagnostics }
}
