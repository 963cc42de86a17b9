/*
 * Assembles the deposit store from three parts that share refs: the form, the list of systems and
 * the submit. The form comes first because the list works on its bonus campaign, and the submit
 * takes both, as it reads the form and may end the campaign or reload the list. Deleting a card
 * and depositing from the bet slip are built on top of these parts.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doTsupisCardDelete } from '@/api/operations/finance/deposit'
import type { SavedCard } from '@/api/types/finance/payments'
import { setterOf } from '@/kernel/values/setterOf'
import { leavePayment } from '@/payments/core/leavePayment'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { type BetSlipDeposit, submitFromBetSlip } from './submitFromBetSlip'
import { useDepositForm } from './useDepositForm'
import { useDepositSubmit } from './useDepositSubmit'
import { useDepositSystems } from './useDepositSystems'

/** The model behind every deposit screen: the list of systems, the opened one, and its submit. */
export const useDepositStore = defineStore('deposit', () => {
  const payments = usePaymentsStore()
  const form = useDepositForm()
  const systems = useDepositSystems(form)
  const submitDeposit = useDepositSubmit(form, systems)
  const lastVisitedDepositSystemId = ref('')

  async function loadDepositSystemInfo(paymentSystemId: string): Promise<void> {
    await form.loadPaymentSystem(paymentSystemId)
  }

  // The card is gone when its token no longer appears among the cards of the freshly loaded
  // system; that is what the second function passed to sendAndCheck finds out.
  async function deleteCreditCard({ pan, token }: SavedCard): Promise<void> {
    const options = { pan: pan ?? '', token: token ?? '' }
    const paymentSystemId = form.paymentSystemId.value
    // Does nothing while no system is open, as its id is then empty.
    const reload = async () => void (paymentSystemId && (await loadDepositSystemInfo(paymentSystemId)))
    await sendAndCheck(
      async (travel) => readAcknowledgement(await doTsupisCardDelete(useGraphqlClient(), { options }, travel)),
      async () => {
        await reload()
        return !form.creditCards.value.some((card) => card.token === token)
      },
    )
    // Refreshes the cards on the form without relying on the check having run.
    await reload()
  }

  onLogout(() => (lastVisitedDepositSystemId.value = ''))

  // Later entries win where names coincide, so systems override the form, and the members named
  // here override both.
  return {
    ...form,
    ...systems,
    lastVisitedDepositSystemId,
    loadDepositSystemInfo,
    submitDeposit,
    submitBetSlipDeposit: (deposit: BetSlipDeposit) => submitFromBetSlip(form, submitDeposit, deposit),
    deleteCreditCard,
    pushOnSuccess: () => leavePayment(payments.mobileRedirectUrlFormatted),
    setLastVisitedDepositSystemId: setterOf(lastVisitedDepositSystemId),
  }
})
