/*
 * Feeds the fast track store from several sides while the screen is in use: a load on mounting, a
 * reload when the login or the customer's verification status changes, and a socket subscription
 * with polling. Socket events are written straight into the store, and some also go to analytics.
 * The caller's callback runs when the stored status becomes VIP, whichever source brought it.
 */
import { computed, onMounted, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import type { SubscriptionData } from '@/api/types/subscriptions'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useVipFastTrackStore } from './useVipFastTrackStore'

const POLLING_INTERVAL = 5000

/**
 * Statuses without an entry are neither reported nor end the started verification.
 */
const VERIFICATION_REPORTS: Partial<Record<string, string>> = {
  [VerificationStatus.VERIFIED]: 'success',
  [VerificationStatus.VERIF_PENDING]: 'in_process',
}

/** Keeps the customer's progress fresh for as long as the screen is shown. */
export function useLandingVipTopScreen(onVip: () => void) {
  const store = useVipFastTrackStore()
  const customer = useCustomerDataStore()
  const { isLoggedIn } = useIsLoggedIn()

  const isVip = computed(() => store.userData?.status === VipFastTrackStatus.VIP)
  // The store's fetch rejects on failure. Nobody awaits this call, so the error is caught here.
  const refresh = () => store.fetchUserData().catch(reportQuietly)

  function onStateChange({
    onVipFastTrackStateChangeEvent: event,
  }: SubscriptionData<'onVipFastTrackStateChangeEvent'>) {
    // An event without a state must not overwrite the progress already held.
    if (!event?.state) return
    store.setUserData(event.state)
    const status = VERIFICATION_REPORTS[event.state.verificationStatus ?? '']
    if (!status) return
    // Reached for VERIFIED and VERIF_PENDING alike: once the documents are pending, the customer
    // is no longer in the middle of starting.
    store.setIsVipVerificationStarted(false)
    useAnalyticsService().pushDL(MarketingEvent.VIP_VERIF_UPDATE, {
      event_action: EventActionGoogleAnalytics.VERIFICATION_STATUS_UPDATED,
      event_label: 'Express VIP section',
      status,
    })
  }

  useAuthorizedLifecycleWebSockets({
    method: 'onVipFastTrackStateChangeEvent',
    isEnabled: useWebSocketsConfig().isFastTrackEnabled,
    polling: { timeout: POLLING_INTERVAL, callback: store.fetchUserData },
    onMessage: onStateChange,
  })
  onMounted(refresh)
  watch([isLoggedIn, () => customer.verificationStatus], refresh)
  // Being immediate, it also calls back during setup when the store already holds the VIP status.
  watch(isVip, (value) => value && onVip(), { immediate: true })

  return { isVip }
}
