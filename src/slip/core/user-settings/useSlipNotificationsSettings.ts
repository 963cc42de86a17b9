import { computed, ref, shallowRef } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useUserStore } from '@/stores/user/useUserStore'

/** What the slip needs of push notifications. The two flags must be reactive. */
export interface SlipPushSettings {
  /** The device allows pushes, and the customer has agreed to them. */
  readonly isPushDeliveryPossible: boolean
  readonly isForgottenCouponPushEnabled: boolean
  /** Flips the setting and saves it. */
  toggleIsForgottenCouponPushEnabled(): Promise<void>
  /** Asks for the device's permission where needed, and switches the customer's consent on. */
  enablePushNotifications(): Promise<void>
  syncDeviceState(): Promise<void>
  fetchSettings(): Promise<void>
}

const pushSettingsKey = defineScoped('slip/push-settings', () => shallowRef<SlipPushSettings>())

/** Until this is called, the slip takes it that no push can be delivered. */
export function provideSlipPushSettings(settings: SlipPushSettings): void {
  useScoped(pushSettingsKey).value = settings
}

/** The switch of the push notification that reminds a customer of a slip left unplaced. */
export function useSlipNotificationsSettings() {
  const push = useScoped(pushSettingsKey)
  const user = useUserStore()
  const { logForgottenSlipPushSwitch } = useSlipEventLogging()

  const isEnablePushOverlayVisible = ref(false)
  const isPushDeliveryPossible = computed(() => !!push.value?.isPushDeliveryPossible)
  const isForgottenCouponPushEnabled = computed(
    () => isPushDeliveryPossible.value && !!push.value?.isForgottenCouponPushEnabled,
  )

  async function toggleIsForgottenCouponPushEnabled(): Promise<void> {
    if (!push.value) return
    const isOn = !isForgottenCouponPushEnabled.value
    await push.value.toggleIsForgottenCouponPushEnabled()
    logForgottenSlipPushSwitch(isOn)
  }

  async function initNotificationSettings(): Promise<void> {
    await Promise.all([user.getNotificationConsents(), push.value?.syncDeviceState(), push.value?.fetchSettings()])
  }

  async function onPushOverlayConfirm(): Promise<void> {
    await push.value?.enablePushNotifications()
    if (!push.value?.isForgottenCouponPushEnabled) await toggleIsForgottenCouponPushEnabled()
    isEnablePushOverlayVisible.value = false
  }

  return {
    isEnablePushOverlayVisible,
    isForgottenCouponPushEnabled,
    isPushDeliveryPossible,
    toggleIsForgottenCouponPushEnabled,
    initNotificationSettings,
    showEnablePushOverlay: () => void (isEnablePushOverlayVisible.value = true),
    onPushOverlayCancel: () => void (isEnablePushOverlayVisible.value = false),
    onPushOverlayConfirm,
  }
}
