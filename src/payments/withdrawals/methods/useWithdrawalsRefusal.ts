/*
 * Shows why the server allows no withdrawals at all and gives the customer a way out. The error
 * code and message come from the withdrawal store, and a shared payments error modal turns them
 * into a title, a button label and a route. showRefusal puts these into a dialog and connects its
 * buttons. Analytics events go out for a blocked payout only, both when the dialog shows and when
 * it is clicked.
 */
import { storeToRefs } from 'pinia'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { ErrorCodeWithdrawal } from '@/payments/core/paymentsEnums'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { usePaymentsErrorModal } from '@/payments/methods/usePaymentsErrorModal'
import { WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { reportWithdrawalErrorClick } from '@/payments/withdrawals/withdrawalReports'
import { DialogAction, JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent, PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

const { PAYOUT_BLOCKED, VERIFICATION_NEEDED, IDENT_NEEDED } = ErrorCodeWithdrawal

/** The server refuses all withdrawals: why, and the way out. */
export function useWithdrawalsRefusal() {
  const { $t } = useI18n()
  const { showDialog, closeDialog } = useDialogs()
  const { errorCode, errorMessage } = storeToRefs(useWithdrawalStore())

  const isBlocked = () => errorCode.value === PAYOUT_BLOCKED
  // The code can be fixed here because each use of describe comes after an isBlocked check.
  const describe = () => ({ error_code: PAYOUT_BLOCKED, message: errorMessage.value ?? '' })

  // Does nothing for the two verification codes, so the button handlers can call it without asking
  // which refusal is showing.
  function reportClick(event: CommonEvent, clickText: string) {
    if (isBlocked()) reportWithdrawalErrorClick(event, clickText, describe())
  }

  // Each code needs a title and a route here. A blocked payout leads to support, while
  // VERIFICATION_NEEDED and IDENT_NEEDED both lead to the verification page.
  const refusal = usePaymentsErrorModal(errorCode, errorMessage, {
    titleMap: () => ({
      [PAYOUT_BLOCKED]: $t('TOVU_NOTIFICATION_PAYOUT_BLOCKED_TITLE'),
      [VERIFICATION_NEEDED]: $t('TOVU_NOTIFICATION_VERIFICATION_NEEDED_TITLE'),
      [IDENT_NEEDED]: $t('TOVU_NOTIFICATION_IDENT_NEEDED_TITLE'),
    }),
    routeMap: {
      [PAYOUT_BLOCKED]: RouteName.SUPPORT,
      [VERIFICATION_NEEDED]: RouteName.CUSTOMER_VERIFICATION,
      [IDENT_NEEDED]: RouteName.CUSTOMER_VERIFICATION,
    },
    // Only the blocked payout has a label of its own, and the other two codes are meant to get the
    // default one below.
    buttonLabelMap: () => ({ [PAYOUT_BLOCKED]: $t('TOVU_NOTIFICATIONS_SUPPORT_BTN') }),
    defaultButtonLabel: () => $t('TOVU_NOTIFICATION_VERIFICATION_BUTTON'),
    onBeforeErrorRoute: () => reportClick(CommonEvent.CTA_BUTTON, 'Help'),
  })

  function showRefusal() {
    // Read once, so that the preset and the buttons agree. With a label the dialog has two
    // buttons, the way out and the close button; without one it is a warning that can only be
    // closed.
    const label = refusal.errorModalButtonLabel.value
    const close = { action: DialogAction.MODAL_CLOSE, label: $t('JSP_PCL_FBOT_CLOSE') }
    // The page calls this again on each pick while the refusal stands, so a dialog left from an
    // earlier call is closed first and the new one shows the present code and message.
    closeDialog(WithdrawalDialogId.REFUSAL)
    showDialog({
      id: WithdrawalDialogId.REFUSAL,
      presetName: label ? PresetName.CONFIRM : PresetName.ALERT_WARNING,
      options: {
        isOverlayCloseAllowed: false,
        isCloseAllowed: true,
        iconKind: JumbotronIconKind.ALERT,
        title: refusal.titleErrorModal.value,
        confirmMessage: errorMessage.value ?? '',
        buttons: label ? [{ action: DialogAction.ADDITIONAL_BUTTON, label }, close] : [close],
        dataTestId: WithdrawalDialogId.REFUSAL,
      },
    }).subscribe({
      [DialogAction.ADDITIONAL_BUTTON]: refusal.onErrorModalAction,
      [DialogAction.MODAL_CLOSE]: () => reportClick(CommonEvent.ACTION_BUTTON, 'Close'),
    })
    // Everything below is the error event of a blocked payout, sent each time the dialog is shown.
    if (!isBlocked()) return
    // The refusal concerns no single system and no sum, so those fields carry fixed values.
    useAnalyticsService().pushDL(PaymentEvent.WITHDRAWAL_REQUEST_ERROR, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_REQUEST_COMPLETION,
      status: 'Error',
      system_id: 'unavailable',
      predefined_sum: false,
      amount: '0',
      ...describe(),
    })
  }

  return { ...refusal, showRefusal }
}
