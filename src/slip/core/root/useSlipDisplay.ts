/*
 * Opens and closes the slip and tidies it once it is out of sight. Closing has two stages:
 * `handleSlipClose` starts the hiding, and `handleDisplayAnimationEnd` then resets results and
 * carries out a scheduled clearing. A view that hides the slip therefore has to report the end of
 * its animation, or the old result and selections stay.
 */
import { onScopeDispose } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'

/** Opens and closes the slip. What would change under the customer's eyes waits until it is hidden. */
export function useSlipDisplay() {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const view = useSlipViewSettingsStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const pendingBets = usePendingBetsStore()
  const cashout = useCashoutStore()
  const bus = useEventsBus()

  function openSlipContextRelatively() {
    // The tab is settled before the slip is shown. An empty slip opens on the customer's open
    // bets, if there are any.
    if (slip.slipEventsCount === 0 && pendingBets.pendingBetsCount > 0) view.selectTopTab(TopLevelTabs.MY_BETS)
    else slip.matchSlipType()
    view.handleSlipVisibilityChange(true)
  }

  /** The slip stays open during the first request of a placement, unless `keepPendingState` says otherwise. */
  function handleSlipClose({ keepPendingState = false } = {}) {
    // Only `PENDING` holds the slip open; while it waits for a retry it can be closed.
    if (placing.resultState === BetSlipResultState.PENDING && !keepPendingState) return
    view.setSlipFullHeight(false)
    // No animation would end for a slip that is hidden already.
    if (!view.isHidden) view.handleSlipVisibilityChange(false)
    // Runs even if the slip was hidden already, so a cashout in progress is still told of the
    // closing.
    if (cashout.slipCashoutInProgress) cashout.closeSlipOnCashout()
  }

  function tidyHiddenSlip() {
    if (placing.resultState === BetSlipResultState.SUCCESS) placing.resetSlipResultState()
    if (placing.resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
    if (slip.clearBetListScheduled) {
      placing.applyLeaveChoice()
      // Lowered once the choice has been applied, or the next hiding would clear a slip filled in
      // the meantime.
      slip.setClearBetListScheduled(false)
    }
    // Not on showing: a shared slip can arrive while the sheet still slides in, and its notice must stay.
    view.hideSlipFromBookingCodeOverlay()
    view.hideSlipSettings()
    view.setClearBetListWarnVisibility(false)
    stakeInput.stakeInputBlur()
    multiSingles.resetMultiSinglesFocusOnClose()
  }

  function handleDisplayAnimationEnd(isFullyVisible = false) {
    view.stopLeaveEnterAnimation()
    view.setIsFullyShownOnMobile(isFullyVisible)
    // Called without an argument, the end of an animation counts as that of hiding, and the slip
    // is tidied.
    if (!isFullyVisible) tidyHiddenSlip()
  }

  function clearBetList() {
    if (placing.isPlacing) return
    logger.info('The betslip has been cleared')
    // Logged while the selections are still in the slip. The flag goes up before closing starts,
    // so that it is already set when the animation ends.
    slip.gtmLogBetDeleteAll()
    slip.setClearBetListScheduled(true)
    handleSlipClose()
  }

  function switchToMyBets() {
    // A success takes its selections with it, while an error goes back to the coupon. In other
    // states the placing store is left as it is and only the tab changes.
    if (placing.resultState === BetSlipResultState.SUCCESS) {
      slip.removeBetEvents()
      placing.resetSlipResultState(false)
    } else if (placing.resultState === BetSlipResultState.ERROR) {
      placing.returnToCoupon()
    }
    if (view.isHidden) view.handleSlipVisibilityChange(true)
    view.selectTopTab(TopLevelTabs.MY_BETS)
  }

  // The wrapper keeps whatever the bus passes from being taken for the options of
  // `handleSlipClose`. It has a name because `off` needs the same function that `on` was given.
  const onCloseClaim = () => handleSlipClose()
  bus.on(BusEvent.CLAIM_TO_SLIP_CLOSE, onCloseClaim)
  onScopeDispose(() => bus.off(BusEvent.CLAIM_TO_SLIP_CLOSE, onCloseClaim))

  return { openSlipContextRelatively, handleSlipClose, handleDisplayAnimationEnd, clearBetList, switchToMyBets }
}
