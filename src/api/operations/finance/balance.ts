import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type { BalanceResult } from '@/api/types/finance/balance'
import type { Acknowledgement } from '@/api/types/common'

/** The customer's balances, stamped with the time of their last change. */
export const getBalance = defineQuery<NoInput, BalanceResult>({
  name: 'getBalance',
  path: 'finance.getBalance',
  input: 'EmptyQueryRequest',
  select: `
    balance lastModifiedAt cbcBalance currency
    depositMetrics { status firstDeposit paymentSystemId systemAmount paymentId }
    cashbackBalance cashbackEndDate
  `,
})

/** Records that the attribution service has been told of the qualified deposit. */
export const doAppsFlyerQualifiedDepositsReported = defineMutation<EmptyInput, Acknowledgement>({
  name: 'doAppsFlyerQualifiedDepositsReported',
  path: 'finance.setDepositMetricsNotified',
  input: 'EmptyMutationRequest!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})
