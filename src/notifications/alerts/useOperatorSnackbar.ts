/*
 * Picks one due notification whose display type is a snack bar, turns it into a centre message and
 * queues it. Title, text and button come from that message, so they match the notification centre;
 * colour, icon and closing time are read from the notification itself, as the message does not
 * carry them. Pressing the button goes through `useMessageButton`, and cancelling marks the
 * notification as read.
 */
import { computed } from 'vue'
import { DisplayType, FrontNotificationType } from '@/api/enums/notifications'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { fromAlcrNotification } from '@/notifications/centre/customerMessage'
import { useMessageButton } from '@/notifications/centre/useMessageButton'
import { useDueNotifications } from '@/notifications/front/useDueNotifications'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useQueuedSnackbar } from '@/stores/snackbars/useQueuedSnackbar'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { getIconName } from '@/vocabulary/icons/iconLookups'

/**
 * Looks a type up by its enum member name. Keys are `unknown` so that a missing or unfamiliar
 * value can be passed as it is, and yields undefined.
 */
const TYPES = new Map<unknown, SnackBarType>(Object.entries(SnackBarType))

/** The notifications that the operator wants shown as snack bars, oldest first. */
export function useOperatorSnackbar(): void {
  const front = useFrontNotificationsStore()
  const due = useDueNotifications(FrontNotificationType.ALCR_NOTIFICATION)
  const getButton = useMessageButton()
  // The due list has the newest first, so the last one left is the oldest. `pop` only shortens the
  // new array that `filter` made, not the shared list.
  const current = computed(() => due.value.filter(({ displayType }) => displayType === DisplayType.SNACKBAR).pop())

  useQueuedSnackbar(() => {
    const notification = current.value
    if (!notification) return undefined
    const message = fromAlcrNotification(notification)
    const button = getButton(message)
    // The duration is set only when automatic closing is on and the period is not zero; otherwise
    // it is undefined. A notification whose button would lead nowhere gets a bar without an accept
    // button that is not enlarged.
    return {
      id: `notification-${message.id}`,
      title: message.title,
      text: message.text,
      type: TYPES.get(notification.snackbarType),
      iconName: getIconName({ name: notification.iconName ?? '' }) ?? CommonIconName.BELL,
      duration: (notification.isAutoCloseEnabled && notification.autoClosePeriod) || undefined,
      isEnlarged: button !== undefined,
      requiresAuth: true,
      analyticsLabel: message.title || 'Notification',
      accept: button && { label: button.label, action: button.press },
      cancel: { action: () => front.markAsRead(message) },
    }
  })
}
