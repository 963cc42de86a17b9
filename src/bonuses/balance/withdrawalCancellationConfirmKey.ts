/*
 * Defines the typed key by which an ancestor passes the cancellation dialog down to the components
 * below it.
 */
import type { InjectionKey } from 'vue'
import type { WithdrawalCancelSource } from '@/api/enums/payments'

export interface WithdrawalCancellationConfirm {
  /** Asks the customer, and cancels on a yes. */
  showWithdrawalCancellationConfirmModal(data: {
    isFullWithdrawal: boolean
    location?: string
    cancelSource?: WithdrawalCancelSource
  }): unknown
}

/**
 * A symbol equals only itself, so provider and consumer must both import this constant.
 */
export const withdrawalCancellationConfirmKey: InjectionKey<() => WithdrawalCancellationConfirm> = Symbol(
  'customerBalanceWithdrawalCancellationConfirm',
)
