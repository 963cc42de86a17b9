import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'

export type RunningSlip = ReturnType<typeof startSlip>

/** Creates the slip's stores, which restore the saved slip and begin to take the line's hand-overs. */
export function startSlip() {
  const info = useSlipInfoStore()
  const pendingBets = usePendingBetsStore()
  return {
    root: useSlipRootStore(),
    /** None until the saved slip is back. */
    getEventsCount: () => (info.isRestoringSavedSlip ? undefined : info.slipEventsCount),
    getPendingBetsCount: () => pendingBets.pendingBetsCount,
  }
}
