/*
 * Prepares the view of a payment: its rows, a hint about a pending or failed payment, the data for
 * the tax block and whether cancelling is possible. These values are computed from the props and
 * follow the open transaction.
 */
import { computed } from 'vue'
import { AccountHistoryStatus } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { getKraTaxPercent } from '@/payments/core/form/kraTax'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { type DetailsViewProps, getPaymentRows, useRowWriters } from './detailsRows'

/**
 * The `unknown` element type lets `has` take the record's status as it is, even undefined.
 */
const UNFINISHED = new Set<unknown>([
  AccountHistoryStatus.PAY_STARTED,
  AccountHistoryStatus.PAY_PROCESSING,
  AccountHistoryStatus.PAY_WAITING,
])

export function useCustomerHistoryDetailsPayment(props: DetailsViewProps) {
  const writers = useRowWriters()
  const { $t } = writers

  const hint = computed(() => {
    const { withdrawCancellable, status, errorCode, errorMessage, credit } = props.transaction
    // Tested before the error code, so an unfinished withdrawal shows the waiting hint even if it
    // carries an error.
    if (!credit && !withdrawCancellable && UNFINISHED.has(status)) {
      const title = $t('TOVU_TRANSACTION_WITHDRAWAL_PENDING_TITLE')
      return { icon: CommonIconName.TIMER_SAND, title, text: $t('TOVU_TRANSACTION_WITHDRAWAL_PENDING') }
    }
    if (!errorCode) return undefined
    const title = credit ? $t('TOVU_DEPFAIL_TITLE') : $t('TOVU_TRANSACTION_HISTORY_CANCELED_PAYMENT')
    return { icon: CommonIconName.ATTENTION_OUTLINE, title, text: errorMessage }
  })

  const kraTax = computed(() => {
    const { taxType, credit, debit } = props.transaction
    const taxPercent = getKraTaxPercent(taxType, props.transaction.taxPercent)
    // A credit of 0 or none makes the payment a withdrawal.
    const type = credit && credit > 0 ? PaymentType.DEPOSIT : PaymentType.WITHDRAWAL
    // Without a percentage there is no tax block, and getPaymentRows, which asks the same
    // function, then shows the sum itself.
    return taxPercent ? { type, taxPercent, amount: debit || credit || 0 } : undefined
  })

  return {
    hint,
    kraTax,
    rows: computed(() => getPaymentRows(props.transaction, props.currency, writers)),
    canCancel: computed(() => !!props.transaction.withdrawCancellable && !props.transaction.errorCode),
  }
}
