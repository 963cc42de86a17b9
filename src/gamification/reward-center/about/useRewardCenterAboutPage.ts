/*
 * Drives the about modal for guests and customers. A guest's view is reported at setup, and the
 * login action leaves a mark in the store before it goes to the login route. When the login state
 * turns true, the first watcher consumes that mark and moves on to the reward centre. The second
 * watcher starts the programmes' load for a customer.
 */
import { whenever } from '@vueuse/core'
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { ABOUT_LABEL, reportClose } from '@/gamification/reward-center/rewardCenterAnalytics'
import { useRewardCenterStore } from '@/gamification/reward-center/useRewardCenterStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useRewardCenterAboutPage() {
  const router = useAppRouter()
  const store = useRewardCenterStore()
  const { pushDL } = useAnalyticsService()
  const { isLoggedIn } = useIsLoggedIn()

  // Checked once at setup, so a logout while the modal is open does not count as a guest's view.
  if (!isLoggedIn.value) {
    pushDL(CommonEvent.SYSTEM_POPUP, { event_action: EventActionGoogleAnalytics.REWARDS_CENTRE_ABOUT_POPUP_VIEW })
  }

  function goToLogin() {
    // Marked before the push, so the mark is already there when the login state changes.
    store.markAwaitingLoginRedirect()
    const toRoute = router.resolve({ name: RouteName.REWARD_CENTER }).fullPath
    void router.push({ name: RouteName.LOGIN, state: { toRoute } })
    pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
      event_label: ABOUT_LABEL,
      click_text: 'LOGIN',
    })
  }

  function closeModal() {
    router.back()
    // Reports know this button by another event than the top bar's cross.
    reportClose(ABOUT_LABEL, { event: CommonEvent.CTA_BUTTON })
  }

  // Consuming clears the mark, so one mark gives at most one push, and a login that was not begun
  // from here leaves the reader on this page.
  whenever(
    isLoggedIn,
    () => store.consumeAwaitingLoginRedirect() && void router.push({ name: RouteName.REWARD_CENTER }),
    { immediate: true },
  )

  // After a reload at this address nobody has asked yet which programmes the customer has.
  whenever(
    () => isLoggedIn.value && store.openingStatus === 'idle',
    () => void store.onRewardCenterInit(),
    { immediate: true },
  )

  // A guest never sees the loading state; for a customer any status but 'ready' counts as loading.
  return {
    rewardCenterAboutItems: computed(() => store.rewardCenterAboutItems),
    isLoading: computed(() => isLoggedIn.value && store.openingStatus !== 'ready'),
    isLoggedIn,
    closeModal,
    goToLogin,
  }
}
