import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { isPushSupported } from '@/native/isPushSupported'
import { answerInTime } from '@/platform/answerInTime'
import type { PushMessagingPlugin } from '@/platform/plugins/pushPlugin'
import { findPlugin } from '@/platform/shellPlugins'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** What this phone can do and allows. The customer's own choices are in the push settings and the consents. */
export const usePushNotificationsStore = defineStore('push-notifications', () => {
  const siteConfig = useSiteConfigStore()
  const isSupported = ref(isPushSupported())
  const isAllowed = ref(false)
  /** Empty until known, as is the device's id. */
  const token = ref('')
  const deviceUUID = ref('')

  /** A plugin that is missing or fails allows nothing. */
  async function readPermission(ask: (plugin: PushMessagingPlugin) => Promise<boolean>): Promise<boolean> {
    isSupported.value = isPushSupported()
    try {
      const plugin = findPlugin('pushMessaging')
      isAllowed.value = plugin ? await ask(plugin) : false
    } catch (error) {
      logger.warn('[PushNotifications]: Unable to read the permission', error)
      isAllowed.value = false
    }
    return isAllowed.value
  }

  return {
    isSupported,
    isAllowed,
    token,
    deviceUUID,
    isPushOnBetsEnabled: computed(() => Boolean(siteConfig.pushNotificationsBlock?.isPushOnBetsEnabled)),
    /** Never asks the phone's owner. The first launch waits for it. */
    syncState: () => readPermission((plugin) => answerInTime('start', plugin.hasPermission())),
    /** The phone asks its owner only the first time; after that the answer comes at once. */
    requestPermission: () => readPermission((plugin) => plugin.requestPermission()),
  }
})

export async function usePushNotificationsConfigSyncState(): Promise<void> {
  await usePushNotificationsStore().syncState()
}
