/*
 * Runs the path to VIP page: before mounting it requests the customer's level and the campaigns,
 * and opens the onboarding for a customer who has not seen it. Scrolling goes over the event bus
 * by element id, so this code needs no reference to the elements.
 */
import { nextTick, onBeforeMount } from 'vue'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useOnboardingStore } from '@/gamification/onboarding/useOnboardingStore'
import { reportPathToVip } from '@/gamification/vip/path/store/reportPathToVip'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Exported so that the levels block can carry the same id that the scrolling asks for.
 */
export const LEVELS_ELEMENT_ID = 'path-to-vip-levels'

export function usePathToVipRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const bus = useEventsBus()
  const store = usePathToVipStore()
  const { isLoggedIn } = useIsLoggedIn()

  const scrollTo = (id: string) => bus.emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id, inModal: false, smooth: true })

  // Opens the onboarding only for a logged-in customer whom neither the customer's data nor the
  // local flag marks as having seen it.
  async function openOnboardingIfDue() {
    if (!isLoggedIn.value || useCustomerDataStore().isPathToVipOnboardingShown || store.isPathToVipOnboardingShownLocal)
      return
    // Set before the navigation, so that a second run of the requests finds the flag and does not
    // open the onboarding again.
    store.setPathToVipOnboardingShownLocal(true)
    // The route changes only if the onboarding store accepts the opening.
    if (useOnboardingStore().markOpened(OnboardingIdsEnum.PATH_TO_VIP))
      await router.push({ name: RouteName.LOYALTY_ONBOARDING })
  }

  // The three run side by side, so the onboarding does not delay the data. The promise rejects as
  // soon as one of them fails.
  function getInitRequestsData() {
    return Promise.all([openOnboardingIfDue(), store.fetchCustomerLevelV2(), store.fetchGetLoyaltyProgramCampaigns()])
  }

  function scrollToReadMore() {
    reportPathToVip(CommonEvent.ACTION_BUTTON, {
      event_label: store.levelGroupsCurrentItem?.viewSettings.name,
      click_text: $t('TOVU_PATH_TO_VIP_STATUS_LEVEL_BUTTON_LABEL'),
    })
    scrollTo(LEVELS_ELEMENT_ID)
  }

  // Waits for pending changes to reach the DOM, so that an item rendered or opened by the same
  // action is in place before the scroll looks for it.
  async function scrollToFaqItem(id: string) {
    await nextTick()
    scrollTo(id)
  }

  // Vue does not wait for the promise, so the page mounts while the requests are still running.
  onBeforeMount(getInitRequestsData)

  return { store, isLoggedIn, getInitRequestsData, scrollToReadMore, scrollToFaqItem }
}
