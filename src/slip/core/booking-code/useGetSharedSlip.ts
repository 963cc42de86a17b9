/*
 * Joins the shared slip store to the view, the router and the reports, for the components that
 * show the code form and the overlay. State is passed on as refs, so it stays reactive after
 * destructuring, while the actions are handed over separately. The loading itself stays in the
 * store; only typing and the overlay's button are handled here.
 */
import { storeToRefs } from 'pinia'
import { computed } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { ActionEventId } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useBackToSlipCoupon } from '@/slip/core/view/useBackToSlipCoupon'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useGetSharedSlipStore } from './useGetSharedSlipStore'

/** The booking-code form of the empty slip, and the overlay that tells of expired selections. */
export function useGetSharedSlip() {
  const store = useGetSharedSlipStore()
  const root = useSlipRootStore()
  const view = useSlipViewSettingsStore()
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const { goBackToSlipCoupon } = useBackToSlipCoupon()
  const { logActionButtonClick } = useSlipEventLogging()

  // An edit makes the message about the previous code out of date, so it is cleared along with the
  // change. The plain setter leaves the message alone.
  function onBookingCodeInput(code: string) {
    store.clearBonusCodeError()
    store.setSharedBookingCode(code)
  }

  // The report is sent first, then the ways part. If some selections survived, the customer
  // returns to the coupon that holds them. If none did, the slip closes and the customer lands on
  // the home page, or on the login page as a guest.
  function onOverlayButtonClick() {
    const isAllExpired = store.isAllSharedEventsExpired
    const message = isAllExpired ? 'All betting events expired' : 'Certain betting events expired'
    logActionButtonClick(ActionEventId.UNABLE_TO_SHARE_CLOSE, message)
    if (!isAllExpired) return goBackToSlipCoupon()
    root.handleSlipClose()
    void router.push({ name: isLoggedIn.value ? RouteName.HOME : RouteName.LOGIN })
  }

  // storeToRefs picks up state and getters but no functions, so the actions are listed by name.
  return {
    ...storeToRefs(store),
    isSlipFromBookingCodeOverlayVisible: computed(() => view.isSlipFromBookingCodeOverlayVisible),
    isLoggedIn,
    getSlipFromBookingCode: store.getSlipFromBookingCode,
    setSharedBookingCode: store.setSharedBookingCode,
    resetBookingCodeForm: store.resetBookingCodeForm,
    onBookingCodeInput,
    onOverlayButtonClick,
  }
}
