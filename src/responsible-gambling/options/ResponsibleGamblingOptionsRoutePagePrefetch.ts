/*
 * Opens the responsible gambling onboarding ahead of the options page, for a customer who has not
 * been shown it. The customer's data must come first, then the list of onboardings.
 */
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { openOnboardingOnce } from '@/gamification/onboarding/openOnboardingOnce'
import { useOnboardingStore } from '@/gamification/onboarding/useOnboardingStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'

export default class ResponsibleGamblingOptionsRoutePagePrefetch extends AbstractPrefetch {
  /** No failure here may keep a customer from the page. */
  async prefetch(): Promise<PrefetchResult> {
    const customer = useCustomerDataStore()
    const onboardings = useOnboardingStore()
    if (!customer.isLoaded) await useUserStore().loadCustomerData(true).catch(reportQuietly)
    // Checked again because a failed load is only reported. Without the data nobody can tell
    // whether the onboarding was shown, so it is skipped.
    if (!customer.isLoaded || customer.isResponsibleGamblingOnboardingShown) return undefined

    await onboardings.loadListOnce()
    const id = OnboardingIdsEnum.RESPONSIBLE_GAMBLING
    return onboardings.getOnboardingById(id) && openOnboardingOnce(id)
  }
}
