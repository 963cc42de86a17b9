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

/** One page of front notifications; an unknown kind has only the common fields. */
export const getNotifications = defineQuery<unknown, unknown>({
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
export const doMarkAsDelivered = defineMutation<unknown, unknown>({
  name: 'doMarkAsDelivered',
  path: 'frontNotifications.markAsDelivered',
  input: 'FrontNotificationDeliveredRequest!',
  select: 'result',
})

/** Marks a notification as read. */
export const doMarkNotification = defineMutation<unknown, unknown>({
  name: 'doMarkNotification',
  path: 'frontNotifications.markAsRead',
  input: 'ReadFrontNotificationRequest!',
  select: 'result',
})

/** Records that a notification was tapped. */
export const doMarkAsClicked = defineMutation<unknown, unknown>({
  name: 'doMarkAsClicked',
  path: 'frontNotifications.markAsClicked',
  input: 'FrontNotificationClickedRequest!',
  select: 'result',
})

/** Deletes a notification. */
export const doDeleteNotification = defineMutation<unknown, unknown>({
  name: 'doDeleteNotification',
  path: 'frontNotifications.delete',
  input: 'DeleteFrontNotificationRequest!',
  select: 'result',
})
