import { useGraphqlClient } from '@/api/connection/apiClients'
import { getReferralData } from '@/gamification/referral/referralRequests'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isOfferOpen } from './isOfferOpen'

export default class ReferralBonusPrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const notFound = { name: RouteName.ERROR_NOT_FOUND_404 }
    if (!useSiteConfigStore().referralProgramPageEnabled) return notFound
    const client = useGraphqlClient()
    const request = getReferralData()
    // The page's own load gets the same answer.
    client?.preload(() => [getReferralData()])
    const referral = await request.catch((error) => {
      // The page opens all the same: it asks again, and can say so when that fails too.
      client?.dropAnswersAhead()
      return reportQuietly(error)
    })
    return !referral || isOfferOpen(referral) || notFound
  }
}
