import { computed, onScopeDispose, ref, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { BetSlipMainButtonMode } from './BetSlipMainButtonMode'
import { SlipCtaEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import type { SlipSummary } from './useSlipSummary'

/** The second tap of a double tap comes within this time. */
export const DOUBLE_TAP_MS = 450
const COMMITTING_MODES = [BetSlipMainButtonMode.READY_TO_PLACE_BET, BetSlipMainButtonMode.MUST_ACCEPT_CHANGES]

/** A press on the main button either puts the slip right or places it, never both. */
export function useMainButtonFlow(summary: SlipSummary, closeSlip: () => void) {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const stakeInput = useStakeInputStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const view = useSlipViewSettingsStore()
  const { logCtaButtonClick } = useSlipEventLogging()

  const isResting = ref(false)
  let restTimer: number | undefined

  function rest() {
    isResting.value = true
    Timer.clearTimeout(restTimer)
    restTimer = Timer.setTimeout(() => (isResting.value = false), DOUBLE_TAP_MS)
  }

  // The coupon brings its button back under the finger that has just placed, or has just left a result.
  watch(
    () => placing.resultState,
    (state) => state === BetSlipResultState.INITIAL && rest(),
    { flush: 'sync' },
  )
  // The slip comes up under the finger that has just opened it, or has tapped the first price over a stream.
  watch([() => view.isHidden, () => slip.slipEventsCount > 0], rest, { flush: 'sync' })
  // A bonus can lapse just as the customer bets with it, and their own money would pay instead.
  watch([() => freebets.activeFreeBetId, () => wallet.isUsingBonusWallet], rest, { flush: 'sync' })
  onScopeDispose(() => Timer.clearTimeout(restTimer))

  function makeStakeRangeCorrect() {
    const { minAmount: minStake, maxAmount: maxStake } = summary.activeStakeLimits.value
    stakeInput.fixStakeRange({ minStake, maxStake, stakeBelowMinimum: summary.stakeBelowMinimum.value })
  }

  function isMainButtonFlowAbortable(): boolean {
    return !slip.isBetModeMatchesSlipTypes || slip.mustAcceptChanges || summary.stakeIsOutOfRange.value
  }

  /** Takes the corrective step that is due, if any. */
  function shouldAbortMainButtonFlow(): boolean {
    if (!isMainButtonFlowAbortable()) return false
    rest()
    if (!slip.isBetModeMatchesSlipTypes) {
      logCtaButtonClick(SlipCtaEventDescription.ADD_MORE_ITEMS)
      closeSlip()
    } else if (slip.mustAcceptChanges) {
      logCtaButtonClick(SlipCtaEventDescription.ACCEPT_CHANGES)
      void slip.acceptSlipChanges()
    } else {
      logCtaButtonClick(SlipCtaEventDescription.FIX_STAKE)
      makeStakeRangeCorrect()
    }
    return true
  }

  async function placeBetWithLog(action: () => Promise<void> = () => placing.placeBet()): Promise<void> {
    logCtaButtonClick(SlipCtaEventDescription.PLACE_BET)
    await action()
  }

  async function handleMainButtonClick(): Promise<void> {
    // A press can come before the button is drawn anew.
    const isLocked = summary.isBusy.value || summary.placeBetButtonDisabled.value
    if (isLocked || placing.resultState === BetSlipResultState.SUCCESS) return
    if (!shouldAbortMainButtonFlow()) await placeBetWithLog()
  }

  return {
    /** A tap has just changed what the button does. The second of a double tap must not bet or accept odds with it. */
    isMainButtonResting: computed(() => isResting.value && COMMITTING_MODES.includes(summary.mainButtonMode.value)),
    makeStakeRangeCorrect,
    isMainButtonFlowAbortable,
    shouldAbortMainButtonFlow,
    placeBetWithLog,
    handleMainButtonClick,
  }
}
