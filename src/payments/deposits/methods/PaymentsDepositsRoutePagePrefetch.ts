/*
 * Loads the deposit systems for the list route and decides whether the customer should go straight
 * to the details of one system. After the list has loaded, a single folded group is tried first;
 * the remembered target system comes second, once the customer is loaded too. Both redirects end
 * in openDetails, which declines when the feature is off or the store holds an error. Since the
 * customer may leave during either wait, isStillWanted is asked after each of them.
 */
import type { LocationQueryRaw, RouteLocationNormalized } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBonuses } from '@/api/operations/bonuses/offers'
import { isString } from '@/kernel/guards/guards'
import { noop } from '@/kernel/values/functions'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentsDepositsNavigationParametersHolder } from '@/payments/core/PaymentsDepositsNavigationParametersHolder'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useLoadingError } from '@/payments/methods/useLoadingError'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getDetailsQuery } from './useDepositsDetailsNavigation'

type DepositStore = ReturnType<typeof useDepositStore>

function openDetails(router: AppRouter, store: DepositStore, name: string, query?: LocationQueryRaw): boolean {
  const { isPaymentsLastSuccessfulDepositSystemEnabled: isEnabled } = usePaymentsConfig()
  if (!isEnabled.value || store.errorMessage || store.hasBonusUnavailableError) return false
  // Set before the push: the list page checks this flag on mounting and then leaves its address
  // alone. A replace from there would compete with this navigation.
  store.setDetailsRedirectPending(true)
  void router.push({ name: RouteName.DEPOSITS_DETAILS, params: { name }, query })
  return true
}

/** A list that is one folded group offers no choice. It is skipped once a visit. */
function tryFoldedRedirect(router: AppRouter, store: DepositStore): boolean {
  const [only, ...others] = store.depositPaymentSystems
  if (!only || others.length > 0 || !store.hasIsFoldedTrue || !store.isRedirectToCriptoDetailsEnabled) return false
  // Both are used up even if openDetails declines. A later visit then shows the list, and in this
  // one only lastDepositedId can still name a target.
  store.setRedirectDepositedSystemId('')
  store.setRedirectToCriptoDetailsEnabled(false)
  return openDetails(router, store, only.id)
}

function tryTargetSystemRedirect(router: AppRouter, store: DepositStore, query: LocationQueryRaw): void {
  // The last deposited id wins: with 'depcard' there and 'depwallet' as the redirect id, depcard
  // is the target.
  const target = store.lastDepositedId || store.redirectDepositedSystemId
  if (!target) return
  store.setRedirectToCriptoDetailsEnabled(false)
  // Cleared in the holder and the store before the offer is checked, so an id that is missing from
  // the list or disabled is used up as well. The list page reads as loading for as long as the
  // store keeps this id.
  PaymentsDepositsNavigationParametersHolder.setLastDepositedId(undefined)
  store.setLastDepositedId(undefined)
  const isOffered = store.depositPaymentSystems.some(({ id, disabled }) => id === target && !disabled)
  if (isOffered) openDetails(router, store, target, query)
}

/** The loads take a while, and a customer who has gone elsewhere must not be fetched back. */
function isStillWanted(): boolean {
  const { nextRouteName, currentRouteName } = useRouterStore()
  // While a navigation is under way its target counts, not the page still on screen.
  return (nextRouteName ?? currentRouteName) === RouteName.DEPOSITS
}

export default class PaymentsDepositsRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(router: AppRouter, { query }: RouteLocationNormalized): Promise<void> {
    const store = useDepositStore()
    store.setDetailsRedirectPending(false)
    if (usePaymentsStore().isDepositsPrefetchSkipPending) return

    // vue-router gives an array for a repeated key, so campaignId=1&campaignId=2 sets no campaign.
    const campaignId = isString(query.campaignId) ? query.campaignId : undefined
    if (campaignId) store.setPreselectedCampaignId(campaignId)
    const client = useGraphqlClient()
    client?.preload(() => [usePaymentsStore().loadWithdrawalStats(), getBonuses(client, {})])
    // useLoadingError notes the destination when it is called, which happens here before the wait
    // begins. The failure is handled on the spot, and the steps below still run.
    await store.loadDepositSystems().catch(useLoadingError(router).showLoadingError)

    if (!isStillWanted() || tryFoldedRedirect(router, store)) return
    if (query.redirect === 'false') {
      // For the whole visit: the page takes a campaign out of its address, and this with it.
      store.setRedirectDepositedSystemId('')
      return
    }
    const detailsQuery = getDetailsQuery(campaignId, query)
    // Not awaited, so the prefetch ends without waiting for the customer. That is why
    // isStillWanted is asked again inside the callback.
    store.awaitCustomerLoaded(() => isStillWanted() && tryTargetSystemRedirect(router, store, detailsQuery)).catch(noop)
  }
}
