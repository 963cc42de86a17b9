/*
 * Shows that a withdrawal was submitted and looks after everything that follows until the form may
 * be used again. The dialog can lead home, to the cancellation, to the transaction history, or to
 * a popup with games when the store has hit rate data. Each path holds the form through a shared
 * hold, and the games popup does so through its own flag. Both together make up isEnding, which
 * the submit flow reads to ignore further presses.
 */
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { HistoryFilter } from '@/api/enums/history'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useWithdrawalCancellation } from '@/payments/cancellation/useWithdrawalCancellation'
import { leavePayment } from '@/payments/core/leavePayment'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { findFormParam, type PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useFormHold } from '@/payments/system/useFormHold'
import { WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { importComponent } from '@/routing/lazy/importComponent'
import { useAppRouter } from '@/routing/useAppRouter'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { DialogAction, DialogComponent, JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogButton } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import ConfirmWithdrawalModal from './ConfirmWithdrawalModal.vue'
import { PaymentsWithdrawalsType } from './PaymentsWithdrawalsType'

export function useWithdrawalSuccessModal() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const { balance } = useBalance()
  const withdrawal = useWithdrawalStore()
  const cancellation = useWithdrawalCancellation()
  const { isPaymentsWithdrawalCancelButtonInSuccessModalEnabled: canCancel } = usePaymentsConfig()
  const { isHeld, holdUntil } = useFormHold()
  const showModalHitRate = ref(false)

  // The label can be overridden, since the given fields are spread after it.
  const reportOffer = (event: CommonEvent, fields: object) =>
    analytics.pushDL(event, { event_label: 'Withdrawal success modal', ...fields })

  function goHome() {
    // The form stays held until the route change has ended, while the stored data below is cleared
    // at once.
    void holdUntil(withdrawal.pushOnSuccess())
    withdrawal.clearNDFLLocalStorageData()
  }

  function onClose() {
    // Closing the dialog is reported only when it carried the offer of games.
    if (withdrawal.hitRateData) {
      reportOffer(CommonEvent.ACTION_BUTTON, {
        event_action: EventActionGoogleAnalytics.CLOSE_CLICK,
        click_text: 'Close',
      })
    }
    goHome()
  }

  async function showGames() {
    const label = $t('TOVU_HIT_RATE_CONTINUE_BUTTON')
    reportOffer(CommonEvent.ACTION_BUTTON, { event_action: 'Continue click', click_text: label })
    try {
      // The module is not used here. Awaiting it brings a failed download to light before the flag
      // goes up, while there is still a way out.
      await importComponent(() => import('./PaymentsWithdrawalHitRate.vue'))
    } catch {
      // Games that cannot be shown could not be closed either, and the form would stay locked.
      if (router.getName() === RouteName.WITHDRAWALS_DETAILS) goHome()
      // The flag stays down, so the form is free again once the remaining holds have ended. A
      // customer who has left the details page during the download is not moved.
      return
    }
    // Set before this function ends, so the flag takes over from the hold on its promise and the
    // form is not free in between.
    showModalHitRate.value = true
    reportOffer(CommonEvent.SYSTEM_POPUP, { event_action: 'Games with high hit rate popup view' })
  }

  function finish() {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_METHOD_DETAILS_BUTTON_CLICKS,
      event_label: 'Withdrawal method modal',
      click_text: 'Close',
      system_id: withdrawal.paymentSystemId,
    })
    goHome()
  }

  // With a tax of 130 and a net sum of 870 the dialog shows 870 as INCOME_TAX. Without tax it
  // shows the balance after the withdrawal, or the current balance when the store has none; a
  // remaining balance of 0 is kept and shown as 0.
  function getBody(request?: PaymentSubmitRequest) {
    const { taxAmount, nettoAmount, balanceAfterWithdrawal, currentPaymentSystem } = withdrawal
    // The typed amount is known only when the dialog follows a request. When it opens from the
    // successMessage query there is none, and amountAsNumber stays undefined.
    const sent = request && findFormParam(request.payload, PaymentFormFieldName.AMOUNT)
    return {
      amount: formatMoney((taxAmount && nettoAmount) || (balanceAfterWithdrawal ?? balance.value)),
      amountAsNumber: Number(sent) || undefined,
      type: taxAmount ? PaymentsWithdrawalsType.INCOME_TAX : PaymentsWithdrawalsType.DEFAULT,
      currentPaymentSystem,
    }
  }

  function getButtons(): DialogButton[] {
    // Label and look change with the offer but the action is CONFIRM in both cases, so the
    // subscriber below has to tell the two apart.
    const first = withdrawal.hitRateData
      ? { kind: ButtonKind.PRIMARY, label: $t('TOVU_HIT_RATE_CONTINUE_BUTTON') }
      : { kind: ButtonKind.BASE, label: $t('TOVU_CLOSE') }
    const cancel = {
      action: DialogAction.SECONDARY_CLICK,
      kind: ButtonKind.PRIMARY_OPACITY,
      label: $t('TOVU_CANCEL_PAYMENT_WITHDRAWAL'),
    }
    // The cancel button depends on the same setting as the preset in showWithdrawalSuccessModal,
    // and the two must stay in step.
    return [{ ...first, action: DialogAction.CONFIRM }, ...(canCancel.value ? [cancel] : [])]
  }

  function showWithdrawalSuccessModal(request?: PaymentSubmitRequest) {
    cancellation.sendAnalyticsWhenPopupSetVisible({})
    // Refreshed in the background, as the dialog does not depend on it.
    useUserStore().loadUserBonusData(true).catch(reportQuietly)
    const dialog = useDialogs().showDialog({
      id: WithdrawalDialogId.SUCCESS,
      presetName: canCancel.value ? PresetName.CONFIRM : PresetName.ALERT_SUCCESS,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: ConfirmWithdrawalModal,
        props: getBody(request),
        iconName: CommonIconName.CLOCK,
        iconKind: JumbotronIconKind.ALERT,
        fullHeight: true,
        isFullHeightCentered: true,
        title: $t('TOVU_WITHDRAWAL_REQUEST_SUBMITTED'),
        buttons: getButtons(),
      },
    })
    // Holds the form while the dialog is open. The handlers below add holds of their own for the
    // work that comes after it.
    void holdUntil(dialog.promise)
    dialog.subscribe({
      [DialogAction.MODAL_CLOSE]: onClose,
      // The offer is looked up again at the press. With it the games are loaded, without it the
      // close is reported and the customer goes home.
      [DialogAction.CONFIRM]: () => (withdrawal.hitRateData ? holdUntil(showGames()) : finish()),
      // The form stays held until the cancellation has ended, so no new withdrawal can be pressed
      // meanwhile.
      [DialogAction.SECONDARY_CLICK]: () =>
        holdUntil(
          cancellation.handleCancelWithdrawal({
            cancelSource: WithdrawalCancelSource.WITHDRAWAL_SUCCESS_SCREEN,
            isRedirectToProfileNeeded: true,
          }),
        ),
      [DialogAction.ADDITIONAL_BUTTON]: () =>
        holdUntil(
          leavePayment({
            name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY,
            query: { filter: HistoryFilter.ALL_WITHDRAWALS },
          }),
        ),
    })
  }

  // Lowers the flag and takes a hold for the way home in one go, so the form stays locked until
  // the route has changed.
  function handleCloseModalHitRate() {
    showModalHitRate.value = false
    void holdUntil(withdrawal.pushOnSuccess())
  }

  return {
    isEnding: computed(() => isHeld.value || showModalHitRate.value),
    showModalHitRate,
    showWithdrawalSuccessModal,
    handleCloseModalHitRate,
  }
}
