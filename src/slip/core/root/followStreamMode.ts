import { watch } from 'vue'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { StreamRequestedMode, useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { reportUnseenOutcome } from './reportUnseenOutcome'

/** Puts the customer's slip aside while the quick slip over a stream is in use, and brings it back afterwards. */
export function followStreamMode(): void {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const stream = useSlipStreamModeStore()

  function enter() {
    const isDoneWith = slip.clearBetListScheduled || placing.resultState !== BetSlipResultState.INITIAL
    if (isDoneWith) slip.deleteSavedSlip()
    else slip.saveToLocalStorage()
    slip.setClearBetListScheduled(false)
    stream.setIsStreamMode(true)
    slip.removeBetEvents()
    // The quick slip would show it as the result of its own first bet.
    if (placing.resultState !== BetSlipResultState.INITIAL) placing.resetSlipResultState(false)
  }

  function leave() {
    placing.resetSlipResultState()
    stream.setIsStreamMode(false)
    void slip.restoreSavedSlip()
  }

  // A running placement is waited for, or its result would be taken for that of the other slip.
  watch(
    [() => stream.requestedMode === StreamRequestedMode.ENTER, () => placing.isPlacing],
    ([isWanted, isPlacing], [, wasPlacing]) => {
      if (isPlacing || isWanted === stream.isStreamMode) return
      if (wasPlacing) reportUnseenOutcome()
      if (isWanted) enter()
      else leave()
    },
    { immediate: true },
  )
}
