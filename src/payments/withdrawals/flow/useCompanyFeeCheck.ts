/*
 * Settles the company's fee before a withdrawal is sent. It loads the fee for the typed amount,
 * raises the amount to the fee's minimum if needed, and asks the customer in a modal. The caller
 * gets back the request to send, or undefined if the withdrawal must stop. The modal's handlers
 * answer the question that the check is waiting for, and both its opening and its answer are
 * reported.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import type { PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { askFirst } from '@/stores/press/askFirst'
import type { ModalButtonClick } from '@/ui-kit/modals/dialogs/useBaseModalActions'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useModalQuestion } from './useModalQuestion'

/**
 * Builds a copy in which just the amount differs, written as text. The request passed in stays as
 * it was.
 */
function withAmount(request: PaymentSubmitRequest, amount: number): PaymentSubmitRequest {
  const formParams = request.payload.formParams.map((param) =>
    param.key === PaymentFormFieldName.AMOUNT ? { ...param, value: String(amount) } : param,
  )
  return { ...request, payload: { ...request.payload, formParams } }
}

/** Shows what the company keeps of a withdrawal, before it is sent. */
export function useCompanyFeeCheck() {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const { currency } = useCurrency()
  const withdrawal = useWithdrawalStore()
  const question = useModalQuestion()

  function describeFee(amount: number) {
    // A missing fee counts as 0, and an amount of 0 gives 0% instead of a division by zero. A fee
    // of 0.2 on 10 gives 2%.
    const fee = withdrawal.companyFee?.companyFee ?? 0
    return {
      system_id: withdrawal.paymentSystemId,
      amount: String(amount),
      currency: currency.value,
      commission_applied: 'true',
      commission_percentage: `${amount ? Number(((fee / amount) * 100).toFixed(2)) : 0}%`,
      commission_amount: fee,
    }
  }

  async function ask(amount: number): Promise<boolean> {
    // Taken before the wait, so both reports carry the same figures even if the store changes
    // while the modal is open.
    const fee = describeFee(amount)
    analytics.pushDL(CommonEvent.SYSTEM_POPUP, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_COMMISSION_POPUP_VIEW,
      event_label: 'Withdrawal method modal',
      ...fee,
    })
    const isAccepted = await question.ask()
    analytics.pushDL(isAccepted ? CommonEvent.CTA_BUTTON : CommonEvent.ACTION_BUTTON, {
      event_action: isAccepted
        ? EventActionGoogleAnalytics.WITHDRAWAL_COMMISSION_ACCEPTED_BUTTON_CLICKS
        : EventActionGoogleAnalytics.WITHDRAWAL_CANCEL_BUTTON_CLICKS,
      event_label: 'Withdrawal commission popup',
      click_text: isAccepted
        ? `${$t('TOVU_WITHDRAW')} ${withdrawal.totalAmount}`
        : $t('TOVU_COMPANY_FEE_HOURS_MODAL_CANCEL'),
      ...fee,
    })
    return isAccepted
  }

  /** The request to go on with, whose amount may have been raised to the fee's minimum. Nothing ends the press. */
  async function settleCompanyFee(request: PaymentSubmitRequest, isWanted: () => boolean) {
    const { paymentSystemId } = request.payload
    // Read before the first wait in this method, so later typing does not change the amount being
    // settled. An amount that is not a number counts as 0.
    const typed = withdrawal.amountAsNumber || 0
    // With 5 typed and a minimum of 10 this gives 10; with 100 typed it stays 100.
    const amount = Math.max(typed, withdrawal.paymentSystemData?.minAmountCommission?.amount ?? 0)

    const fee = await askFirst(() => withdrawal.getCompanyFee({ amount: typed, paymentSystemId }))
    if (!fee) return undefined
    // Without a fee there is nothing to ask, and the request goes on with its typed amount, even
    // one below the minimum.
    if (!fee.companyFee) return request
    // The modal must show the figures of the amount that will be sent.
    if (amount > typed && !(await withdrawal.getCompanyFee({ amount, paymentSystemId }))) return undefined
    // The loads above take time, so the press may no longer be wanted. Checking first keeps the
    // modal from opening for it.
    if (!isWanted() || !(await ask(amount))) return undefined

    if (amount === typed) return request
    // The store and the request must both take the raised amount, or the page would name another
    // sum than the one sent.
    withdrawal.amount = String(amount)
    return withAmount(request, amount)
  }

  return {
    settleCompanyFee,
    showModalCompanyFee: question.isShown,
    onCompanyFeeClose: () => question.answer(false),
    // Any action except closing counts as a yes, so a button added to the modal would accept the
    // fee.
    onCompanyFeeAction: ({ action }: ModalButtonClick) => question.answer(action !== DialogAction.MODAL_CLOSE),
  }
}
