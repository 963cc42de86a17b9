import { AccountHistoryStatus } from '@/api/enums/history'
import type { WithdrawalCancelSource } from '@/api/enums/payments'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { useUserStore } from '@/stores/user/useUserStore'
import type { CustomerHistoryItemRequest } from './itemRequests'
import { useWithdrawalCancelDialogs } from './useWithdrawalCancelDialogs'

interface WithdrawalCancelOptions {
  cancelSource: WithdrawalCancelSource
  /** The look of the dialog that gives the server's reason. */
  failureLook: DialogOptions
  /** Renews what the page shows, whatever the outcome: a refusal as a rule means that the withdrawal has moved on. */
  reload(withdrawal: CustomerHistoryItemRequest): Promise<void>
}

/** Cancels a withdrawal once. When the answer is lost, the withdrawal itself tells how it went. */
export function useWithdrawalCancel({ cancelSource, failureLook, reload }: WithdrawalCancelOptions) {
  const history = useCustomerHistoryStore()
  const user = useUserStore()
  const dialogs = useWithdrawalCancelDialogs()

  async function judgeByRow(withdrawal: CustomerHistoryItemRequest) {
    const row = await history.updateHistoryListItem(withdrawal).catch(reportQuietly)
    // A row that still waits proves nothing: the request may yet be carried out.
    if (row?.status !== AccountHistoryStatus.PAY_CANCELLED) return showOutcomeUnknown()
    dialogs.showSuccess()
    await user.loadUserBonusData()
  }

  const { press } = usePress(
    ({ id }: CustomerHistoryItemRequest) => history.doWithdrawalCancel({ paymentId: Number(id), cancelSource }),
    {
      onDone: dialogs.showSuccess,
      onRefused: (error) => dialogs.showFailure(error, failureLook),
      onUnknown: (_error, withdrawal) => judgeByRow(withdrawal),
      onSettled: reload,
    },
  )

  return { dialogs, cancel: press }
}
