/*
 * Connects the push messaging plugin to the server and to the app's navigation. A received or
 * tapped message is reported if it carries CRM members, and a tap also opens its link, either as
 * the live chat or as a deep link. Separately, the device token is registered whenever there is a
 * customer who may receive messages, and again when the customer or the token changes. Failures of
 * reports and registrations are logged and do not reach the caller.
 */
import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PushNotificationAction } from '@/api/enums/notifications'
import { doRegisterPushToken, reportPushNotificationsStatus } from '@/api/operations/notifications/pushNotifications'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { onAppResume } from '@/native/appLifecycle'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { emitDeepLink, parseInAppUrl } from '@/native/links/openAddress'
import { openDocument } from '@/native/links/openDocument'
import type { PushMessage, PushMessagingPlugin } from '@/platform/plugins/pushPlugin'
import { getPlugin } from '@/platform/shellPlugins'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useLiveChatPushNotificationsStore } from '@/support/live-chat/store/useLiveChatPushNotificationsStore'

const LIVE_CHAT_PATH = '/live-chat'
const CRM_MEMBER_PREFIX = 'conversion_fasttrack'

/** Only the CRM wants to hear of its messages. */
function reportStatus({ data }: PushMessage, action: PushNotificationAction): void {
  // Data such as `{ conversion_fasttrack_id: 5, other: 'x' }` leaves one entry with the value '5'.
  // A message without data leaves none and is not reported.
  const metadata = Object.entries(data ?? {})
    .filter(([key]) => key.startsWith(CRM_MEMBER_PREFIX))
    .map(([key, value]) => ({ key, value: String(value) }))
  if (metadata.length === 0) return
  reportPushNotificationsStatus(useGraphqlClient(), { options: { action, metadata } }, { silent: true }).catch(
    (error) => logger.warn('[PushNotifications]: Unable to report the status', error),
  )
}

function openInside(address: string): void {
  const { path, query } = parseInAppUrl(address)
  // For example, `/live?x=1` goes out as `/live?x=1&is-push=1`. The chat path emits no deep link,
  // and its query is dropped.
  if (path === LIVE_CHAT_PATH) useLiveChatPushNotificationsStore().setChatOpenedState(true)
  else emitDeepLink(`${path}?${new URLSearchParams({ ...query, [QueryParameterName.FROM_PUSH]: '1' })}`)
}

function onTap(message: PushMessage): void {
  reportStatus(message, PushNotificationAction.CLICKED)
  const link = message.data?.link
  if (isString(link) && link) openDocument(link, undefined, openInside)
}

/** Tells the server where the customer's messages go: once for each customer and token. */
function keepTokenRegistered(plugin: PushMessagingPlugin): void {
  const push = usePushNotificationsStore()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  // Holds the login and token last sent, or an empty string when the next attempt must send again.
  let registered = ''

  const recipient = computed(() => (siteConfig.isPushNotificationsEnabled && push.isAllowed ? customer.login : ''))

  async function register() {
    // The login is kept from before the waiting, so that a change of customer in the meantime can
    // be noticed below.
    const login = recipient.value
    // Forgetting the registration here lets the same customer be registered again after a logout
    // and a new login.
    if (!login) return void (registered = '')
    try {
      const [token, deviceId] = await Promise.all([plugin.getToken(), getUniqueDeviceID()])
      push.token = token
      push.deviceUUID = deviceId
      if (!token || login !== recipient.value || registered === `${login} ${token}`) return
      // Set before the request is sent, so that a second call in the meantime, such as one from a
      // resume, does not send the same pair. A failure clears it again.
      registered = `${login} ${token}`
      const options = { token, deviceId, deviceType: 'android' } as const
      await doRegisterPushToken(useGraphqlClient(), { options }, { silent: true })
    } catch (error) {
      registered = ''
      logger.warn('[PushNotifications]: Unable to register the token', error)
    }
  }

  // Running at once covers a customer who is already logged in and allowed when this starts.
  watch(recipient, register, { immediate: true })
  plugin.onTokenRefresh(() => void register())
  // The permission may have changed in the phone's settings, and a registration that failed gets another try.
  onAppResume(() => void push.syncState().then(register))
  void push.syncState()
}

export default function startPushNotifications(): void {
  const plugin = getPlugin('pushMessaging')
  keepTokenRegistered(plugin)
  plugin.onMessageReceived((message) => reportStatus(message, PushNotificationAction.READ))
  plugin.onMessageTapped(onTap)
}
