import { ProgramParticipationStatus } from '@/api/enums/referral'
import { getReferralData } from '@/gamification/referral/referralRequests'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class ReferralBonusPrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const details = useSiteConfigStore().referralProgramPageEnabled
      ? (await getReferralData()).referralDetails
      : undefined
    const isOver =
      !details ||
      details.bonusClosed ||
      details.bonusExpired ||
      details.status === ProgramParticipationStatus.EXPIRED ||
      details.status === ProgramParticipationStatus.COMPLETED
    return isOver ? { name: RouteName.ERROR_NOT_FOUND_404 } : true
  }
}
