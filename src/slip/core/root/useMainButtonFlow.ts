/*
 * Decides whether a press on the main button takes a corrective step or places the bet. A press
 * first passes the lock, then the search for a step that is due, and only then reaches the placing
 * store. One press takes one step at most: a slip with changes to accept and a stake out of range
 * needs a press for the changes before the stake gets its turn.
 */
import { SlipCtaEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import type { SlipSummary } from './useSlipSummary'

/** A press on the main button either puts the slip right or places it, never both. */
export function useMainButtonFlow(summary: SlipSummary, closeSlip: () => void) {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const { logCtaButtonClick } = useSlipEventLogging()

  function makeStakeRangeCorrect() {
    const singles = summary.correctedSingles.value
    for (const { id, stake } of singles)
      multiSingles.updateStakeValueInMultiSingles({ id, value: stake, isFastBetValue: true })
    // Corrected singles have just received their new stakes, so the common stake is left alone. It
    // is fixed only when there was no single to correct.
    if (singles.length > 0) return
    const { minAmount: minStake, maxAmount: maxStake } = summary.activeStakeLimits.value
    stakeInput.fixStakeRange({ minStake, maxStake, stakeBelowMinimum: summary.stakeBelowMinimum.value })
  }

  function isMainButtonFlowAbortable(): boolean {
    // Only looks and changes nothing. The conditions must match the branches of
    // `shouldAbortMainButtonFlow`, whose last `else` takes it for granted that the stake is out of
    // range.
    return !slip.isBetModeMatchesSlipTypes || slip.mustAcceptChanges || summary.stakeIsOutOfRange.value
  }

  /** It also acts: it takes the corrective step that is due, if any. */
  function shouldAbortMainButtonFlow(): boolean {
    if (!isMainButtonFlowAbortable()) return false
    if (!slip.isBetModeMatchesSlipTypes) {
      logCtaButtonClick(SlipCtaEventDescription.ADD_MORE_ITEMS)
      closeSlip()
    } else if (slip.mustAcceptChanges) {
      logCtaButtonClick(SlipCtaEventDescription.ACCEPT_CHANGES)
      // Not waited for: the press ends while the acceptance may still be running, and the bet
      // needs another press.
      void slip.acceptSlipChanges()
    } else {
      logCtaButtonClick(SlipCtaEventDescription.FIX_STAKE)
      makeStakeRangeCorrect()
    }
    return true
  }

  // Another `action` can be passed to place the bet differently under the same log entry. The
  // click is logged first, so it is recorded even if the placement fails.
  async function placeBetWithLog(action: () => Promise<void> = () => placing.placeBet()): Promise<void> {
    logCtaButtonClick(SlipCtaEventDescription.PLACE_BET)
    await action()
  }

  async function handleMainButtonClick(): Promise<void> {
    // A press can come before the button is drawn anew.
    const isLocked = summary.isBusy.value || summary.placeBetButtonDisabled.value
    // Success is checked separately, so that a press on a finished placement doesn't send the same
    // bet again.
    if (isLocked || placing.resultState === BetSlipResultState.SUCCESS) return
    if (!shouldAbortMainButtonFlow()) await placeBetWithLog()
  }

  return {
    makeStakeRangeCorrect,
    isMainButtonFlowAbortable,
    shouldAbortMainButtonFlow,
    placeBetWithLog,
    handleMainButtonClick,
  }
}
