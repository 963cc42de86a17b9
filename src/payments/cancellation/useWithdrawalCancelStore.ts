import { defineStore } from 'pinia'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { CancelWithdrawalsResult } from '@/api/types/payments'
import { reloadMoney } from '@/payments/core/submit/lostPayment'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { usePress } from '@/stores/press/usePress'
import { importForAction } from '@/stores/snackbars/importForAction'
import type { CancelWithdrawalData } from './CancelWithdrawalData'

/** One cancellation at a time, whichever screen offered it. */
export const useWithdrawalCancelStore = defineStore('withdrawal-cancel', () => {
  const unlessLoggedOut = useUnlessLoggedOut()
  const { press, isPending } = usePress(
    async (data: CancelWithdrawalData) => {
      const code = await unlessLoggedOut(importForAction(() => import('./cancelWithdrawals')))
      // The withdrawals of whoever has logged in meanwhile are not the ones that were meant.
      if (!code) throw new ApiRequestAbortedError({ silent: true })
      return code.cancelWithdrawals(data)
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
