import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import {
  alcrNotificationFields,
  appBonusCreatedNotificationFields,
  bonusActivationNotificationFields,
  cryptoDepositStatusNotificationFields,
  depositNotificationFields,
  fomoBonusCreatedFields,
  frontNotificationFields,
  hybridWagerAvailableNotificationFields,
  loyaltyProgramCustomerNotificationFields,
  refProgramNotificationFields,
  videoNotificationFields,
} from '@/api/fragments/notifications'
import type { Acknowledgement } from '@/api/types/common'
import type {
  NotificationIdInput,
  NotificationsPage,
  NotificationsResult,
} from '@/api/types/notifications/frontNotifications'

/** One page of front notifications; an unknown kind has only the common fields. */
export const getNotifications = defineQuery<NotificationsPage, NotificationsResult>({
  name: 'getNotifications',
  path: 'frontNotifications.getNotifications',
  input: 'FrontNotificationsRequest!',
  select: `
    items {
      ...FrontNotificationFields
      ... on BonusActivationNotification { ...BonusActivationNotificationFields }
      ... on AlcrNotification { ...AlcrNotificationFields }
      ... on VideoVerificationNotification { ...VideoNotificationFields }
      ... on RefProgramNotification { ...RefProgramNotificationFields }
      ... on CryptoDepositStatusNotification { ...CryptoDepositStatusNotificationFields }
      ... on DepositNotification { ...DepositNotificationFields }
      ... on FomoBonusCreated { ...FomoBonusCreatedFields }
      ... on HybridWagerAvailableNotification { ...HybridWagerAvailableNotificationFields }
      ... on LoyaltyProgramCustomerNotification { ...LoyaltyProgramCustomerNotificationFields }
      ... on AppBonusCreatedNotification { ...AppBonusCreatedNotificationFields }
    }
    next { limit offset }
  `,
  fragments: [
    frontNotificationFields,
    bonusActivationNotificationFields,
    alcrNotificationFields,
    videoNotificationFields,
    refProgramNotificationFields,
    cryptoDepositStatusNotificationFields,
    depositNotificationFields,
    fomoBonusCreatedFields,
    hybridWagerAvailableNotificationFields,
    loyaltyProgramCustomerNotificationFields,
    appBonusCreatedNotificationFields,
  ],
})

/** Records that a notification has reached the client. */
export const doMarkAsDelivered = defineMutation<NotificationIdInput, Acknowledgement>({
  name: 'doMarkAsDelivered',
  path: 'frontNotifications.markAsDelivered',
  input: 'FrontNotificationDeliveredRequest!',
  select: 'result',
  sendOnce: false,
})

/** Marks a notification as read. */
export const doMarkNotification = defineMutation<NotificationIdInput, Acknowledgement>({
  name: 'doMarkNotification',
  path: 'frontNotifications.markAsRead',
  input: 'ReadFrontNotificationRequest!',
  select: 'result',
  sendOnce: false,
})

/** Records that a notification was tapped. */
export const doMarkAsClicked = defineMutation<NotificationIdInput, Acknowledgement>({
  name: 'doMarkAsClicked',
  path: 'frontNotifications.markAsClicked',
  input: 'FrontNotificationClickedRequest!',
  select: 'result',
  sendOnce: false,
})

/** Deletes a notification. */
export const doDeleteNotification = defineMutation<NotificationIdInput, Acknowledgement>({
  name: 'doDeleteNotification',
  path: 'frontNotifications.delete',
  input: 'DeleteFrontNotificationRequest!',
  select: 'result',
  sendOnce: false,
})
