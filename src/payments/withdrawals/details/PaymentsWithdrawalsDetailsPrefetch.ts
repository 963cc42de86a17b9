/*
 * Decides, before the page of one withdrawal system opens, whether the customer may go there or is
 * sent elsewhere. It loads the system into the withdrawal store, then checks the outcome in a
 * fixed order: a disabled system, an unfinished registration, missing extra data, and last whether
 * there is a system to show. Returning nothing lets the navigation go on.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { noop } from '@/kernel/values/functions'
import { PaymentErrorCode } from '@/payments/core/paymentsEnums'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useLoadingError } from '@/payments/methods/useLoadingError'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class PaymentsWithdrawalsDetailsPrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useWithdrawalStore()
    const customer = useCustomerDataStore()
    const { showLoadingError } = useLoadingError(router)
    const paymentSystemId = String(to.params.name)
    const completion = (customerAction: CustomerCompletionAction) => ({
      name: RouteName.REGISTRATION_COMPLETION,
      params: { customerAction, paymentSystemId },
    })

    // The customer data is requested without waiting for it here. With no client the callback is
    // never run.
    useGraphqlClient()?.preload(() => [useUserStore().loadCustomerData(true)])
    // A rejection becomes a plain value and success becomes undefined, so the checks below still
    // run after a failed load.
    const failure = await store.loadWithdrawalSystem(paymentSystemId).then(noop, toAbstractError)
    if (failure?.code.equals(PaymentErrorCode.DISABLED_ERROR)) {
      showLoadingError(failure, noop)
      // The system turned out to be disabled, so the list is loaded anew. The redirect does not
      // wait for it, and a failure there does not stop it.
      store.loadWithdrawalSystems(true).catch(reportQuietly)
      return { name: RouteName.WITHDRAWALS }
    }
    // Other failures are shown but do not end the method: the registration checks come first, and
    // the last line falls back to the list if no system is held.
    if (failure) showLoadingError(failure)

    if (customer.isExAllowedCountry && !customer.isRegistrationFinish) {
      return { ...completion(CustomerCompletionAction.ExAllowedCountry), replace: true }
    }
    if (store.isAdditionalRegistrationNeeded) {
      // The address has to be stored before the redirect, since the route returned below carries
      // just the action and the system.
      RegCompletionRouteParametersHandler.setRedirectLocation(to)
      return completion(CustomerCompletionAction.Withdrawal)
    }
    return store.paymentSystemData ? undefined : { name: RouteName.WITHDRAWALS }
  }
}
