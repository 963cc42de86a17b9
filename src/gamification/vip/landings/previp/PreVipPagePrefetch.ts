import { effectScope } from 'vue'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { logger } from '@/kernel/logging/logger'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const NOT_FOUND = { name: RouteName.ERROR_NOT_FOUND_404 }

/** Whoever the programme is not for, guests among them, is not told that it exists. */
export default class PreVipPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    if (!useIsLoggedIn().isLoggedIn.value) return NOT_FOUND
    const customer = useCustomerDataStore()
    if (!customer.isLoaded && !(await this.waitForCustomer())) return NOT_FOUND
    return customer.isPreVip ? undefined : NOT_FOUND
  }

  /** False when the record does not come in time, be it from this load or from the start's own. */
  private async waitForCustomer(): Promise<boolean> {
    const customer = useCustomerDataStore()
    useUserStore()
      .loadUserData(true)
      .catch((error) => logger.error('PreVipPagePrefetch: failed to load user data', error))

    const scope = effectScope(true)
    const loading = scope.run(() =>
      useAwaitConditionQueue({
        value: () => customer.isLoaded,
        condition: Boolean,
        source: 'PreVipPagePrefetch: customerData is loaded',
      }),
    )
    try {
      await loading?.awaitCondition()
      return true
    } catch (error) {
      logger.error('PreVipPagePrefetch: customer data wait timed out', error)
      return false
    } finally {
      scope.stop()
    }
  }
}
