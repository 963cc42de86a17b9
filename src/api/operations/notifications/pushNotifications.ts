import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { PushSettings, PushStatusInput, PushTokenInput } from '@/api/types/notifications/messages'

/** Registers the device's push token. */
export const doRegisterPushToken = defineMutation<PushTokenInput, Acknowledgement>({
  name: 'doRegisterPushToken',
  path: 'customer.notifications.registerV2',
  input: 'NotificationRegisterV2Request!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})

/** Which push messages the customer wants. */
export const getPushSettings = defineQuery<NoInput, PushSettings>({
  name: 'getPushSettings',
  path: 'customer.getPushNotificationSettings',
  select: 'isBetOutcomePushEnabled isWinOnlyBetOutcomePushEnabled isForgottenCouponPushEnabled',
})

/** Saves which push messages the customer wants. */
export const savePushSettings = defineMutation<PushSettings, Acknowledgement>({
  name: 'savePushSettings',
  path: 'customer.savePushNotificationSettings',
  input: 'PushNotificationSettingsRequest!',
  select: 'result',
  sendOnce: false,
})

/** Reports that a push message was read or tapped. */
export const reportPushNotificationsStatus = defineMutation<PushStatusInput, Acknowledgement>({
  name: 'reportPushNotificationsStatus',
  path: 'pushNotifications.reportStatus',
  input: 'PushNotificationStatusRequest!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})
