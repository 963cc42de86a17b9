/*
 * Offers to take back requested withdrawals, either in a snack bar or through
 * `showCancelWithdrawalWindow`, a flag for a box on the page. In snack bar mode the mount loads
 * the withdrawal stats and shows the bar when something is requested. The bar's button and the
 * returned `onCancelWithdrawalClick` are one function: it opens a confirming modal, and
 * `onConfirmClick` then sends the cancellation and opens a success modal. Both modals share the
 * one `modal` ref, so opening one replaces the other.
 */
import { computed, onMounted, onScopeDispose, ref, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { WithdrawalCancelSource } from '@/api/enums/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { useWithdrawalCancellationAnalytics } from '@/payments/cancellation/useWithdrawalCancellationAnalytics'
import { useWithdrawalCancelStore } from '@/payments/cancellation/useWithdrawalCancelStore'
import { PaymentsModalType } from '@/payments/core/paymentsEnums'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export interface PaymentsCancelWithdrawalProps {
  /** Tells the server where the cancellation was made. */
  cancelSource: WithdrawalCancelSource
  /** The same for analytics. */
  analyticsLocation?: string
  /** On a deposit's form the offer is always a box, never a snack bar. */
  isDepositPage?: boolean
}

const SNACKBAR_ID = 'withdrawal-cancellation'

export function usePaymentsCancelWithdrawal(props: PaymentsCancelWithdrawalProps) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const snackbars = useSnackbarsStore()
  const stats = useWithdrawalStatsStore()
  const cancellation = useWithdrawalCancelStore()
  const reports = useWithdrawalCancellationAnalytics()
  const { isCancelWithdrawalSnackbarEnabled } = usePaymentsConfig()

  const modal = shallowRef<{ modalType: PaymentsModalType; modalText: string; secondaryText: string }>()
  // Hides the box after a success. The stats are not loaded again here, so `requestedCount` alone
  // could keep the box on the page.
  const isCancelled = ref(false)
  // A plain flag is enough, since nothing renders from it: the mount hook reads it once its
  // request has ended.
  let isGone = false

  const requestedCount = computed(() => stats.withdrawalStatsData?.requestedCount ?? 0)
  const formattedValue = computed(() => formatMoney(stats.withdrawalStatsData?.requestedAmount ?? 0))
  // The bar and the box exclude each other. With the setting on, a deposit's form still gets the
  // box, and other places get the bar.
  const isSnackbar = computed(() => !!isCancelWithdrawalSnackbarEnabled.value && !props.isDepositPage)

  const hideModal = () => void (modal.value = undefined)

  function onCancelWithdrawalClick() {
    // The bar's button can be pressed while a cancellation is running; a second confirming modal
    // must not open then.
    if (cancellation.isPending) return
    reports.sendAnalyticsByCancelWidget()
    analytics.clickMap({ withdrawalCancel: 'true' })
    modal.value = {
      modalType: PaymentsModalType.WITHDRAWAL_CANCEL_MODAL,
      modalText: $t('TOVU_RETURN_TO_ACCOUNT'),
      secondaryText: formattedValue.value,
    }
    reports.sendAnalyticsWhenPopupSetVisible({ location: props.analyticsLocation })
  }

  async function onConfirmClick() {
    analytics.clickMap({ withdrawalCancelRequest: true })
    // The confirming modal closes before the request starts, so the modal stays empty until a
    // success fills it again.
    hideModal()
    const result = await cancellation.cancel({ isFullWithdrawal: true, cancelSource: props.cancelSource })
    // Without a result, or with a count of 0, no success is shown or reported, and the offer stays
    // where it is.
    if (!result?.totalCount) return

    analytics.push(YandexEvent.Z_WITHDRAWAL_CANCEL_DEPOSIT_FORM, { withdrawals: { withdrawalCancelDepositForm: true } })
    modal.value = {
      modalType: PaymentsModalType.WITHDRAWAL_CANCEL_SUCCESS_MODAL,
      modalText: $t('TOVU_ADDED_TO_ACCOUNT'),
      secondaryText: formatMoney(result.totalAmount),
    }
    isCancelled.value = true
    reports.setWithdrawalData(result.totalAmount, result.totalCount)
    reports.sendAnalyticsByClick({ location: props.analyticsLocation })
    await snackbars.hide(SNACKBAR_ID)
  }

  onMounted(async () => {
    if (!isSnackbar.value) return
    await stats.loadWithdrawalStats().catch(reportQuietly)
    // The wait may outlive the widget, and a bar shown after disposal would not be hidden by it
    // any more. A failed load is only reported, so the count is checked too: without stats it is 0
    // and no bar appears.
    if (isGone || !isSnackbar.value || !requestedCount.value) return
    snackbars.show({
      id: SNACKBAR_ID,
      title: $t('TOVU_WITHDRAWALS_CANCELLATION_SNACKBAR_TITLE'),
      text: `${$t('JSPACC_ACC_REQUESTED')} ${escapeHtml(formattedValue.value)}`,
      isEnlarged: true,
      requiresAuth: true,
      accept: { label: $t('TOVU_CANCEL_WITHDRAWAL_AND_RECIEVE_TO_ACCOUNT'), action: onCancelWithdrawalClick },
    })
  })
  onScopeDispose(() => {
    isGone = true
    // Its button opens this widget's modal, and would do nothing on another page.
    void snackbars.hide(SNACKBAR_ID)
  })

  return {
    modal,
    formattedValue,
    isPending: computed(() => cancellation.isPending),
    showCancelWithdrawalWindow: computed(() => requestedCount.value > 0 && !isSnackbar.value && !isCancelled.value),
    onCancelWithdrawalClick,
    onConfirmClick,
    hideModal,
  }
}
