/*
 * Connects the withdrawal details page to the withdrawal store and the submit flow. Form input is
 * copied into the store, the flow's preparation runs before mounting and again when another system
 * is opened on the same page, and unmounting clears the system, the choice and the open modals.
 * The page gets the rest of the flow together with the input handler.
 */
import { onBeforeMount, onBeforeUnmount, onMounted, watch } from 'vue'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { NO_CHOICE } from '@/payments/core/lists/usePaymentSubmoduleState'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useCommonPaymentSystemDetailsPage } from '@/payments/system/useCommonPaymentSystemDetailsPage'
import { useWithdrawalSubmitFlow } from '@/payments/withdrawals/flow/useWithdrawalSubmitFlow'
import { useAppRoute } from '@/routing/useAppRouter'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const { AMOUNT, CARDNUMBER_WITHDRAWAL, CARDNUMBER, CARDHOLDER, EXPIRATION } = PaymentFormFieldName

export function useWithdrawalsDetailsRoutePage() {
  const route = useAppRoute()
  const withdrawal = useWithdrawalStore()
  const { balance } = useBalance()
  const { runBeforeMount, checkSuccessMessageVisibility, resetModalsState, ...flow } = useWithdrawalSubmitFlow()

  function onInput({ formData, field }: FormOutput) {
    const read = (name: PaymentFormFieldName) => String(formData[name] ?? '')
    // The withdrawal card field wins when both card fields are filled.
    const card = read(CARDNUMBER_WITHDRAWAL) || read(CARDNUMBER)
    // An emptied amount becomes 0 only if the amount itself was edited. An event from another
    // field leaves the stored amount alone while this one is empty.
    if (read(AMOUNT) || field === AMOUNT) withdrawal.amount = read(AMOUNT) || '0'
    if (card) withdrawal.creditCardToken = card
    if (read(EXPIRATION)) withdrawal.setCardExpirationDate(read(EXPIRATION))
    // Unlike the card and its expiry, the holder is written even when empty, so clearing the field
    // clears the store.
    withdrawal.setCardHolder(read(CARDHOLDER))
  }

  useCommonPaymentSystemDetailsPage(withdrawal)
  onBeforeMount(runBeforeMount)
  onMounted(checkSuccessMessageVisibility)
  // The form names what can still be withdrawn. Old, it would deny a withdrawal whose answer was lost.
  watch(balance, withdrawal.refreshPaymentSystem)
  watch(
    () => route.params.name,
    () => route.name === RouteName.WITHDRAWALS_DETAILS && runBeforeMount(),
  )
  // What the store holds outlives the page, so it has to be reset here or the next visit would
  // start with it.
  onBeforeUnmount(() => {
    withdrawal.leavePaymentSystem(true)
    withdrawal.setSelectedChoice(NO_CHOICE)
    resetModalsState()
  })

  return { ...flow, onInput }
}
