import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'

/** For an amount that the customer did not type: no quick amount stays chosen. */
export function setDepositAmount(amount: number): void {
  const deposit = useDepositStore()
  deposit.amount = String(amount)
  deposit.setSelectedChoice(NO_CHOICE)
}
