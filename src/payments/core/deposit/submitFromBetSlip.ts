/*
 * Makes a deposit for a bet slip without the customer filling in the form. It loads the payment
 * system, works out the amount from the stake, builds the form data, submits it and then judges
 * the response. Each step relies on the one before it, and any failure rejects, so a resolved
 * promise means the slip may go on.
 */
import type { SubmitDepositResult } from '@/api/types/finance/payments'
import { mapFormData } from '@/forms/server/formParams'
import { AppError } from '@/kernel/errors/app/AppError'
import { PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { getSubmitPaymentPayload, type PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import {
  BetSlipDepositAmountExceedsMaxError,
  buildDepositSubmitFormData,
  hasUnsupportedBetSlipRedirectMode,
  isBetSlipDepositActionable,
  resolveBetSlipDepositAmount,
} from '@/slip/core/deposit/depositRules'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { DepositForm } from './useDepositForm'

export interface BetSlipDeposit {
  paymentSystemId: string
  /** The stake. */
  amount: number
}

function resolveAmount(form: DepositForm, stake: number): number {
  const maxAmount = form.paymentSystemData.value?.maxAmount?.amount
  try {
    return resolveBetSlipDepositAmount({ stake, minAmount: form.minAmount.value, maxAmount })
  } catch (error) {
    // Only the breach of the maximum becomes a message for the customer, with the limit formatted
    // as money. Any other error goes on untouched.
    if (!(error instanceof BetSlipDepositAmountExceedsMaxError)) throw error
    const amount = useFormatMoney()(error.maxAmount)
    throw new AppError({ message: useI18n().$t('TOVU_SLIP_DEPOSIT_AMOUNT_EXCEEDS_MAX', { amount }) })
  }
}

/** Fills in a system's form with the stake alone and sends it. Rejects unless the slip may go on. */
export async function submitFromBetSlip(
  form: DepositForm,
  submitDeposit: (request: PaymentSubmitRequest) => Promise<SubmitDepositResult | null>,
  { paymentSystemId, amount: stake }: BetSlipDeposit,
): Promise<void> {
  // Loading comes first because the limits, the form props and the redirect mode read below all
  // belong to the loaded system.
  const schemaId = (await form.loadPaymentSystem(paymentSystemId))?.paymentSystemData?.schemaId
  if (!schemaId) throw new Error('deposit payment schema invalid')

  // The amount goes into the form before its props are read, since the props are built with it.
  form.amount.value = String(resolveAmount(form, stake))
  if (!form.formProps.value) throw new Error('deposit payment form not available')
  const formParams = mapFormData(buildDepositSubmitFormData(form.formProps.value, form.amount.value))
  const response = await submitDeposit(
    getSubmitPaymentPayload({ paymentSystemId, schemaId, formParams, action: PaymentsSubmitAction.SUBMIT }),
  )

  const isUnsupported = hasUnsupportedBetSlipRedirectMode({
    ...response,
    paymentMessage: form.paymentMessage.value,
    openIn: form.paymentSystemData.value?.openIn,
  })
  // A redirect counts only if the response has a URL and its way of opening is one the slip
  // supports. The response may be null here; spreading null above adds nothing.
  if (!isBetSlipDepositActionable({ response, hasRedirect: !!response?.redirectUrl && !isUnsupported })) {
    throw new Error('bet slip deposit was not completed')
  }
}
