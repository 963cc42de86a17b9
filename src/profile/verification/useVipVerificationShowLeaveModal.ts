/*
 * Opens a confirm dialog and reports both its view and the customer's answer to analytics. The
 * handlers of the two buttons go through `answerWith`, which reports the click and then runs the
 * callback of the caller. The promise handed back is the dialog's own.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const EVENT_LABEL = 'Express VIP verification interruption popup'

/** Asks a customer in the middle of the express VIP verification whether to leave it. */
export function useVipVerificationShowLeaveModal() {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const { showDialog } = useDialogs()

  // Reports before it calls back, so the click is sent even if the callback moves to another page.
  // The text is a fixed English one, which keeps the reports the same whatever the language of the
  // button.
  function answerWith(text: string, callback?: () => void) {
    pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: 'Verification interruption click',
      event_label: EVENT_LABEL,
      click_text: text,
    })
    callback?.()
  }

  function showLeaveModal(onStay?: () => void, onLeave?: () => void): Promise<void> {
    pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Verification interruption popup view', event_label: EVENT_LABEL })
    const dialog = showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        title: $t('TOVU_VERIF_VIP_ON_LEAVE_TITLE'),
        confirmMessage: $t('TOVU_VERIF_VIP_ON_LEAVE_MSG'),
        iconName: CommonIconName.ATTENTION_OUTLINE,
        isProfileLayout: false,
        width: ModalWidth.MEDIUM,
        buttons: [
          { action: DialogAction.CONFIRM, label: $t('TOVU_VERIF_VIP_ON_LEAVE_CLOSE_BUTTON') },
          { action: DialogAction.SECONDARY_CLICK, label: $t('TOVU_VERIF_VIP_ON_LEAVE_BACK_BUTTON') },
        ],
      },
    })
    // CONFIRM means staying and SECONDARY_CLICK means leaving. Closing the dialog counts as
    // staying too, but no click is reported for it.
    dialog.subscribe({
      [DialogAction.CONFIRM]: () => answerWith('Continue verification', onStay),
      [DialogAction.SECONDARY_CLICK]: () => answerWith('Leave the page', onLeave),
      [DialogAction.MODAL_CLOSE]: () => void onStay?.(),
    })
    return dialog.promise
  }

  return { showLeaveModal }
}
