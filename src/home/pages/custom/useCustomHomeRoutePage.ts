/*
 * Drives the custom home while it is mounted: it moves on to the bet type's page as soon as there
 * is one, and it reports the page view.
 */
import { watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerLogin } from '@/stores/customer/useCustomerLogin'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { getBetTypeLocation } from './getBetTypeLocation'

export function useCustomHomeRoutePage(): void {
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const { login } = useCustomerLogin()

  function reportView(): void {
    // For a logged-in visitor the view waits for the login; the watch below calls again once it
    // has come.
    if (isLoggedIn.value && !login.value) return
    useAnalyticsService().pushDL(CommonEvent.NEW_HOMEPAGE_VIEW, {
      event: CommonEvent.NEW_HOMEPAGE_VIEW,
      event_category: 'New homepage',
      event_action: 'Page view',
    })
  }

  // While it is parked it would replace whatever page is open; its prefetch then does the handing over.
  watchWhenActive(getBetTypeLocation, (location) => location && router.replace(location), { immediate: true })
  // The immediate call is what reports a guest, who has no login to wait for.
  watch(login, reportView, { immediate: true })
}
