/*
 * Loads the deposit system named in the route and decides whether its page can open. The result of
 * loading lands in the deposit store, and the checks that follow read that store as well as the
 * caught error. A ready system yields undefined, while missing registration data, a disabled
 * system or absent data each yield another location.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBonuses } from '@/api/operations/bonuses/offers'
import { getDepositSystemsList } from '@/api/operations/finance/deposit'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { noop } from '@/kernel/values/functions'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentsDepositsNavigationParametersHolder } from '@/payments/core/PaymentsDepositsNavigationParametersHolder'
import { PaymentErrorCode } from '@/payments/core/paymentsEnums'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useLoadingError } from '@/payments/methods/useLoadingError'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class PaymentsDepositsDetailsPrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useDepositStore()
    const { showLoadingError } = useLoadingError(router)
    const paymentSystemId = String(to.params.name)
    const { query } = to

    const client = useGraphqlClient()
    // A coin's page also looks for its siblings in the list.
    const isListWanted = store.categories.length === 0 && !store.preselectedCampaignId
    // The preload is not awaited, so the decision below does not depend on it. Without a client it
    // is skipped altogether.
    client?.preload(() => [
      useUserStore().loadCustomerData(true),
      usePaymentsStore().loadWithdrawalStats(),
      getBonuses(client, {}),
      ...(isListWanted ? [getDepositSystemsList(client, { options: {} })] : []),
    ])
    // Success becomes undefined and a rejection becomes an error value, so a truthy failure means
    // that loading was rejected.
    const failure = await store.loadDepositSystemInfo(paymentSystemId).then(noop, toAbstractError)
    // A system that does not open leads back to the list, which would open the last one again, and so on for ever.
    if (failure || !store.paymentSystemData) store.setRedirectDepositedSystemId('')
    // The list is reloaded in the background while the redirect is already returned.
    if (failure?.code.equals(PaymentErrorCode.DISABLED_ERROR)) {
      showLoadingError(failure, noop)
      store.loadDepositSystems(true).catch(reportQuietly)
      return { name: RouteName.DEPOSITS, query, replace: true }
    }
    // Other failures only show their notice here, and the store's state still picks the
    // destination.
    if (failure) showLoadingError(failure)

    // This comes before the data check, so a loaded system still waits for the registration. The
    // wanted route is stored first for the way back.
    if (store.isAdditionalRegistrationNeeded) {
      RegCompletionRouteParametersHandler.setRedirectLocation(to)
      const params = { customerAction: CustomerCompletionAction.Deposit, paymentSystemId }
      return { name: RouteName.REGISTRATION_COMPLETION, params, query }
    }
    if (store.paymentSystemData) return undefined
    return {
      name: RouteName.DEPOSITS,
      query,
      replace: !!PaymentsDepositsNavigationParametersHolder.getLastDepositedId(),
    }
  }
}
