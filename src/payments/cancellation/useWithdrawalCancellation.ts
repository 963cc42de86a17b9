/*
 * Leads the customer through a cancellation: an optional question, the request through the shared
 * cancel store, then the success dialog. The question ends in the same handler that other screens
 * can call directly, so what follows is the same either way. A result with a count above 0 is
 * reported, resets the reminder's timing and opens the confirmation, while resetCallback runs for
 * a count of 0 as well. The analytics functions are handed on together with the two actions.
 */
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { leavePayment } from '@/payments/core/leavePayment'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { DialogAction, DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogImage } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { AlertIconName } from '@/vocabulary/icons/AlertIconName'
import { getImageOrIcon } from '@/vocabulary/icons/dialogPicture'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { CancelWithdrawalData } from './CancelWithdrawalData'
import { useWithdrawalCancellationAnalytics } from './useWithdrawalCancellationAnalytics'
import { useWithdrawalCancellationTimedPopupStore } from './useWithdrawalCancellationTimedPopupStore'
import { useWithdrawalCancelStore } from './useWithdrawalCancelStore'
import WithdrawalCancellationOkModal from './WithdrawalCancellationOkModal.vue'

const QUESTION_ID = 'withdrawal-cancellation-question'

/** Takes requested withdrawals back to the account, with the question before it and the confirmation after it. */
export function useWithdrawalCancellation() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const formatMoney = useFormatMoney()
  const user = useUserStore()
  const reports = useWithdrawalCancellationAnalytics()

  /** Ends once the customer has closed it, and has arrived where that leads. */
  async function showCancelled(amount: number, { isRedirectToProfileNeeded }: CancelWithdrawalData): Promise<void> {
    let arrival: unknown
    const dialog = showDialog({
      presetName: PresetName.ALERT_SUCCESS,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: WithdrawalCancellationOkModal,
        props: { amount: formatMoney(amount) },
        title: $t('JSPNAV_USTAT_WITHDRAWAL_CANCEL_OK'),
        isCentered: false,
        buttons: [{ kind: ButtonKind.SECONDARY, label: $t('TOVU_CONTINUE') }],
      },
    })
    dialog.subscribe({
      [DialogAction.MODAL_CLOSE]() {
        if (isRedirectToProfileNeeded) arrival = leavePayment({ name: RouteName.PROFILE })
      },
    })
    await dialog.promise
    // Read only after the dialog has ended, because its close handler fills it. Without a redirect
    // it stays undefined, and the wait is over at once.
    await arrival
  }

  /** Lasts until the confirmation has been closed. A failure shows its own dialog, and does not reject. */
  async function handleCancelWithdrawal(data: CancelWithdrawalData): Promise<void> {
    const result = await useWithdrawalCancelStore().cancel(data)
    // Without a result the cancellation did not go through, so resetCallback is not run either.
    if (!result) return
    let confirmation: Promise<void> | undefined
    if (result.totalCount) {
      // Has to come before sendAnalyticsByClick, which reads the amount and count stored here.
      reports.setWithdrawalData(result.totalAmount, result.totalCount)
      // Forgets the last showing, so a later withdrawal is again measured by the delay from its
      // request.
      useWithdrawalCancellationTimedPopupStore().reset()
      // Not awaited yet, so that the report and resetCallback do not wait for the customer to
      // close the dialog.
      confirmation = showCancelled(result.totalAmount, data)
      reports.sendAnalyticsByClick(data)
    }
    data.resetCallback?.()
    await confirmation
  }

  async function showWithdrawalCancellationConfirmModal(data: CancelWithdrawalData): Promise<void> {
    // The reminder passes no location, as it has reported its own appearance already; reporting
    // here too would count it twice.
    if (data.location) reports.sendAnalyticsWhenPopupSetVisible(data)
    // The total from the loaded profile, or 0 while there is none.
    const amount = formatMoney(user.profileData?.requestedWithdrawals?.requestedAmount ?? 0)
    // The message contains markup, so the formatted amount is escaped before it is placed inside.
    const question = {
      ...getImageOrIcon<DialogImage>({ alertIcon: AlertIconName.QUESTION_MARK }),
      title: $t('TOVU_PAYMENT_DETAILS_MODAL_TITLE'),
      confirmMessage: `<b>${escapeHtml(amount)}</b> ${$t('TOVU_RETURN_TO_ACCOUNT')}`,
      width: ModalWidth.SMALL,
      isCentered: false,
      buttons: [
        { kind: ButtonKind.PRIMARY, label: $t('TOVU_PAYMENT_DETAILS_MODAL_CANCEL') },
        { action: DialogAction.SECONDARY_CLICK, label: $t('TOVU_PAYMENT_DETAILS_MODAL_NOT_CANCEL') },
      ],
    }
    // Any other answer ends here: nothing is sent, and resetCallback does not run.
    if (await askToConfirm(question, QUESTION_ID)) await handleCancelWithdrawal(data)
  }

  return { ...reports, handleCancelWithdrawal, showWithdrawalCancellationConfirmModal }
}
