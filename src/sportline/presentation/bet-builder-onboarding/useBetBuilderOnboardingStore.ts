/*
 * Decides whether the tutorial is due for the current customer and event, fetches its slide and
 * holds the state of the modal. loadSlide() has to succeed before show() can open anything,
 * because the answer also says whether a modal is wanted. markShown() saves the customer's mark
 * and reloads the customer data, on which isVisible depends.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerConfig } from '@/api/enums/customer'
import { OnboardingIdsEnum, OnboardingUiView } from '@/api/enums/onboarding'
import { getOnboarding } from '@/api/operations/gamification/onboarding'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'

function fetchBetBuilderOnboarding(id: OnboardingIdsEnum) {
  return getOnboarding(useGraphqlClient(), { options: { id, withSlides: true } }, { silent: true })
}

/** The tutorial that a customer gets once, on the first event that offers a bet builder. */
export const useBetBuilderOnboardingStore = defineStore('betBuilderOnboarding', () => {
  const customer = useCustomerDataStore()
  const details = useSportlineEventDetailsDataStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()

  const content = ref('')
  // Stays false until an answer names the modal view, so a show() before that does nothing.
  const isModalWanted = ref(false)
  const isModalVisible = ref(false)

  const isVisible = computed(
    () =>
      isLoggedIn.value &&
      isBetBuilderUiEnabled.value &&
      details.isLoaded &&
      details.sportEventDetails?.hasBetBuilder === true &&
      // Until the customer's data is there, the mark is neither on nor off.
      customer.isBetBuilderOnboardingShown === false,
  )

  async function loadSlide(): Promise<void> {
    // Non-empty content serves as the cache. After a failure or an answer without a slide it is
    // still empty, and the next call asks again.
    if (content.value) return
    const answer = await fetchBetBuilderOnboarding(OnboardingIdsEnum.BETBUILDER)
    // Without a matching item the content stays empty and no modal is wanted.
    const item = answer.items?.find(({ id }) => id === OnboardingIdsEnum.BETBUILDER)
    content.value = item?.slides?.[0]?.content ?? ''
    isModalWanted.value = item?.uiView === OnboardingUiView.MODAL
  }

  function show(): void {
    // The conditions are checked at the moment of opening, as they may have changed while the
    // slide was loading.
    if (isVisible.value && isModalWanted.value) isModalVisible.value = true
  }

  async function markShown(): Promise<void> {
    if (customer.isBetBuilderOnboardingShown === true) return
    const user = useUserStore()
    await user.setAdditionalPropsUser({ config: CustomerConfig.IS_BETBUILDER_ONBOARDING_SHOWN, value: { value: true } })
    // The reload has to follow the saving. Without it the customer data would still hold the old
    // mark, and the tutorial would open again when the page comes back.
    await user.loadCustomerData(true)
  }

  return {
    slide: computed(() => ({ content: content.value })),
    isVisible,
    isModalVisible,
    sportEventDetails: computed(() => details.sportEventDetails),
    loadSlide,
    show,
    hideModal: () => void (isModalVisible.value = false),
    markShown,
  }
})
