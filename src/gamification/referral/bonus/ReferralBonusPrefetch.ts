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
    // After a failure the page opens: it asks again, and can say so when that fails too.
    const referral = await getReferralData().catch(reportQuietly)
    return !referral || isOfferOpen(referral) || notFound
  }
}
