import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipViewSettingsStore } from './useSlipViewSettingsStore'

/** The way back to the coupon from what covers it: the overlay about expired selections, or an error result. */
export function useBackToSlipCoupon() {
  const view = useSlipViewSettingsStore()
  const placing = usePlaceBetStore()

  function goBackToSlipCoupon() {
    view.hideSlipFromBookingCodeOverlay()
    if (placing.resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
  }

  return { goBackToSlipCoupon }
}
