/*
 * Takes the customer from a bet result back to the coupon and decides which bets stay in the slip.
 * The choice waits in the shared state until applyLeaveChoice hands it to the slip store and sets
 * it back to CLEAR_ALL. So a choice has to be stored before the reset runs, and it counts for one
 * leave.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import {
  SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE,
  useEventsSubscriptionsRequestStore,
} from '@/sportline/data/queries/useEventsSubscriptionsRequestStore'
import type { BetResultState } from './betResultState'
import { LeaveSlipResultChoice } from './resultEnums'

export type ResultLeaving = ReturnType<typeof useResultLeaving>

/** How the customer leaves a result, and what the slip keeps then. */
export function useResultLeaving(state: BetResultState) {
  const { leaveBetResultChoice, slipUnsettledSingles } = state
  const slip = useSlipInfoStore()
  const stakeInput = useStakeInputStore()
  const subscriptionsRequest = useEventsSubscriptionsRequestStore()
  const bus = useEventsBus()

  const claimToClose = () => bus.emit(BusEvent.CLAIM_TO_SLIP_CLOSE, {})

  function applyLeaveChoice() {
    slip.removeBetEvents({
      leaveBetResultChoice: leaveBetResultChoice.value,
      slipUnsettledSingles: slipUnsettledSingles.value,
    })
    leaveBetResultChoice.value = LeaveSlipResultChoice.CLEAR_ALL
  }

  function resetSlipResultState(appliesLeaveChoice = true) {
    // Read before applyLeaveChoice runs, because that puts the choice back to CLEAR_ALL and the
    // stake would then be capped even for unaccepted bets that stay.
    const keepsUnaccepted = appliesLeaveChoice && leaveBetResultChoice.value === LeaveSlipResultChoice.SAVE_UNACCEPTED
    if (appliesLeaveChoice) applyLeaveChoice()
    state.returnToCoupon()
    leaveBetResultChoice.value = LeaveSlipResultChoice.CLEAR_ALL
    slipUnsettledSingles.value = null
    state.lastBetId.value = null
    state.lastPlacedSingleEntries.value = []
    stakeInput.setStakeInputIsFocused(false)
    // Unaccepted bets are still to be made, at the stakes that the customer gave them.
    if (!keepsUnaccepted) slip.capStake()
    slip.setBookingCode(null)
  }

  function resetResultErrorState() {
    state.placeBetErrorText.value = ''
    state.setDepositReturnPaymentSystemId(null)
    state.returnToCoupon()
    // A placement whose outcome stayed unknown has already emptied the slip, so there is no coupon
    // to go back to and the slip asks to be closed.
    if (slip.slipEventsCount === 0) claimToClose()
  }

  function handleSlipResultLeave(choice: LeaveSlipResultChoice) {
    if (choice === LeaveSlipResultChoice.SAVE_ALL) useAnalyticsService().clickMap({ bet_slip: 'keep_in_bet_slip' })
    subscriptionsRequest.setShowSubscriptionRequest(SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE.SLIP)
    // The result stays in sight while the slip closes; the root store clears it afterwards.
    if (choice === LeaveSlipResultChoice.CLEAR_ALL) return claimToClose()
    // Stored first, since the reset below reads the choice from the state and not from an
    // argument.
    leaveBetResultChoice.value = choice
    resetSlipResultState()
  }

  function onLimitsButtonClick() {
    // With false the bets are not removed here, and whatever choice was stored is dropped.
    resetSlipResultState(false)
    claimToClose()
  }

  return { applyLeaveChoice, resetSlipResultState, resetResultErrorState, handleSlipResultLeave, onLimitsButtonClick }
}
