/*
 * Cancels either everything that was requested, through the withdrawal store, or just the latest
 * payment, and gives both callers a count and an amount.
 */
import { WithdrawalCancelSource } from '@/api/enums/payments'
import type { CancelWithdrawalsResult } from '@/api/types/finance/payments'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { cancelPayment } from './cancelPayment'
import type { CancelWithdrawalData } from './CancelWithdrawalData'

export async function cancelWithdrawals(data: CancelWithdrawalData): Promise<CancelWithdrawalsResult> {
  const { isFullWithdrawal, cancelSource, routeName } = data
  const withdrawal = useWithdrawalStore()
  const { latestPaymentId: paymentId, submittedAmount } = withdrawal
  // A missing id, 0 included, takes this path too, even when isFullWithdrawal is not set.
  if (isFullWithdrawal || !paymentId) return withdrawal.cancelRequestedWithdrawals({ cancelSource, routeName })

  await cancelPayment({
    paymentId,
    cancelSource: cancelSource ?? WithdrawalCancelSource.WITHDRAWAL_SUCCESS_SCREEN,
  })
  // Skipped when cancelPayment throws, so the id then stays as it was.
  withdrawal.setPaymentId(0)
  return { totalCount: 1, totalAmount: submittedAmount }
}
