import { nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { vi } from 'vitest'
import { provideStoreAnalytics, type StoreAnalytics } from '@/stores/analytics/storeAnalytics'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebsocketSubscriptionsStore } from '@/stores/subscriptions/useWebsocketSubscriptionsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'

/** Logs in through the user store, with a password. Like the others here, it is for use after `setUpApp`. */
export function logIn({ login, password }: { login: string; password: string } = DEMO_CUSTOMER): Promise<void> {
  return useUserStore().auth({ username: login, password })
}

/** A login and a logout each abort the refreshes that the other has queued, so these are sent before and after. */
export async function logOut(): Promise<void> {
  await useGraphqlClient()?.flush()
  await useUserStore().signOut()
  await nextTick()
  await useGraphqlClient()?.flush()
}

/** Does what start-up does for subscriptions, so that they use the socket. */
export async function startSubscriptions(): Promise<void> {
  await useSiteConfigStore().updateSiteConfigSettings()
  useWebsocketSubscriptionsStore().init()
}

/** Records what the stores report to analytics. */
export function spyOnStoreAnalytics() {
  const analytics = {
    push: vi.fn<StoreAnalytics['push']>(),
    pushDL: vi.fn<StoreAnalytics['pushDL']>(),
    trackDeposit: vi.fn<StoreAnalytics['trackDeposit']>(),
    trackDepositQualified: vi.fn<StoreAnalytics['trackDepositQualified']>(),
    sendLoginCompletionAnalytics: vi.fn<StoreAnalytics['sendLoginCompletionAnalytics']>(),
  }
  provideStoreAnalytics(analytics)
  return analytics
}
