/*
 * Works out whether a message has a button, what it says and where it leads. The target is chosen
 * when the button is made, and pressing first marks a front notification as read and clicked, then
 * opens the target.
 */
import { ButtonAction } from '@/api/enums/notifications'
import { isExecutableUrl } from '@/kernel/values/getUrl'
import { openDocument } from '@/native/links/openDocument'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type CustomerMessage, CustomerNotificationMessageSource } from './customerMessage'

export interface MessageButton {
  label: string
  press(): void
}

/** Gives the button of a message, the same in the centre, a snack bar and a dialog; nothing when it would lead nowhere. */
export function useMessageButton(): (message: CustomerMessage) => MessageButton | undefined {
  const { $t } = useI18n()
  const router = useAppRouter()
  const front = useFrontNotificationsStore()

  function findTarget({ buttonAction, link }: CustomerMessage) {
    // Cashback takes precedence over a link. If the bonuses route is not registered, the link is
    // tried instead.
    if (buttonAction === ButtonAction.CLAIM_CASHBACK && isRouteRegistered(RouteName.BONUSES)) {
      return {
        label: $t('TOVU_NOTIFICATION_CLAIM_CASHBACK'),
        open: () => void router.push({ name: RouteName.BONUSES }),
      }
    }
    // Links that would run code instead of opening a page get no button.
    if (!link || isExecutableUrl(link)) return undefined
    return { label: $t('TOVU_NOTIFICATION_OPEN_LINK'), open: () => openDocument(link) }
  }

  return (message) => {
    const target = findTarget(message)
    if (!target) return undefined
    // An empty button text falls back to the target's label too, so the button is not left blank.
    return {
      label: message.buttonText || target.label,
      press() {
        // Operator messages are not held in the front store, so there is nothing to mark there.
        // The calls are not awaited, so the target opens without waiting for the server.
        if (message.source !== CustomerNotificationMessageSource.OPERATOR) {
          void front.markAsRead(message)
          void front.markAsClickedQuietly(message)
        }
        target.open()
      },
    }
  }
}
