/*
 * Turns a changing description into at most one open dialog for each caller. A watcher follows the
 * described id, opens a dialog for a new one and withdraws the old one when the id changes,
 * disappears or the caller's scope ends. Closing by the customer leads to `onClose`; a withdrawal
 * or a logout does not.
 */
import { watch } from 'vue'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import type { MessageButton } from '@/notifications/centre/useMessageButton'
import { reportNotificationEvent } from '@/notifications/centre/notificationAnalytics'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogButton, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'

export interface NotificationDialog {
  /** Of the notification. */
  id: string
  /** Plain text. */
  title: string
  options: Pick<DialogOptions, 'confirmMessage' | 'iconName' | 'image' | 'alertIconSize'>
  /** Stands above Close. */
  button?: MessageButton
  /** The customer has closed it, by whichever button. */
  onClose(): unknown
}

/** Keeps a dialog in the queue for as long as `describe` gives one and the caller lives. */
export function useNotificationDialog(describe: () => NotificationDialog | undefined): void {
  const { $t } = useI18n()
  const { showDialog, closeDialog } = useDialogs()
  const { isLoggedIn } = useIsLoggedIn()

  /** Gives the way to withdraw it, which does not count as closing. */
  function open({ title, options, button, onClose }: NotificationDialog): () => void {
    const close: DialogButton = { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_CLOSE_CUSTOMER_NOTIFICATION') }
    // With a button of its own, the dialog lists that one first and makes Close transparent.
    // Without one, Close stands alone in its usual kind.
    const buttons = button
      ? [
          { action: DialogAction.CONFIRM, label: escapeHtml(button.label) },
          { ...close, kind: ButtonKind.TRANSPARENT },
        ]
      : [close]
    // The dialog gets the title escaped, while the analytics events get it as plain text.
    const dialog = showDialog({
      presetName: PresetName.CUSTOM,
      options: { ...options, title: escapeHtml(title), buttons, isNotice: true },
    })
    let isWithdrawn = false

    reportNotificationEvent(CommonEvent.SYSTEM_POPUP, EventActionGoogleAnalytics.PROFILE_NOTIFICATION_POPUP_VIEW, {
      title,
    })
    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        const action = EventActionGoogleAnalytics.PROFILE_NOTIFICATION_POPUP_BUTTON_CLICK
        reportNotificationEvent(CommonEvent.CTA_BUTTON, action, { title, buttonText: button?.label })
        void onClose()
        // Here the flag means that `onClose` has already run, so the promise handler below must
        // not run it again.
        isWithdrawn = true
        button?.press()
      },
    })
    // A logout takes it away unread.
    void dialog.promise.then(() => isWithdrawn || !isLoggedIn.value || onClose())

    return () => {
      // Must come before the closing, or the settled promise would count the withdrawal as the
      // customer's own.
      isWithdrawn = true
      closeDialog(dialog.id)
    }
  }

  // Only the id is compared, so a new description of the same notification leaves the open dialog
  // as it is. When "a" becomes "b", the cleanup first withdraws "a", and then "b" is described
  // again in full and opened.
  watch(
    () => describe()?.id,
    (_id, _before, onCleanup) => {
      const dialog = describe()
      if (dialog) onCleanup(open(dialog))
    },
    { immediate: true },
  )
}
