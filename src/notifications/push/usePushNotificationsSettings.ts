import { computed } from 'vue'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { usePushNotificationSettingsStore } from './usePushNotificationSettingsStore'

/** Whether a push message about a bet or a slip can reach the customer on this phone. */
export function usePushNotificationsSettings() {
  const push = usePushNotificationsStore()
  const settings = usePushNotificationSettingsStore()
  const user = useUserStore()

  const isPushSupported = computed(() => push.isSupported && push.isPushOnBetsEnabled)

  /** False, with nothing saved, when the phone's owner refuses. */
  async function enablePushNotifications(): Promise<boolean> {
    if (!(await push.requestPermission())) return false
    await user.enablePushConsent()
    return Boolean(user.consents.pushNotification)
  }

  async function loadPushState(): Promise<void> {
    if (!isPushSupported.value) return
    await Promise.all([push.syncState(), settings.fetchSettings(), user.getNotificationConsents()])
  }

  return {
    isPushSupported,
    isPushDeliveryPossible: computed(
      () => push.isAllowed && push.isPushOnBetsEnabled && Boolean(user.consents.pushNotification),
    ),
    enablePushNotifications,
    loadPushState,
  }
}
