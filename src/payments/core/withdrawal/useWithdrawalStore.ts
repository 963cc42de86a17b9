/*
 * Joins the list of systems, the opened form, the held request and the submit into one store.
 * Loading the list also sets the refusal and the fee terms, while loading a system fills the form.
 * The submit part receives the form and the list loader, so it works on the same state and can
 * reload the list. Cancelling stands apart from the form and refreshes the customer's data when
 * something was cancelled. The store is assembled from spreads, so where two parts share a name,
 * the later one wins.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  doCancelRequestedWithdrawals,
  doCancelRequestedWithdrawalsV2,
} from '@/api/operations/finance/requestedWithdrawals'
import { getWithdrawalSystemsList } from '@/api/operations/finance/withdrawal'
import type { CancelWithdrawalsInput, CancelWithdrawalsResult, WithdrawalSystem } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { leavePayment } from '@/payments/core/leavePayment'
import { usePaymentSubmoduleState } from '@/payments/core/lists/usePaymentSubmoduleState'
import { resolvePaymentSystemsListError, usePaymentSystemsList } from '@/payments/core/lists/usePaymentSystemsList'
import { type ErrorCodeWithdrawal, isErrorWithdrawalCode } from '@/payments/core/paymentsEnums'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useHeldWithdrawal } from './useHeldWithdrawal'
import { useWithdrawalForm } from './useWithdrawalForm'
import { useWithdrawalSubmit } from './useWithdrawalSubmit'

/** The model behind every withdrawal screen: the list of systems, the opened one, its submit and the cancellation. */
export const useWithdrawalStore = defineStore('withdrawal', () => {
  const payments = usePaymentsStore()
  const user = useUserStore()
  const form = useWithdrawalForm()
  const state = usePaymentSubmoduleState<ErrorCodeWithdrawal>()
  // loadList and isReadyToRequest are taken out of the rest so that the store does not expose
  // them. Callers go through loadWithdrawalSystems, which also updates the error and the fee
  // terms.
  const { loadList, isReadyToRequest, ...list } = usePaymentSystemsList<WithdrawalSystem>(state.errorMessage)
  const { submitPaymentResponse: answer } = form

  async function loadWithdrawalSystems(force = false): Promise<void> {
    // Whether a new request is due is up to the list; force skips that question.
    if (!force && !isReadyToRequest()) return
    await loadList(getWithdrawalSystemsList(useGraphqlClient(), { options: {} }), (result) => {
      const { errorCode, errorMessage } = resolvePaymentSystemsListError(result, isErrorWithdrawalCode)
      // Written on each list result, so a refusal such as PAYOUT_BLOCKED goes away with the next
      // list that has none. The terms below likewise fall back to null when the list names none.
      state.errorCode.value = errorCode
      state.errorMessage.value = errorMessage
      form.companyFeePercent.value = result.companyFeePercent ?? null
      form.companyFeeHoursLimit.value = result.companyFeeHoursLimit ?? null
    })
  }

  async function loadWithdrawalSystem(paymentSystemId: string): Promise<void> {
    // Done before the load, so that the fee of the previous system is not shown beside the new
    // one. Reloading the same system keeps its fee, and the list's terms stay in either case.
    if (paymentSystemId !== form.paymentSystemId.value) form.dropCompanyFee()
    await form.loadPaymentSystem(paymentSystemId)
  }

  /** Cancels all that wait. It moves money: send it through `usePress`. */
  async function cancelRequestedWithdrawals({
    cancelSource,
    routeName,
  }: Partial<CancelWithdrawalsInput> = {}): Promise<CancelWithdrawalsResult> {
    try {
      // The source decides which operation is sent. Without one, a given routeName is ignored.
      const request = cancelSource
        ? doCancelRequestedWithdrawalsV2(useGraphqlClient(), { options: { cancelSource, routeName } })
        : doCancelRequestedWithdrawals(useGraphqlClient(), { options: {} })
      const result = readRecord(await request, { totalCount: isNumber, totalAmount: isNumber })
      // The money is back whether or not this succeeds.
      if (result.totalCount) await user.loadUserBonusData(true).catch(reportQuietly)
      return result
    } catch (error) {
      // The shared payments store records the failure and the caller gets it too, so callers have
      // to handle the rejection.
      payments.errorHandler(error)
      throw error
    }
  }

  return {
    ...form,
    ...state,
    ...list,
    ...useHeldWithdrawal(),
    ...useWithdrawalSubmit(form, loadWithdrawalSystems),
    nettoAmount: computed(() => answer.value?.nettoAmount),
    bruttoAmount: computed(() => answer.value?.bruttoAmount),
    taxAmount: computed(() => answer.value?.taxAmount),
    balanceAfterWithdrawal: computed(() => answer.value?.balance),
    loadWithdrawalSystems,
    loadWithdrawalSystem,
    cancelRequestedWithdrawals,
    pushOnSuccess: () => leavePayment({ name: RouteName.HOME }),
  }
})
