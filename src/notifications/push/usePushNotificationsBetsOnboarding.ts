/*
 * Drives the onboarding that switches on push messages about bets. Pressing the button asks for
 * permission and consent, then saves the setting, and goes back only if nothing was refused and
 * the customer is still on the page.
 */
import { ref } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { usePress } from '@/stores/press/usePress'
import { usePushNotificationSettingsStore } from './usePushNotificationSettingsStore'
import { usePushNotificationsSettings } from './usePushNotificationsSettings'

export function usePushNotificationsBetsOnboarding() {
  const router = useAppRouter()
  const settings = usePushNotificationSettingsStore()
  const { enablePushNotifications } = usePushNotificationsSettings()
  const isStillHere = useStillHere()
  const isRefused = ref(false)

  const { press: enable, isPending } = usePress(
    async () => {
      // Also counts as refused when the consent is not set afterwards, and then no setting is
      // saved.
      isRefused.value = !(await enablePushNotifications())
      if (!isRefused.value) await settings.changeSettings({ isBetOutcomePushEnabled: true })
    },
    { onDone: async () => !isRefused.value && (await isStillHere()) && router.back() },
  )

  return { isRefused, isPending, enable, leave: () => router.back() }
}
