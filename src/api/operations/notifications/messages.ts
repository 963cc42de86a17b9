import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** The operator's messages to the customer. */
export const getCustomerNotifications = defineQuery<unknown, unknown>({
  name: 'getCustomerNotifications',
  path: 'customer.listOperatorMessages',
  input: 'OperatorMessagesRequest!',
  select: 'allOperatorMessages { id title message timestampCreation status imageUrl linkUrl }',
})

/** How many of the operator's messages are unread. */
export const getCustomerNotificationsCount = defineQuery<unknown, unknown>({
  name: 'getCustomerNotificationsCount',
  path: 'customer.countUnreadMessages',
  input: 'CountUnreadMessagesRequest!',
  select: 'unreadMessagesCount',
})

/** Marks an operator's message as read. */
export const doReadCustomerNotification = defineMutation<unknown, unknown>({
  name: 'doReadCustomerNotification',
  path: 'customer.updateMessageStatus',
  input: 'UpdateMessageStatusRequest!',
  select: 'result',
})

/** Deletes an operator's message. */
export const removeCustomerMessage = defineMutation<unknown, unknown>({
  name: 'removeCustomerMessage',
  path: 'customer.messages.deleteMessage',
  input: 'DeleteMessageRequest!',
  select: 'result',
})

/** The customer's token for the outside CRM. */
export const getFastTrackJwt = defineQuery<NoInput, unknown>({
  name: 'getFastTrackJwt',
  path: 'customer.notifications.fastTrackJwt',
  input: 'EmptyQueryRequest',
  select: 'token',
})
