/*
 * Derives the flags as computed values, so that they follow the customer data and the site config.
 * They build on each other: an active status makes the verification required, and a required one,
 * `showVerification` or an enabled video verification turns the navigation item on.
 */
import { computed } from 'vue'
import { CustomerVerificationStatus, CustomerVerificationType, VideoVerificationStatus } from '@/api/enums/verification'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * RETRY and FAILED count as active because the customer still has something to do; SUCCESS is not
 * in the list, so it requires nothing by itself.
 */
const ACTIVE_STATUSES: unknown[] = [
  CustomerVerificationStatus.STARTED,
  CustomerVerificationStatus.IN_PROCESS,
  CustomerVerificationStatus.RETRY,
  CustomerVerificationStatus.FAILED,
]

/** The customer has done their part. */
export const SUBMITTED_STATUSES: unknown[] = [CustomerVerificationStatus.IN_PROCESS, CustomerVerificationStatus.SUCCESS]

/** In these states nobody has asked the customer for a call. */
export const IDLE_VIDEO_STATUSES: unknown[] = [
  VideoVerificationStatus.NONE,
  VideoVerificationStatus.UNKNOWN,
  VideoVerificationStatus.PENDING,
]

/** Whether, and how, the customer is asked to prove who they are. Sends no request. */
export function useVerification() {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()

  const isVerificationStatusActive = computed(() => ACTIVE_STATUSES.includes(customer.verificationStatus))
  const isAccountVerificationRequired = computed(
    () => customer.isAdditionalVerificationNeeded || isVerificationStatusActive.value,
  )
  // All three conditions must hold. PENDING is an idle status, so it gives false even if video was
  // the kind requested last; PASSED still gives true, and only the hint for the profile goes away.
  const isVideoVerificationEnabled = computed(
    () =>
      Boolean(siteConfig.isVideoVerificationFeatureEnabled) &&
      !IDLE_VIDEO_STATUSES.includes(customer.videoVerificationStatus) &&
      customer.latestRequestedVerificationType === CustomerVerificationType.VIDEO_VERIFICATION_SERVICE,
  )

  return {
    isEkycRequestable: computed(() => customer.isEkycRequestable),
    isVerificationStatusActive,
    isAccountVerificationRequired,
    isVideoVerificationEnabled,
    isVerificationNavigationItemEnabled: computed(
      () => isAccountVerificationRequired.value || customer.showVerification || isVideoVerificationEnabled.value,
    ),
    isShowHintVideoVerificationProfile: computed(
      () => isVideoVerificationEnabled.value && customer.videoVerificationStatus !== VideoVerificationStatus.PASSED,
    ),
  }
}
