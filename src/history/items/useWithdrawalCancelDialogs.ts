/*
 * Shows the dialogs around the cancelling of a withdrawal: a question, then a success or an error.
 * It cancels nothing itself; the caller passes the answers' handlers to ask and calls showSuccess
 * or showFailure once the outcome is known.
 */
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { DialogAction, ModalHeight, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { usePageDialog } from '@/stores/dialogs/usePageDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** The question before a withdrawal is cancelled, and the two outcomes. */
export function useWithdrawalCancelDialogs() {
  const { $t } = useI18n()
  const { showPageDialog, closePageDialog } = usePageDialog()

  // The answer arrives through the dialog's actions: CONFIRM runs onYes and MODAL_CLOSE runs onNo.
  // A caller that has nothing to do on a refusal can leave onNo out.
  function ask(onYes: () => unknown, onNo?: () => unknown) {
    showPageDialog(PresetName.CONFIRM, {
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
    showPageDialog(PresetName.ALERT_SUCCESS, {
      height: ModalHeight.DEFAULT,
      fullHeight: true,
      isFullHeightCentered: false,
      title: $t('TOVU_TRANSACTION_HISTORY_CANCELED_PAYMENT'),
      buttons: [{ kind: ButtonKind.BASE, label: $t('TOVU_TRANSACTION_HISTORY_CANCELED_PAYMENT_CLOSE') }],
    })
  }

  // Takes whatever was thrown and turns it into an error with a message. The message is set after
  // the look is spread, so a confirmMessage in the look cannot hide the reason.
  function showFailure(error: unknown, look: DialogOptions) {
    showPageDialog(PresetName.ALERT_ERROR, { ...look, confirmMessage: toAbstractError(error).message })
  }

  return { ask, showSuccess, showFailure, closePageDialog }
}
