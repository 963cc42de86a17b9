import type { RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { PaymentRequestSource } from '@/payments/core/paymentsEnums'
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
    const paymentSystemId = String(to.params.name)
    const completion = (customerAction: CustomerCompletionAction) => ({
      name: RouteName.REGISTRATION_COMPLETION,
      params: { customerAction, paymentSystemId },
    })

    useGraphqlClient()?.preload(() => [useUserStore().loadCustomerData(true)])
    await store
      .loadWithdrawalSystem(paymentSystemId, PaymentRequestSource.DIRECT_URL)
      .catch(useLoadingError(router).showLoadingError)

    if (customer.isExAllowedCountry && !customer.isRegistrationFinish) {
      return { ...completion(CustomerCompletionAction.ExAllowedCountry), replace: true }
    }
    if (store.isAdditionalRegistrationNeeded) {
      RegCompletionRouteParametersHandler.setRedirectLocation(to)
      return completion(CustomerCompletionAction.Withdrawal)
    }
    return store.paymentSystemData ? undefined : { name: RouteName.WITHDRAWALS }
  }
}
