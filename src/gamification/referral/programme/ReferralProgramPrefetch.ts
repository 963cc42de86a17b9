/*
 * Decides before the programme's pages open whether the customer may enter. It fills the shared
 * store with the availability and the details, then lets the navigation pass, refuses it or turns
 * it to the onboarding. The site's own switch is checked first, so a disabled programme costs no
 * request.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { reportReferralGoal } from '@/gamification/referral/referralAnalytics'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class ReferralProgramPrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const forbidden = { name: RouteName.ERROR_FORBIDDEN_403 }
    if (!useSiteConfigStore().isProfileReferralProgramEnabled) return forbidden

    const store = useReferralProgramStore()
    // Each failure is caught on its own, so both requests are waited for and the status below
    // decides, not an exception.
    await Promise.all([store.getAvailability().catch(reportQuietly), store.getRefDetails().catch(reportQuietly)])
    // The page says what has failed, and lets the customer try again.
    if (store.programStatus !== 'ready') return true
    if (store.availability?.available !== true) return forbidden
    // Details that could not be loaded again may be older than the joining.
    const hasJoined = store.isConfirmed || store.programDetails?.confirmed === true
    // The info page is open to those who have not joined yet; from other routes they are led to
    // the onboarding.
    if (hasJoined || to.name === RouteName.REFERRAL_PROGRAM_INFO) return true

    reportReferralGoal({ openSection: 'accept' })
    return { name: RouteName.ONBOARDING, params: { id: OnboardingIdsEnum.REFERRAL_PROGRAM } }
  }
}
