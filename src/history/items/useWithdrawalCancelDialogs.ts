import { onBeforeUnmount } from 'vue'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { DialogAction, ModalHeight, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** The question before a withdrawal is cancelled, and the two outcomes. A dialog goes with the page that showed it. */
export function useWithdrawalCancelDialogs() {
  const { $t } = useI18n()
  const { showDialog, closeDialog } = useDialogs()
  let lastDialogId: string | undefined

  function show(presetName: PresetName, options: DialogOptions) {
    const dialog = showDialog({ presetName, options })
    lastDialogId = dialog.id
    return dialog
  }

  function ask(onYes: () => unknown, onNo?: () => unknown) {
    // A double tap must not queue the question twice.
    closeLast()
    show(PresetName.CONFIRM, {
      width: ModalWidth.SMALL,
      isCentered: false,
      title: $t('TOVU_TRANSACTION_HISTORY_CANCEL_PAYMENT'),
      confirmMessage: $t('TOVU_TRANSACTION_HISTORY_CANCEL_PAYMENT_QUESTION'),
      buttons: [
        { label: $t('TOVU_TRANSACTION_HISTORY_CANCEL_PAYMENT_YES') },
        { label: $t('TOVU_TRANSACTION_HISTORY_CANCEL_PAYMENT_NO') },
      ],
    }).subscribe({ [DialogAction.CONFIRM]: onYes, [DialogAction.MODAL_CLOSE]: onNo })
  }

  function showSuccess() {
    show(PresetName.ALERT_SUCCESS, {
      height: ModalHeight.DEFAULT,
      fullHeight: true,
      isFullHeightCentered: false,
      title: $t('TOVU_TRANSACTION_HISTORY_CANCELED_PAYMENT'),
      buttons: [{ kind: ButtonKind.BASE, label: $t('TOVU_TRANSACTION_HISTORY_CANCELED_PAYMENT_CLOSE') }],
    })
  }

  function showFailure(error: unknown, look: DialogOptions) {
    show(PresetName.ALERT_ERROR, { ...look, confirmMessage: toAbstractError(error).message })
  }

  function closeLast() {
    if (lastDialogId) closeDialog(lastDialogId)
  }

  onBeforeUnmount(closeLast)

  return { ask, showSuccess, showFailure, closeLast }
}
