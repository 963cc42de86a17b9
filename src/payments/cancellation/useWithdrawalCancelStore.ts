import { defineStore } from 'pinia'
import type { CancelWithdrawalsResult } from '@/api/types/payments'
import { reloadMoney } from '@/payments/core/submit/lostPayment'
import { usePress } from '@/stores/press/usePress'
import { importForAction } from '@/stores/snackbars/importForAction'
import type { CancelWithdrawalData } from './CancelWithdrawalData'

/** One cancellation at a time, whichever screen offered it. */
export const useWithdrawalCancelStore = defineStore('withdrawal-cancel', () => {
  const { press, isPending } = usePress(
    async (data: CancelWithdrawalData) => {
      const { cancelWithdrawals } = await importForAction(() => import('./cancelWithdrawals'))
      return cancelWithdrawals(data)
    },
    { onSettled: reloadMoney },
  )

  /** What was cancelled. Nothing when it failed, of which the customer has been told. */
  async function cancel(data: CancelWithdrawalData): Promise<CancelWithdrawalsResult | undefined> {
    const outcome = await press(data)
    return outcome?.status === 'done' ? outcome.result : undefined
  }

  return { cancel, isPending }
})
