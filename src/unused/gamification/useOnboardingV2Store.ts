/*
 * Loads the customer's onboardings, decides whether they may be shown and reports the viewed ones
 * to the server. The list comes from `useCustomerLoad`, whose data, refresh and reset are handed
 * out under the store's own names. Visibility is derived from that list, the site's switch, the
 * login, the tutorial and the writable `show` flag.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doMarkOnboardingViewedV2, getOnboardingV2 } from '@/api/operations/gamification/onboarding'
import type { OnboardingV2 } from '@/api/types/gamification/onboarding'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { useTutorialStore } from '@/slip/core/tutorial/useTutorialStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The onboardings whose slides are texts and a picture. The phone layout has no screen for them. */
export const useOnboardingV2Store = defineStore('onboardingV2', () => {
  const siteConfig = useSiteConfigStore()
  const tutorial = useTutorialStore()
  const { isLoggedIn } = useIsLoggedIn()

  const list = useCustomerLoad(
    async () => readNullableList((await getOnboardingV2(useGraphqlClient()))?.onboardings, { id: isString }),
    { initial: [], rejects: true },
  )
  // Nothing in the store sets this to false; that is left to its users.
  const show = ref(true)
  const isOnboardingV2Enabled = computed(() => !!siteConfig.isOnboardingV2Enabled)
  const isOnboardingV2Visible = computed(
    () =>
      isOnboardingV2Enabled.value &&
      isLoggedIn.value &&
      show.value &&
      list.data.value.length > 0 &&
      !tutorial.isPhoneModalVisible,
  )

  // Sends one request per onboarding without waiting for the one before, and a failure of one does
  // not stop the others. The list and `show` stay as they are, so marking alone hides nothing.
  function markOnboardingsViewed(viewed: readonly OnboardingV2[]): void {
    for (const { id } of viewed) doMarkOnboardingViewedV2(useGraphqlClient(), { options: { id } }).catch(reportQuietly)
  }

  // A customer who hid the onboardings must not hide them for the next one to log in.
  onLogout(() => (show.value = true))

  return {
    onboardings: list.data,
    show,
    isOnboardingV2Enabled,
    isOnboardingV2Visible,
    getOnboardings: list.refresh,
    markOnboardingsViewed,
    clearOnboardings: list.reset,
  }
})
