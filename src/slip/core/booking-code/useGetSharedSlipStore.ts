/*
 * Loads a booked slip by its code and puts what is still open into the slip. A load first empties
 * the slip and resets the view, then requests the code, and ends in fillSlip or showFailure. Both
 * act only while the load is the latest one and the slip is still empty. The code has to be set
 * before the load, and the outcome is left in refs that the form and the overlay read.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { getBetSlip } from '@/api/operations/bets/betSlip'
import type { BookedSlip } from '@/api/types/bets/slipSharing'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { convertSharedSlip } from '@/slip/core/saved-slip/convertSharedSlip'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { getSuccessShareLogPayload } from './getSuccessShareLogPayload'

/** Fills the slip from a booking code, with the selections that can still be bet on. */
export const useGetSharedSlipStore = defineStore('get-shared-slip-store', () => {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const view = useSlipViewSettingsStore()
  const { logGetSharedCouponSuccess, logGetSharedCouponError } = useSlipEventLogging()

  const sharedBookingCode = ref('')
  const isBookingCodeFromLink = ref(false)
  const bookingCodeError = ref('')
  const isWaitingToSlipFromCode = ref(false)
  // Set when no selection could be loaded, and also when a load from a link failed, so the overlay
  // treats both alike.
  const isAllSharedEventsExpired = ref(false)
  const latest = createLatestGuard()

  // Of three booked selections with one closed, two remain: 2 >= 3 is false, so the overlay
  // appears and the two are still loaded. With none left the function stops early, and the typed
  // code stays in the form.
  async function fillSlip(code: string, shared: BookedSlip) {
    const data = convertSharedSlip(shared)
    const isComplete = data.slipEntries.length >= shared.slipSize
    if (!isComplete) view.showSlipFromBookingCodeOverlay()
    if (data.slipEntries.length === 0) {
      isAllSharedEventsExpired.value = true
      return
    }

    // A daily combo that has lost a selection is no longer the one that the operator boosts.
    const comboDaySettingId = isComplete ? shared.comboDaySettingId : null
    // A setup that reports no success ends here, so no code is attached and no loading is
    // reported. The report below reads the slip's combination, which has to be that of the new
    // entries.
    if (!(await slip.setupSlipFromSharedData({ ...data, comboDaySettingId }))) return
    slip.setBookingCode(code)
    logGetSharedCouponSuccess(getSuccessShareLogPayload(code, data.slipEntries, slip.combiOrFirstSlip))
    sharedBookingCode.value = ''
  }

  // A typed code has its form to show the message, so the overlay is hidden, even if fillSlip had
  // just opened it. A link has no such form, so the overlay tells of the failure instead.
  function showFailure(code: string, error: unknown) {
    logger.info('Enable to get slip from booking code', { error, code })
    slip.removeBetEvents()
    bookingCodeError.value = toAbstractError(error).message
    logGetSharedCouponError(code, bookingCodeError.value)
    if (!isBookingCodeFromLink.value) return view.hideSlipFromBookingCodeOverlay()
    isAllSharedEventsExpired.value = true
    view.showSlipFromBookingCodeOverlay()
  }

  async function getSlipFromBookingCode(isFromLink = false): Promise<void> {
    // A link can be opened at any moment, but a bet that is being placed keeps its slip.
    if (placing.isPlacing) return
    // The result of an earlier bet is cleared first, so that the slip can show the new selections.
    if (placing.resultState !== BetSlipResultState.INITIAL) placing.resetSlipResultState(false)

    // The code is copied, because the form may change while the request is under way.
    const code = sharedBookingCode.value
    isBookingCodeFromLink.value = isFromLink
    // Emptying the slip must come before the request: isWanted takes any entry found later as the
    // customer's own.
    slip.removeBetEvents()
    view.setDefaultSlipView()
    view.setSlipFullHeight(false)
    view.setSlipVisibility(true)
    view.hideSlipFromBookingCodeOverlay()
    isAllSharedEventsExpired.value = false
    isWaitingToSlipFromCode.value = true
    // Starting a new round makes the guard of any earlier load report false.
    const isLatest = latest.start()
    // A late answer yields to a newer code, and to a slip that the customer has begun, and may be placing, meanwhile.
    const isWanted = () => isLatest() && slip.slipEventsCount === 0
    try {
      const shared = await getBetSlip(useGraphqlClient(), { options: { bookingCode: code } })
      if (shared && isWanted()) await fillSlip(code, shared)
    } catch (error) {
      // An expired session is passed on to the caller and not shown as a fault of the code. The
      // waiting flag still clears on the way out.
      if (error instanceof GqlApiSessionExpiredError) throw error
      if (isWanted()) showFailure(code, error)
    } finally {
      // An older load that ends late must not clear the flag of the newer one. This asks isLatest
      // and not isWanted, so the flag also clears when the customer has begun a slip meanwhile.
      if (isLatest()) isWaitingToSlipFromCode.value = false
    }
  }

  // A request already under way is not stopped by this; it goes on with the code it copied.
  function resetBookingCodeForm() {
    isAllSharedEventsExpired.value = false
    bookingCodeError.value = ''
    sharedBookingCode.value = ''
  }

  return {
    sharedBookingCode,
    isBookingCodeFromLink,
    bookingCodeError,
    isWaitingToSlipFromCode,
    isAllSharedEventsExpired,
    isReceiveFromCodeEnabled: useSlipSiteConfigSettings().isReceiveFromCodeEnabled,
    getSlipFromBookingCode,
    resetBookingCodeForm,
    showSlipFromBookingCodeOverlay: view.showSlipFromBookingCodeOverlay,
    setSharedBookingCode: (code: string) => void (sharedBookingCode.value = code),
    clearBonusCodeError: () => void (bookingCodeError.value = ''),
  }
})
