/*
 * Decides before the path to VIP page opens whether the visitor may enter, and loads what the page
 * needs. Requests for the page start early, next to the check of access. The result is either true
 * or the route to go to instead.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  getCustomerLevelV2Request,
  getLoyaltyProgramCampaignsRequest,
} from '@/gamification/vip/path/store/pathToVipRequests'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class PathToVipPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const store = usePathToVipStore()
    const { isLoggedIn } = useIsLoggedIn()
    // Runs before the access check is awaited, so these answers can already be under way.
    // Campaigns are requested only for a logged-in customer.
    if (store.pathToVipClubIsEnabled) {
      useGraphqlClient()?.preload(() => [
        getCustomerLevelV2Request(),
        ...(isLoggedIn.value ? [getLoyaltyProgramCampaignsRequest()] : []),
      ])
    }
    await store.fetchGetLoyaltyProgramAccess()
    // Anything but a definite true leads home, so an access that is still unknown after the
    // request does not open the page.
    if (store.programEnabledAccess !== true) return { name: RouteName.HOME }
    if (!store.pathToVipClubIsEnabled) return { name: RouteName.ERROR_NOT_FOUND_404 }
    // Compares with undefined because false is an answer too: it means that the onboarding is
    // still to be shown. Guests need no customer data.
    if (!isLoggedIn.value || useCustomerDataStore().isPathToVipOnboardingShown !== undefined) return true

    // The page decides by the customer's flag whether to open the onboarding.
    try {
      await useUserStore().loadCustomerData()
      return true
    } catch (error) {
      // A failed load is reported and ends on the not-found page, as the flag would still be
      // unknown.
      reportQuietly(error)
      return { name: RouteName.ERROR_NOT_FOUND_404 }
    }
  }
}
