/*
 * Joins the saved setting for the reminder with the device's push state, and drives the overlay
 * that asks for pushes. Confirming the overlay asks for permission first, then switches the
 * reminder on if it was off, and closes the overlay only when both are done. A refusal leaves the
 * overlay open with isPushRefused set.
 */
import { computed, ref } from 'vue'
import { usePushNotificationSettingsStore } from '@/notifications/push/usePushNotificationSettingsStore'
import { usePushNotificationsSettings } from '@/notifications/push/usePushNotificationsSettings'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { usePress } from '@/stores/press/usePress'

/** The switch of the push notification that reminds a customer of a slip left unplaced. */
export function useSlipNotificationsSettings() {
  const settings = usePushNotificationSettingsStore()
  const { isPushSupported, isPushDeliveryPossible, enablePushNotifications, loadPushState } =
    usePushNotificationsSettings()
  const { logForgottenSlipPushSwitch } = useSlipEventLogging()

  const isEnablePushOverlayVisible = ref(false)
  const isPushRefused = ref(false)
  const isForgottenCouponPushEnabled = computed(
    () => isPushDeliveryPossible.value && settings.isForgottenCouponPushEnabled,
  )

  async function toggleIsForgottenCouponPushEnabled(): Promise<void> {
    // Read before the toggle, which changes the value it is derived from. The event is logged only
    // once the toggle has succeeded, as an error skips it.
    const isOn = !isForgottenCouponPushEnabled.value
    await settings.toggleIsForgottenCouponPushEnabled()
    logForgottenSlipPushSwitch(isOn)
  }

  const { press: onPushOverlayConfirm, isPending: isEnablingPush } = usePress(async () => {
    isPushRefused.value = !(await enablePushNotifications())
    if (isPushRefused.value) return
    // The call flips the setting, so it is left out when the reminder is already on; otherwise
    // confirming would switch it off.
    if (!settings.isForgottenCouponPushEnabled) await toggleIsForgottenCouponPushEnabled()
    isEnablePushOverlayVisible.value = false
  })

  function showEnablePushOverlay() {
    // A refusal from an earlier opening must not show again.
    isPushRefused.value = false
    isEnablePushOverlayVisible.value = true
  }

  return {
    isPushSupported,
    isPushRefused,
    isEnablingPush,
    isEnablePushOverlayVisible,
    isForgottenCouponPushEnabled,
    isPushDeliveryPossible,
    toggleIsForgottenCouponPushEnabled,
    initNotificationSettings: loadPushState,
    showEnablePushOverlay,
    onPushOverlayCancel: () => void (isEnablePushOverlayVisible.value = false),
    onPushOverlayConfirm,
  }
}
