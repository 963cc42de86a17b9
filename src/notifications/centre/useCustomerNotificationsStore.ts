/*
 * Merges two sources, operator messages and front notifications, into one list with a shared
 * status and unread count. Front notifications are converted in computed values, so changes in
 * that store show up here without copying. Marking and deleting go back to the source that owns
 * the message.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import {
  type CustomerMessage,
  CustomerNotificationMessageSource,
  fromAlcrNotification,
  fromLevelNotification,
  fromReferralNotification,
} from './customerMessage'
import { useOperatorMessages } from './useOperatorMessages'

const isFromOperator = (source: string) => source === CustomerNotificationMessageSource.OPERATOR

/** The notification centre: the operator's messages and the front notifications that are worth keeping, as one list. */
export const useCustomerNotificationsStore = defineStore('customer-notifications', () => {
  const { $t } = useI18n()
  const front = useFrontNotificationsStore()
  const operator = useOperatorMessages()

  // Kept apart from the other front messages because the store also exposes it by itself. One
  // notification can give no message, hence `flatMap`.
  const refFrontNotificationMessage = computed(() =>
    front.refFrontNotification.flatMap((notification) => fromReferralNotification(notification, $t)),
  )
  const frontMessages = computed(() => [
    ...front.ofType(FrontNotificationType.ALCR_NOTIFICATION).map(fromAlcrNotification),
    ...refFrontNotificationMessage.value,
    ...front
      .ofType(FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION)
      .map((notification) => fromLevelNotification(notification, $t)),
  ])
  // Newest first: a timestamp of 300 comes before 100. The spread makes a new array, since `sort`
  // would otherwise reorder a source in place.
  const messages = computed(() =>
    [...operator.messages.value, ...frontMessages.value].sort((one, other) => other.timestamp - one.timestamp),
  )

  /** Ready only when both lists are. */
  const status = computed((): LoadStatus => {
    // Ready with idle gives loading, and so does failed with loading. Failed remains only when
    // nothing is loading or idle and at least one list is not ready.
    const both = [operator.list.status.value, front.status]
    if (both.every((one) => one === 'ready')) return 'ready'
    return both.includes('loading') || both.includes('idle') ? 'loading' : 'failed'
  })

  /** Apart from a poll that follows a failure. */
  const isFetching = computed(() => operator.list.isPending.value || (front.isPending && !front.hasFailed))
  // While a front poll follows a failure, this stays true and `isFetching` ignores that poll, so
  // the page can offer a retry instead of loading again and again.
  const hasFailed = computed(() => operator.list.error.value !== undefined || front.hasFailed)

  async function fetchMessages(): Promise<void> {
    // The operator's unread count is a request of its own, so it is refreshed along with the list
    // to keep the two in step.
    await Promise.all([operator.list.refresh(), operator.refreshCount(), front.getUnreadNotifications(true)])
  }

  // The operator's unread number comes from its own count, not from the listed messages. With a
  // count of 5, 3 unread operator messages listed and 2 unread front messages, the total is 7 and
  // `hasUnlistedMessages` is true.
  return {
    messages,
    refFrontNotificationMessage,
    status,
    isFetching,
    /** The latest request for each list was answered, so a message that is not here does not exist. */
    isComplete: computed(() => status.value === 'ready' && !isFetching.value && !hasFailed.value),
    hasUnlistedMessages: computed(
      () =>
        operator.list.status.value === 'ready' &&
        operator.unreadCount.value > operator.messages.value.filter(({ isRead }) => !isRead).length,
    ),
    unreadCount: computed(
      () => operator.unreadCount.value + frontMessages.value.filter(({ isRead }) => !isRead).length,
    ),
    fetchMessages,
    // Takes unknown values, so unchecked route parameters can be passed in. Both must match
    // strictly: ids are strings, so a number finds nothing.
    findMessage: (source: unknown, id: unknown) =>
      messages.value.find((message) => message.source === source && message.id === id),
    /** Never rejects. */
    markAsRead: ({ source, id }: CustomerMessage) =>
      isFromOperator(source) ? operator.markAsRead(id) : front.markAsRead({ id }),
    /** Rejects, and keeps the message, when the server does not delete it. */
    deleteMessage: ({ source, id }: CustomerMessage) =>
      isFromOperator(source) ? operator.deleteMessage(id) : front.deleteNotification({ id }),
  }
})
