/*
 * Chooses which view the verification page shows, from the customer's status, a pending change of
 * contact, the route's type and the presence of the identity plugin. The page steers that choice
 * through `holdForm`, `closeForm` and `giveUpService`, while status messages over the web socket
 * reload the customer and so can move the view on.
 */
import { computed, onBeforeUnmount, ref, shallowRef, watch } from 'vue'
import { CustomerVerificationType, ProfileVerificationStrategy } from '@/api/enums/verification'
import { findPlugin } from '@/platform/shellPlugins'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useContactChangeVerificationStore } from './useContactChangeVerificationStore'
import { SUBMITTED_STATUSES, useVerification } from './useVerification'
import { VerificationRouteType } from './VerificationRouteType'

export type VerificationView = 'documents' | 'service' | 'video' | 'status'

export function useVerificationRoutePage() {
  const router = useAppRouter()
  const route = useAppRoute()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isVideoVerificationEnabled, isVerificationStatusActive } = useVerification()

  // Consuming empties the store, so the record serves this visit only.
  const contactChange = shallowRef(useContactChangeVerificationStore().consumePendingVerification())
  /** The first file changes the status, and the results of the others must stay in view. */
  const isFormHeld = ref(false)
  const isServiceAvailable = ref(Boolean(findPlugin('identityVerification')))
  const isVip = computed(() => route.params.type === VerificationRouteType.VIP)

  // A change of contact decides alone: without the SUMSUB strategy and a token it goes to the
  // documents, even on the VIP route. Otherwise a forced type takes precedence over the customer's
  // own.
  function isServiceWanted(): boolean {
    const change = contactChange.value
    if (change) return change.strategy === ProfileVerificationStrategy.SUMSUB && Boolean(change.sumsubToken?.token)
    const type = customer.forcedVerificationType ?? customer.verificationType
    return isVip.value || type === CustomerVerificationType.CUSTOMER_VERIFICATION_SERVICE
  }

  // A pending change or a held form skips the video and status views. If the first file moves the
  // status to IN_PROCESS, a held form stays in view until `closeForm` lets 'status' through.
  const view = computed((): VerificationView => {
    if (!contactChange.value && !isFormHeld.value) {
      if (isVideoVerificationEnabled.value) return 'video'
      if (SUBMITTED_STATUSES.includes(customer.verificationStatus)) return 'status'
    }
    return isServiceAvailable.value && isServiceWanted() ? 'service' : 'documents'
  })

  function closeForm() {
    contactChange.value = null
    isFormHeld.value = false
  }

  useAuthorizedLifecycleWebSockets({
    method: 'onProfileVerificationStatus',
    isEnabled: () => Boolean(siteConfig.webSockets?.isEnabled),
    onMessage: () => user.loadCustomerData(true),
  })

  // Runs on a change only, so opening the page with an inactive status does not redirect.
  watch(isVerificationStatusActive, (isActive) => {
    if (isActive || !isVip.value || !isLoggedIn.value || !isRouteRegistered(RouteName.VIP)) return
    void router.replace({ name: RouteName.VIP })
  })

  // Otherwise the forced type would also steer the next visit.
  onBeforeUnmount(() => customer.setForcedVerificationType(null))

  return {
    view,
    contactChange,
    isVip,
    holdForm: () => void (isFormHeld.value = true),
    closeForm,
    giveUpService: () => void (isServiceAvailable.value = false),
  }
}
