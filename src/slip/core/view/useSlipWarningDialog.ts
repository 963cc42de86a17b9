/*
 * Subscribes to the slip's warning event and shows a translated dialog chosen by the warning's
 * type. Most types end in a plain alert; connection and technical errors offer a retry, whose
 * outcome goes back to the slip store. Setup also asks the slip store to repeat a failed round,
 * after the subscription is in place.
 */
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { BetSlipWarningTypes, type SlipWarning } from '@/slip/core/root/slipWarning'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { DialogAction, JumbotronIconKind, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/**
 * Shared by the plain alerts and the retry dialogs. The free bet alerts are opened without an id
 * and carry a test id instead.
 */
const DIALOG_ID = 'slipWarning'

/** Turns the warnings of the slip's stores into dialogs, for as long as the calling component lives. */
export function useSlipWarningDialog(): void {
  const slip = useSlipInfoStore()
  const freebets = useFreebetStore()
  const { $t } = useI18n()
  const { showDialog } = useDialogs()

  function showFreebetAlert(dataTestId: string, title: string, confirmMessage: string) {
    showDialog({ presetName: PresetName.ALERT_WARNING, options: { title, confirmMessage, dataTestId } })
  }

  function showAlert(title: string, confirmMessage: string) {
    showDialog({ id: DIALOG_ID, presetName: PresetName.ALERT_WARNING, options: { title, confirmMessage } })
  }

  function offerRetry(title: string, confirmMessage: string) {
    const buttons = [{ label: $t('TOVU_CONNECTION_ERROR_RETRY') }, { label: $t('TOVU_CLOSE_CUSTOMER_NOTIFICATION') }]
    const options = { title, confirmMessage, buttons, iconKind: JumbotronIconKind.ALERT, width: ModalWidth.SMALL }
    const dialog = showDialog({ id: DIALOG_ID, presetName: PresetName.CONFIRM, options })
    // Confirming sends the added items again, while closing gives up on adding them. Neither
    // handler waits for its call to finish.
    dialog.subscribe({
      [DialogAction.CONFIRM]: () => void slip.syncAddedSlipItems(),
      [DialogAction.MODAL_CLOSE]: () => void slip.cancelSlipAdding(),
    })
    // Runs when the dialog's promise fulfils, whatever the customer chose. A rejected promise
    // would skip it.
    void dialog.promise.then(slip.repeatFailedRound)
  }

  // The default covers a missing message only, so an alert that shows `message` gets an empty text
  // rather than undefined.
  function showWarning({ type, caption, message = '' }: SlipWarning) {
    // There is no default branch: a type without a case here shows no dialog.
    switch (type) {
      case BetSlipWarningTypes.FREEBET_VALIDATION_ERROR:
        return showFreebetAlert(
          'free-bet-is-not-accepted',
          $t('TOVU_FREE_BET_IS_NOT_ACCEPTED'),
          $t('TOVU_FREEBET_NOT_ACCEPTED', { cmsKey: freebets.selectedFreeBetTermKey }),
        )
      case BetSlipWarningTypes.FREEBET_EXPIRED:
        return showFreebetAlert('free-bet-is-expired', $t('TOVU_FREE_BET_EXPIRED_CAPTION'), message)
      case BetSlipWarningTypes.SLIP_LIMIT_REACHED:
        return showAlert(
          $t('TOVU_SLIP_ENTRY_LIMIT_REACHED_CAPTION'),
          $t('TOVU_SLIP_ENTRY_LIMIT_REACHED_DESCRIPTION', { count: String(slip.maxSlipSize) }),
        )
      case BetSlipWarningTypes.MARKET_STATUS_LIMIT:
        return showAlert($t('TOVU_MARKET_LIMIT_CAPTION'), $t('TOVU_MARKET_LIMIT_DESCRIPTION'))
      case BetSlipWarningTypes.MARKET_STATUS_DUPLICATE:
        return showAlert($t('TOVU_SLIP_UNABLE_TO_ADD'), message)
      case BetSlipWarningTypes.CONNECTION_ERROR:
        return offerRetry($t('TOVU_CONNECTION_ERROR_CAPTION'), $t('TOVU_CONNECTION_ERROR_DESCRIPTION'))
      case BetSlipWarningTypes.TECHNICAL_ERROR:
        return offerRetry($t('TOVU_OPERATION_FAILED'), $t('TOVU_TECHNICAL_ERROR'))
      // `||` also replaces an empty caption, so the alert falls back to the general title in that
      // case.
      case BetSlipWarningTypes.GENERIC_WARNING:
        return showAlert(caption || $t('TOVU_SLIP_UNABLE_TO_ADD'), message)
    }
  }

  // Must stay ahead of the repeated round below, so that a warning raised by that call already has
  // a listener.
  useBusSafeSubscribe(BusEvent.SHOW_SLIP_MODAL_WARNING, showWarning)
  // Some pages do without the slip's root view. A round that failed there has warned nobody.
  slip.repeatFailedRound()
}
