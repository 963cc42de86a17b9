import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { MessageIdInput, OperatorMessage } from '@/api/types/notifications/messages'

/** The operator's messages to the customer. */
export const getCustomerNotifications = defineQuery<NoInput, { allOperatorMessages: OperatorMessage[] | null }>({
  name: 'getCustomerNotifications',
  path: 'customer.listOperatorMessages',
  input: 'OperatorMessagesRequest!',
  select: 'allOperatorMessages { id title message timestampCreation status imageUrl linkUrl }',
})

/** How many of the operator's messages are unread. */
export const getCustomerNotificationsCount = defineQuery<NoInput, { unreadMessagesCount: number }>({
  name: 'getCustomerNotificationsCount',
  path: 'customer.countUnreadMessages',
  input: 'CountUnreadMessagesRequest!',
  select: 'unreadMessagesCount',
})

/** Marks an operator's message as read. */
export const doReadCustomerNotification = defineMutation<MessageIdInput, Acknowledgement>({
  name: 'doReadCustomerNotification',
  path: 'customer.updateMessageStatus',
  input: 'UpdateMessageStatusRequest!',
  select: 'result',
  sendOnce: false,
})

/** Deletes an operator's message. */
export const removeCustomerMessage = defineMutation<MessageIdInput, Acknowledgement>({
  name: 'removeCustomerMessage',
  path: 'customer.messages.deleteMessage',
  input: 'DeleteMessageRequest!',
  select: 'result',
  sendOnce: false,
})

/** The customer's token for the outside CRM. */
export const getFastTrackJwt = defineQuery<NoInput, { token: string }>({
  name: 'getFastTrackJwt',
  path: 'customer.notifications.fastTrackJwt',
  input: 'EmptyQueryRequest',
  select: 'token',
})
