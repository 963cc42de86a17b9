import { rememberPushConsent } from '@/stores/native/usePushNotificationsCategoriesStore'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'

/** Tells whether the phone's owner has allowed push messages, which counts as the next customer's consent. */
export async function askForPushAtLaunch(): Promise<boolean> {
  const isAllowed = await usePushNotificationsStore().requestPermission()
  if (isAllowed) rememberPushConsent()
  return isAllowed
}
