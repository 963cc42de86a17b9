/*
 * Deletes a message after the customer confirms it in a dialog. The click is reported, then the
 * question is asked, and only a yes reaches the store.
 */
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { CustomerMessage } from './customerMessage'
import { reportNotificationEvent } from './notificationAnalytics'
import { useCustomerNotificationsStore } from './useCustomerNotificationsStore'

/** Gives a function that asks first: a deleted message cannot be brought back. */
export function useDeleteMessage(): (message: CustomerMessage) => Promise<void> {
  const { $t } = useI18n()
  const centre = useCustomerNotificationsStore()

  return async (message) => {
    // The same translated label serves the report and the confirm button, so the reported click
    // text depends on the customer's language.
    const label = $t('TOVU_NOTIFICATION_DELETE')
    const action = EventActionGoogleAnalytics.PROFILE_NOTIFICATION_TOOLBAR_CLICK
    // Sent before the question, so it counts clicks on delete, including those that are then
    // cancelled.
    reportNotificationEvent(CommonEvent.ACTION_BUTTON, action, { title: message.title, buttonText: label })
    const options = {
      title: $t('TOVU_NOTIFICATION_DELETE_QUESTION'),
      iconName: CommonIconName.BIN_OUTLINE,
      buttons: [{ label, kind: ButtonKind.RED }],
    }
    // Declining simply resolves. If the server refuses, the rejection passes through to the
    // caller, which has to handle it.
    if (await askToConfirm(options, 'delete-notification')) await centre.deleteMessage(message)
  }
}
