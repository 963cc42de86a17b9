import type { WithdrawalCancelSource } from '@/api/enums/payments'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { usePress } from '@/stores/press/usePress'
import type { CustomerHistoryItemRequest } from './itemRequests'
import { useWithdrawalCancelDialogs } from './useWithdrawalCancelDialogs'

interface WithdrawalCancelOptions {
  cancelSource: WithdrawalCancelSource
  /** The look of the dialog that gives the server's reason. */
  failureLook: DialogOptions
  /** Renews what the page shows, whatever the outcome: a refusal as a rule means that the withdrawal has moved on. */
  reload(withdrawal: CustomerHistoryItemRequest): Promise<void>
}

/** Cancels a withdrawal once. */
export function useWithdrawalCancel({ cancelSource, failureLook, reload }: WithdrawalCancelOptions) {
  const history = useCustomerHistoryStore()
  const dialogs = useWithdrawalCancelDialogs()

  const { press } = usePress(
    ({ id }: CustomerHistoryItemRequest) => history.doWithdrawalCancel({ paymentId: Number(id), cancelSource }),
    {
      onDone: dialogs.showSuccess,
      onRefused: (error) => dialogs.showFailure(error, failureLook),
      onSettled: reload,
    },
  )

  return { dialogs, cancel: press }
}
