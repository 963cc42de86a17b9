/*
 * Decides whether the single-bet slip tutorial is due, holds the state of its modals, and lets the
 * opening of the slip wait until it is over. An opener shows the phone modal and may await a
 * promise, which resolveBeforeSlipFlow settles from elsewhere. Whether the customer has seen the
 * tutorial is read from the customer config and not kept here. Logging out resets the modals and
 * releases a waiting opener.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { Deferred } from '@/kernel/async/Deferred'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useTheme } from '@/stores/theme/useTheme'
import { useUserStore } from '@/stores/user/useUserStore'
import { getTutorialSteps } from './getTutorialSteps'

const VIEWED_KEY = CustomerConfig.IS_SINGLE_BET_SLIP_TUTORIAL_VIEWED

/** The two slides that a customer sees once, before their first single-bet slip. */
export const useTutorialStore = defineStore('tutorial', () => {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { singleBetSlipEnabled } = useSlipSiteConfigSettings()
  const siteConfig = useSiteConfigStore()
  const user = useUserStore()

  const currentStepIndex = ref(0)
  const isPhoneModalVisible = ref(false)
  const isDesktopModalVisible = ref(false)
  // At most one opener waits at a time; undefined means that none does.
  let beforeSlipFlow: Deferred | undefined

  const steps = computed(() => getTutorialSteps($t, siteConfig.singleBetSlipTutorial, useTheme().theme.value))
  const viewedMark = computed(() => user.customerConfig?.[VIEWED_KEY])
  /** It is due only when the server says so: a missing mark is not a "no". */
  const isTutorialVisible = computed(
    () =>
      isLoggedIn.value &&
      singleBetSlipEnabled.value &&
      !!siteConfig.isSingleBetSlipTutorialEnabled &&
      viewedMark.value === false,
  )

  function resolveBeforeSlipFlow() {
    // Forgetting the promise after settling it makes a repeated call harmless.
    beforeSlipFlow?.resolve()
    beforeSlipFlow = undefined
  }

  /** Ends with `resolveBeforeSlipFlow`, or when another opener starts to wait. */
  function startBeforeSlipFlow(): Promise<void> {
    // The earlier opener must be released before its promise is overwritten, or nothing could
    // settle it any more.
    resolveBeforeSlipFlow()
    beforeSlipFlow = new Deferred()
    return beforeSlipFlow.promise
  }

  async function markTutorialViewed(): Promise<void> {
    // A missing mark is written as well as a false one; only a mark that is already true saves the
    // request.
    if (!viewedMark.value) await user.setAdditionalPropsUser({ config: VIEWED_KEY, value: { value: true } })
  }

  onLogout(() => {
    currentStepIndex.value = 0
    isPhoneModalVisible.value = false
    isDesktopModalVisible.value = false
    // An opener still waiting at logout would otherwise stay pending until another flow starts.
    resolveBeforeSlipFlow()
  })

  return {
    steps,
    currentStepIndex,
    isPhoneModalVisible,
    isDesktopModalVisible,
    isTutorialVisible,
    // Undefined outside the list: with two steps, index 2 gives none, and setCurrentStepIndex does
    // not clamp.
    getStepByIndex: (index: number) => steps.value[index],
    setCurrentStepIndex: (index: number) => void (currentStepIndex.value = index),
    showPhoneModal: () => void (isPhoneModalVisible.value = true),
    // Hiding does not end the wait; resolveBeforeSlipFlow has to be called for that.
    hidePhoneModal: () => void (isPhoneModalVisible.value = false),
    showDesktopModal: () => void (isDesktopModalVisible.value = true),
    hideDesktopModal: () => void (isDesktopModalVisible.value = false),
    startBeforeSlipFlow,
    resolveBeforeSlipFlow,
    markTutorialViewed,
  }
})

export function useOpenTutorialBeforeSlip() {
  const tutorial = useTutorialStore()

  /** Returns at once when the tutorial is not due. */
  async function openTutorial(waitForFlow = false): Promise<void> {
    if (!tutorial.isTutorialVisible) return
    tutorial.showPhoneModal()
    // The modal is already open here. Without `waitForFlow` the caller goes on while it is still
    // showing.
    if (waitForFlow) await tutorial.startBeforeSlipFlow()
  }

  return { openTutorial }
}
