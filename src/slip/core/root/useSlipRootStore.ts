/*
 * Joins the slip's stores and composables into one Pinia store, so that the summary, the display
 * state, the main button's flow and the intake of selections can be read from one place. The
 * summary and the display are built first, because the button flow needs the summary and the
 * display's close handler, and the intake needs the summary. Setting up the store also starts the
 * watch on login and registers the cleanup for logout.
 */
import { defineStore } from 'pinia'
import { watch } from 'vue'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipNotificationsSettings } from '@/slip/core/user-settings/useSlipNotificationsSettings'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { followStreamMode } from './followStreamMode'
import { useMainButtonFlow } from './useMainButtonFlow'
import { useRunnerIntake } from './useRunnerIntake'
import { useSlipDisplay } from './useSlipDisplay'
import { useSlipSummary } from './useSlipSummary'

/** The slip's control centre. It must exist before the first tap on a price: a tap that nobody hears is lost. */
export const useSlipRootStore = defineStore('slip-root-store', () => {
  const placing = usePlaceBetStore()
  const stakeInput = useStakeInputStore()
  const view = useSlipViewSettingsStore()
  const { initNotificationSettings } = useSlipNotificationsSettings()

  const summary = useSlipSummary()
  const display = useSlipDisplay()
  followStreamMode()

  // Immediate, so that a customer who is already logged in when the store is set up gets the
  // settings too.
  watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => isLoggedIn && void initNotificationSettings(), { immediate: true })
  onLogout(() => {
    stakeInput.stakeInputBlur()
    // A placed slip that stays would invite a second bet.
    placing.resetSlipResultState(placing.resultState === BetSlipResultState.SUCCESS)
    view.selectTopTab(TopLevelTabs.SLIP)
    view.hideSlipSettings()
  })

  return { ...summary, ...display, ...useMainButtonFlow(summary, display.handleSlipClose), ...useRunnerIntake(summary) }
})
