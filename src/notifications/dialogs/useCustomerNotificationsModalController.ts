/*
 * Describes two kinds of notification as dialogs, app bonuses and the operator's own, and hands
 * each description to `useNotificationDialog`. The descriptions are read from reactive state, so
 * closing a dialog moves the queue on: the notification is marked as read, drops out of its
 * source, and the next one is described in its place.
 */
import { DisplayType, FrontNotificationType } from '@/api/enums/notifications'
import { fromAlcrNotification } from '@/notifications/centre/customerMessage'
import { useMessageButton } from '@/notifications/centre/useMessageButton'
import { getPromotionLocation } from '@/notifications/front/getPromotionLocation'
import { useDueNotifications } from '@/notifications/front/useDueNotifications'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { useAppBonusScreenController } from './useAppBonusScreenController'
import { useNotificationDialog } from './useNotificationDialog'

/** The notifications that the operator wants shown as dialogs, oldest first. */
function useOperatorDialog(): void {
  const front = useFrontNotificationsStore()
  const due = useDueNotifications(FrontNotificationType.ALCR_NOTIFICATION)
  const getButton = useMessageButton()

  useNotificationDialog(() => {
    // `due` is newest first, so the last one left is the oldest. `pop` shortens only the new array
    // that `filter` made, not the computed list.
    const notification = due.value.filter(({ displayType }) => displayType === DisplayType.PUSH).pop()
    if (!notification) return undefined
    const message = fromAlcrNotification(notification)
    const picture = message.imageUrl ? { image: { src: message.imageUrl, alt: '' } } : { iconName: CommonIconName.BELL }
    return {
      id: message.id,
      title: message.title,
      options: { ...picture, confirmMessage: message.text },
      button: getButton(message),
      onClose: () => front.markAsRead(message),
    }
  })
}

/**
 * Shows the bonus that the screen controller has chosen, and nothing for one without a payload.
 * The button is left out when `getPromotionLocation` finds no registered route to lead to.
 */
function useAppBonusDialog(): void {
  const { $t } = useI18n()
  const router = useAppRouter()
  const front = useFrontNotificationsStore()
  const { notification, onShow } = useAppBonusScreenController()

  useNotificationDialog(() => {
    const bonus = notification.value
    if (!bonus?.payload) return undefined
    const location = getPromotionLocation(bonus.payload)
    return {
      id: bonus.id,
      title: bonus.payload.title ?? '',
      options: { iconName: CommonIconName.GIFT, confirmMessage: $t('TOVU_APP_BONUS_TEXT') },
      button: location && {
        label: $t('TOVU_NOTIFICATION_TO_BONUS'),
        press() {
          // Not awaited, so the navigation starts whatever becomes of the mark.
          void front.markAsClickedQuietly(bonus)
          void router.push(location)
        },
      },
      // Marks the bonus as read and, if it was the postponed one, clears the saved record as well.
      onClose: () => onShow(bonus),
    }
  })
}

export function useCustomerNotificationsModalController(): void {
  useAppBonusDialog()
  useOperatorDialog()
}
