import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

/** For an amount that the customer did not type: no quick amount stays chosen. */
export function setDepositAmount(amount: number): void {
  const deposit = useDepositStore()
  deposit.amount = String(amount)
  deposit.setSelectedChoice(NO_CHOICE)
}

/** For the least deposit of a bonus that has just been chosen. */
export function raiseDepositAmount(least: number): void {
  if (least <= (useDepositStore().amountAsNumber || 0)) return
  setDepositAmount(least)
  const title = useI18n().$t('TOVU_DEPOSIT_BONUS_MODAL_MIN_AMOUNT_MESSAGE', { amount: useFormatMoney()(least) })
  useSnackbarsStore().showOrUpdate({ id: 'bonus-least-deposit', title, duration: 5, requiresAuth: true })
}
