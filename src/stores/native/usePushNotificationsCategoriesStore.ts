import { defineStore } from 'pinia'
import { watch } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useUserStore } from '@/stores/user/useUserStore'

const CONSENT_KEY = 'push-notifications:consent'
const GIVEN = 'enabled'

/** For a guest, who has no settings yet: the consent goes out after the next login. */
export function rememberPushConsent(): void {
  useLocalStorageManager().setItem(CONSENT_KEY, GIVEN)
}

/** Works from its creation on. */
export const usePushNotificationsCategoriesStore = defineStore('push-notifications-categories', () => {
  const storage = useLocalStorageManager()
  const user = useUserStore()

  async function sendRememberedConsent(isLoggedIn: boolean) {
    if (!isLoggedIn || storage.getItem(CONSENT_KEY) !== GIVEN) return
    try {
      await user.changePushConsent(true)
      // A logout in between has kept it from going out.
      if (user.consents.pushNotification) storage.removeItem(CONSENT_KEY)
    } catch (error) {
      logger.error('[PushNotifications]: Unable to sync push consent', error)
    }
  }

  watch(useIsLoggedIn().isLoggedIn, sendRememberedConsent, { immediate: true })

  return {}
})
