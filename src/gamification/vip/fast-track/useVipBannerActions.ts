/*
 * Gives the two VIP banners their click handlers, each of which reports to analytics first and
 * then moves the customer on. A move is either a scroll to a block, asked for over the events bus,
 * or a route change. The event label tells the reports of the welcome and the congratulations
 * banner apart.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { ADVANTAGES_ELEMENT_ID, FAST_TRACK_ELEMENT_ID } from './elementIds'

const WELCOME = 'Welcome VIP section'
const CONGRATULATIONS = 'Congrats VIP section'

/** What the buttons of the two banners do. */
export function useVipBannerActions() {
  const router = useAppRouter()
  const { pushDL } = useAnalyticsService()

  // Only the element's id is sent, so the target need not be known here; the ids come from
  // elementIds.
  const scrollTo = (id: string) =>
    useEventsBus().emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id, inModal: false, smooth: true })

  function readMore(event_label: string) {
    pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.VIP_INFO_CLICK,
      event_label,
      click_text: 'Read more',
    })
    scrollTo(ADVANTAGES_ELEMENT_ID)
  }

  function goToDeposit() {
    pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICK,
      event_label: CONGRATULATIONS,
      click_text: 'Deposit',
    })
    return router.push({ name: RouteName.DEPOSITS })
  }

  function becomeVip() {
    pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.SCROLL_TO_VIP_CLICK,
      event_label: WELCOME,
      click_text: 'Become VIP',
    })
    // Read at the click, so the current setting decides. With the fast track on, the page scrolls
    // to its block; with it off, that target is not used and the customer goes to the deposits.
    if (useSiteConfigStore().isVipFastTrackEnabled) return scrollTo(FAST_TRACK_ELEMENT_ID)
    return router.push({ name: RouteName.DEPOSITS })
  }

  return {
    goToDeposit,
    // Both handlers scroll to the same advantages block and differ only in the reported label.
    learnMore: () => readMore(WELCOME),
    learnMoreIsVip: () => readMore(CONGRATULATIONS),
    becomeVip,
  }
}
