/*
 * Holds the state and the actions of the VIP landing page. Questions from the site's settings
 * become numbered items for the two FAQ columns, and the buttons report their press and then lead
 * to the deposits or scroll to the fast track form. Goals read the login state when they are sent,
 * so a login while the page is open shows in the next one.
 */
import { computed, onMounted, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { FAST_TRACK_ELEMENT_ID } from '@/gamification/vip/fast-track/elementIds'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useAppRouter } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { LandingFaqItem } from './useLandingSectionFaq'
import { getVisitorKind, reportVipGoal } from './vipAnalytics'

export function useLandingVipRoutePage() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const isVip = ref(false)

  // The ids come from the position, from 1, because the FAQ keeps 0 for "none open". No list gives
  // no items, and a missing title or description becomes an empty string.
  const faqListFormatted = computed((): LandingFaqItem[] =>
    (siteConfig.landingVipFaqItems ?? []).map(({ title = '', description = '' }, index) => ({
      id: index + 1,
      title,
      description,
    })),
  )

  // The login state changes only the goal: guests are sent to the deposits route as well.
  function onMainButtonClick() {
    reportVipGoal(isLoggedIn.value ? YandexEvent.Z_AUTH_BECOME_VIP_BUTTON : YandexEvent.Z_NON_AUTH_BECOME_VIP_BUTTON, {
      become_a_vip_button: getVisitorKind(isLoggedIn.value),
    })
    return router.push({ name: RouteName.DEPOSITS })
  }

  function scrollToElement() {
    useEventsBus().emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id: FAST_TRACK_ELEMENT_ID, inModal: false, smooth: true })
  }

  // With the fast track switched off, this button does the same as the main one, goal included.
  // Otherwise it reports a data layer event instead of that goal and stays on the page.
  function onBottomButtonClick() {
    if (!siteConfig.isVipFastTrackEnabled) return onMainButtonClick()
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.SCROLL_TO_VIP_CLICK,
      event_label: 'Welcome VIP section',
      click_text: 'Become VIP',
    })
    return scrollToElement()
  }

  // One visit is reported for each mount; a later login does not send a second one.
  onMounted(() =>
    reportVipGoal(isLoggedIn.value ? YandexEvent.Z_AUTH_VISIT_VIP : YandexEvent.Z_NON_AUTH_VISIT_VIP, {
      visit: getVisitorKind(isLoggedIn.value),
    }),
  )
  // Without this, the flag would outlive the customer it was set for while the page stays open.
  onLogout(() => (isVip.value = false))

  return { faqListFormatted, isVip, onMainButtonClick, onBottomButtonClick, scrollToElement }
}
