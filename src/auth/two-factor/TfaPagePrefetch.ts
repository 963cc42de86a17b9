/*
 * Decides from freshly loaded customer data whether a two-factor page may open, and otherwise
 * names the route to go to instead.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class TfaPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    // Awaited first, because both checks below read what it loads.
    await useUserStore().loadCustomerData({ silent: true })
    const customer = useCustomerDataStore()
    if (!customer.g2svFeatureStatus) return { name: RouteName.ERROR_NOT_FOUND_404 }
    // Regeneration also needs a truthy `g2svCustomerStatus`; the settings page opens without it.
    if (to.name !== RouteName.TWO_FACTOR_AUTHENTICATION_REGENERATE || customer.g2svCustomerStatus) return true
    return { name: RouteName.CUSTOMER_SETTINGS }
  }
}
