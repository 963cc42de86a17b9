import { LOADING_ERROR_ID } from '@/payments/methods/useLoadingError'
import { useDialogs } from '@/stores/dialogs/useDialogs'

export enum WithdrawalDialogId {
  QUESTION = 'withdrawal-question',
  REFUSAL = 'withdrawals-error',
  VERIFICATION = 'additional-verification-needed',
  SUCCESS = 'withdrawal-success',
}

/**
 * For a withdrawal page that is left: closes what only makes sense over it. All else stays, for it may be the outcome of
 * a bet or a payment.
 */
export function closeWithdrawalDialogs(): void {
  const { closeDialog } = useDialogs()
  for (const id of [LOADING_ERROR_ID, ...Object.values(WithdrawalDialogId)]) closeDialog(id)
}
