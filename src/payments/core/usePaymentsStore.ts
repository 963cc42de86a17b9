/*
 * Holds the state that outlives a single payment page: where to return to, what was last
 * requested, and how the running procedure stands. Pages change the procedure status by merging
 * partial updates into it, and report failures through errorHandler. The withdrawal figures live
 * in a store of their own and are only passed through. A logout puts the state held here back to
 * its starting values.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { UiFormSchema } from '@/api/types/forms'
import type { DepositSystemsInput } from '@/api/types/finance/payments'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useDepositsPrefetchSkip } from './depositsPrefetchSkip'
import { PaymentsStatus } from './paymentsEnums'
import { NO_PROCEDURE, type PaymentsProcedureStatus } from './submit/paymentsProcedure'
import { useWithdrawalStatsStore } from './useWithdrawalStatsStore'

const HOME_PATH = '/'

/** What all payment pages share. */
export const usePaymentsStore = defineStore('payments', () => {
  const stats = useWithdrawalStatsStore()
  const isDepositsPrefetchSkipPending = useDepositsPrefetchSkip()

  /** The page that the customer came from, and returns to after a deposit. */
  const mobileRedirectUrl = ref(HOME_PATH)
  const uiFormSchema = shallowRef<UiFormSchema | null>(null)
  const lastDepositSystemsRequest = shallowRef<DepositSystemsInput | null>(null)
  const loadingError = shallowRef<Error | null>(null)
  const procedureStatus = shallowRef(NO_PROCEDURE)
  const lastError = shallowRef<unknown>(null)

  function setPaymentsProcedureStatus(partial: Partial<PaymentsProcedureStatus>) {
    // A new object is needed here. The ref is shallow, so changing a property would notify nobody,
    // and it would also alter the shared NO_PROCEDURE constant.
    procedureStatus.value = { ...procedureStatus.value, ...partial }
  }

  function errorHandler(error: unknown) {
    lastError.value = error
    // Without an action, the failure leaves the procedure status as it was.
    if (procedureStatus.value.action) setPaymentsProcedureStatus({ status: PaymentsStatus.ERROR })
  }

  function consumeDepositsPrefetchSkipPending(): boolean {
    // Reading uses the flag up: after it has been set once, the first call gives true and the next
    // gives false.
    const wasPending = isDepositsPrefetchSkipPending.value
    isDepositsPrefetchSkipPending.value = false
    return wasPending
  }

  onLogout(() => {
    mobileRedirectUrl.value = HOME_PATH
    uiFormSchema.value = lastDepositSystemsRequest.value = loadingError.value = lastError.value = null
    procedureStatus.value = NO_PROCEDURE
    isDepositsPrefetchSkipPending.value = false
  })

  return {
    mobileRedirectUrl,
    // Nobody is sent back into an identification that they have just passed.
    mobileRedirectUrlFormatted: computed(() =>
      mobileRedirectUrl.value.includes('customer-identification') ? HOME_PATH : mobileRedirectUrl.value,
    ),
    uiFormSchema,
    lastDepositSystemsRequest,
    loadingError,
    withdrawalStatsData: computed(() => stats.withdrawalStatsData),
    isDepositsPrefetchSkipPending,
    setPreviousPageUrl: setterOf(mobileRedirectUrl),
    setLoadingError: setterOf(loadingError),
    setPaymentsProcedureStatus,
    errorHandler,
    loadWithdrawalStats: () => stats.loadWithdrawalStats(),
    setDepositsPrefetchSkipPending: setterOf(isDepositsPrefetchSkipPending),
    consumeDepositsPrefetchSkipPending,
  }
})
