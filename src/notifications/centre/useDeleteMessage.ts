import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { CustomerMessage } from './customerMessage'
import { reportNotificationEvent } from './notificationAnalytics'
import { useCustomerNotificationsStore } from './useCustomerNotificationsStore'

/** Gives a function that asks first: a deleted message cannot be brought back. */
export function useDeleteMessage(): (message: CustomerMessage) => void {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const centre = useCustomerNotificationsStore()

  return (message) => {
    const label = $t('TOVU_NOTIFICATION_DELETE')
    const action = EventActionGoogleAnalytics.PROFILE_NOTIFICATION_TOOLBAR_CLICK
    reportNotificationEvent(CommonEvent.ACTION_BUTTON, action, { title: message.title, buttonText: label })
    showDialog({
      id: 'delete-notification',
      presetName: PresetName.CONFIRM,
      options: {
        title: $t('TOVU_NOTIFICATION_DELETE_QUESTION'),
        iconName: CommonIconName.BIN_OUTLINE,
        buttons: [{ label }],
      },
    }).subscribe({ [DialogAction.CONFIRM]: () => centre.deleteMessage(message) })
  }
}
