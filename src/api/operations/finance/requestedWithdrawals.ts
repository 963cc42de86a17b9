import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { ExplainedAcknowledgement } from '@/api/types/common'
import type { WithdrawalCancelInput } from '@/api/types/finance/history'
import type { CancelWithdrawalsInput, CancelWithdrawalsResult, WithdrawalStats } from '@/api/types/finance/payments'

/** The number and sum of the withdrawals that are still waiting. */
export const getWithdrawalStats = defineQuery<NoInput, WithdrawalStats>({
  name: 'getWithdrawalStats',
  path: 'finance.getWithdrawalStats',
  input: 'EmptyQueryRequest',
  select: 'requestedAmount requestedCount singlePaymentId minPaymentCreatedAt',
})

/** Cancels one waiting withdrawal. */
export const doWithdrawalCancel = defineMutation<WithdrawalCancelInput, ExplainedAcknowledgement | null>({
  name: 'doWithdrawalCancel',
  path: 'finance.withdrawal.cancel',
  input: 'WithdrawalCancelRequest!',
  select: 'result msg',
  sendOnce: true,
})

/** Cancels all waiting withdrawals. */
export const doCancelRequestedWithdrawals = defineMutation<NoInput, CancelWithdrawalsResult>({
  name: 'doCancelRequestedWithdrawals',
  path: 'finance.withdrawal.cancelRequestedWithdrawals',
  input: 'EmptyMutationRequest',
  select: 'totalCount totalAmount',
  sendOnce: true,
})

/** Cancels all waiting withdrawals and records from which screen. */
export const doCancelRequestedWithdrawalsV2 = defineMutation<CancelWithdrawalsInput, CancelWithdrawalsResult>({
  name: 'doCancelRequestedWithdrawalsV2',
  path: 'finance.withdrawal.cancelRequestedWithdrawalsV2',
  input: 'CancelRequestedWithdrawalsRequest!',
  select: 'totalAmount totalCount',
  sendOnce: true,
})
