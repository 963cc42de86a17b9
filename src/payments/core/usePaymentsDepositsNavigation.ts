/*
 * Works out the route for a deposit entry point and can also navigate there. Both uses go through
 * one resolver, so a link and a button press lead to the same place.
 */
import type { LocationQueryRaw, RouteLocationNamedRaw } from 'vue-router'
import { navigateTo } from '@/routing/navigateTo'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

interface DepositsOptions {
  query?: LocationQueryRaw
  needToReplace?: boolean
}

/** Where a "Deposit" button leads: to the methods or, where the site wants that, to the one that was used last. */
export function usePaymentsDepositsNavigation() {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()

  function resolveDepositsLocation({ query }: DepositsOptions = {}): RouteLocationNamedRaw {
    // A missing payments config, a switched-off flag and an empty last system all fall back to the
    // list. With the flag on and 'paycard' used last, the details route gets 'paycard' as its name
    // param.
    const name = siteConfig.payments?.isPaymentsLastSuccessfulDepositSystemEnabled && customer.lastDepositedSystemId
    return name ? { name: RouteName.DEPOSITS_DETAILS, params: { name }, query } : { name: RouteName.DEPOSITS, query }
  }

  async function pushToDepositsPage(options: DepositsOptions = {}): Promise<void> {
    await navigateTo(useAppRouter(), resolveDepositsLocation(options), options.needToReplace)
  }

  return { resolveDepositsLocation, pushToDepositsPage }
}
