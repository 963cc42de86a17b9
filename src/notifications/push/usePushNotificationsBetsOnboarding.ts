import { effectScope, ref } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { usePress } from '@/stores/press/usePress'
import { usePushNotificationSettingsStore } from './usePushNotificationSettingsStore'
import { usePushNotificationsSettings } from './usePushNotificationsSettings'

export function usePushNotificationsBetsOnboarding() {
  const router = useAppRouter()
  const settings = usePushNotificationSettingsStore()
  const { enablePushNotifications } = usePushNotificationsSettings()
  const page = effectScope()
  const isRefused = ref(false)

  const { press: enable, isPending } = usePress(
    async () => {
      isRefused.value = !(await enablePushNotifications())
      if (!isRefused.value) await settings.changeSettings({ isBetOutcomePushEnabled: true })
    },
    { onDone: () => page.active && !isRefused.value && router.back() },
  )

  return { isRefused, isPending, enable, leave: () => router.back() }
}
