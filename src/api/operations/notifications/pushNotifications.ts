import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** Registers the device's push token. */
export const doRegisterPushToken = defineMutation<unknown, unknown>({
  name: 'doRegisterPushToken',
  path: 'customer.notifications.registerV2',
  input: 'NotificationRegisterV2Request!',
  select: 'result',
})

/** Which push messages the customer wants. */
export const getPushSettings = defineQuery<NoInput, unknown>({
  name: 'getPushSettings',
  path: 'customer.getPushNotificationSettings',
  select: 'isBetOutcomePushEnabled isWinOnlyBetOutcomePushEnabled isForgottenCouponPushEnabled',
})

/** Saves which push messages the customer wants. */
export const savePushSettings = defineMutation<unknown, unknown>({
  name: 'savePushSettings',
  path: 'customer.savePushNotificationSettings',
  input: 'PushNotificationSettingsRequest!',
  select: 'result',
})

/** Reports that a push message was read or tapped. */
export const reportPushNotificationsStatus = defineMutation<unknown, unknown>({
  name: 'reportPushNotificationsStatus',
  path: 'pushNotifications.reportStatus',
  input: 'PushNotificationStatusRequest!',
  select: 'result',
})
