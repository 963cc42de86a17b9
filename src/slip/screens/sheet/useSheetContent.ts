/*
 * Picks the one view that fills the sheet, by testing conditions in order of precedence and
 * stopping at the first that holds. The shared slip state is wrapped in `reactive`, so its refs
 * read as plain values and the computed follows them as it does the root context.
 */
import { computed, reactive } from 'vue'
import { useGetSharedSlip } from '@/slip/core/booking-code/useGetSharedSlip'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipRootContext } from '@/slip/screens/slipContext'

export type SheetContent = 'cash-out' | 'settings' | 'my-bets' | 'result' | 'loading' | 'expired' | 'empty' | 'coupon'

export function isResultShown(state: BetSlipResultState): boolean {
  return state === BetSlipResultState.SUCCESS || state === BetSlipResultState.ERROR
}

/** Which view fills the sheet. */
export function useSheetContent() {
  const root = useSlipRootContext()
  const shared = reactive(useGetSharedSlip())

  return computed((): SheetContent => {
    const layout = root.slipLayoutProps
    if (layout.cashoutInProgress) return 'cash-out'
    if (layout.isSettingsVisible) return 'settings'
    if (layout.activeTopTabId === TopLevelTabs.MY_BETS) return 'my-bets'
    if (isResultShown(layout.resultState)) return 'result'
    // With something already in the slip, a booking code that loads from a link does not hide it
    // behind the loading view.
    const isLinkLoading = shared.isWaitingToSlipFromCode && shared.isBookingCodeFromLink && root.isEmpty
    if (root.isRestoringSavedSlip || isLinkLoading) return 'loading'
    if (shared.isSlipFromBookingCodeOverlayVisible) return 'expired'
    return root.isEmpty ? 'empty' : 'coupon'
  })
}
