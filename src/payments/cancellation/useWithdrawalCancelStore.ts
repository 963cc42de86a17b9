import { defineStore } from 'pinia'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { CancelWithdrawalsResult } from '@/api/types/finance/payments'
import { reloadMoney } from '@/payments/core/submit/lostPayment'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { importForAction } from '@/stores/snackbars/importForAction'
import type { CancelWithdrawalData } from './CancelWithdrawalData'

/** One cancellation at a time, whichever screen offered it. */
export const useWithdrawalCancelStore = defineStore('withdrawal-cancel', () => {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const unlessLoggedOut = useUnlessLoggedOut()

  /**
   * The line that offered it goes with the next load, which would pass for a cancellation. The money may be on its way, or
   * back already: by another device, or an earlier press whose answer was lost.
   */
  function showTooLate() {
    const options = { title: $t('TOVU_OPERATION_FAILED'), confirmMessage: $t('TOVU_NO_WITHDRAWAL_WAITS') }
    showDialog({ presetName: PresetName.ALERT_WARNING, options })
  }

  const { press, isPending } = usePress(
    async (data: CancelWithdrawalData) => {
      const code = await unlessLoggedOut(importForAction(() => import('./cancelWithdrawals')))
      // The withdrawals of whoever has logged in meanwhile are not the ones that were meant.
      if (!code) throw new ApiRequestAbortedError({ silent: true })
      return code.cancelWithdrawals(data)
    },
    { onDone: ({ totalCount }) => totalCount || showTooLate(), onSettled: reloadMoney },
  )

  /** What was cancelled. Nothing when it failed. The customer has been told of that, and of a count of 0. */
  async function cancel(data: CancelWithdrawalData): Promise<CancelWithdrawalsResult | undefined> {
    const outcome = await press(data)
    return outcome?.status === 'done' ? outcome.result : undefined
  }

  return { cancel, isPending }
})
