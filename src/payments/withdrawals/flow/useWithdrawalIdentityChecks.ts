/*
 * Sends the customer to confirm a withdrawal by PIN or one-time code, and may offer to create a
 * PIN first. For each trip the request is put into the withdrawal store and a way back to the
 * system's page is set before the router moves. If the trip does not arrive, the request is taken
 * out again. The PIN offer depends on the site's settings, the customer's PIN status and a mark in
 * local storage, and its result tells the caller whether to send now.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { OtpCodePlace, PinCodePlace, PinCodeState } from '@/api/enums/auth'
import { useOtpVerificationStore } from '@/auth/otp/useOtpVerificationStore'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { IS_PIN_CODE_MODAL_CREATE_AVAILABLE } from '@/auth/pin-code/pinCodeStorage'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { OTP_CHECK, PIN_CHECK } from '@/auth/waitingWithdrawal'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { useAppRouter } from '@/routing/useAppRouter'
import { askDialog } from '@/stores/dialogs/askDialog'
import { DialogAction, ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { askFirst } from '@/stores/press/askFirst'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Built from the request and not from the current route, so the way back names the system the
 * money was asked from.
 */
const getWayBack = ({ payload }: PaymentSubmitRequest) => ({
  name: RouteName.WITHDRAWALS_DETAILS,
  params: { name: payload.paymentSystemId },
})

/** The trips to the PIN and the one-time code. Only they leave a request in the store. */
export function useWithdrawalIdentityChecks() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const storage = useLocalStorageManager()
  const siteConfig = useSiteConfigStore()
  const { currency } = useCurrency()
  const withdrawal = useWithdrawalStore()
  const pin = usePinCodeStore()

  function reportStart({ method, page }: typeof PIN_CHECK, { payload }: PaymentSubmitRequest) {
    useAnalyticsService().pushDL(PaymentEvent.WITHDRAWAL_VERIFICATION_START, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_VERIFICATION_STARTED,
      event_label: page,
      method,
      system_id: payload.paymentSystemId,
      amount: withdrawal.amountAsNumber,
      currency: currency.value,
    })
  }

  async function leaveFor(name: string, request: PaymentSubmitRequest) {
    // Stored before the navigation, so the request is already there when the target page opens.
    withdrawal.setSubmitData(request)
    try {
      await router.replace({ name })
    } finally {
      // Runs after a failed navigation as well as one that ended on another route. A request left
      // behind could otherwise be taken up later; an error still reaches the caller.
      if (router.getName() !== name) withdrawal.setSubmitData(null)
    }
  }

  function verifyByPin(request: PaymentSubmitRequest) {
    reportStart(PIN_CHECK, request)
    pin.setRouteFrom(getWayBack(request))
    return leaveFor(RouteName.PIN_CODE_PROFILE, request)
  }

  function verifyByCode(request: PaymentSubmitRequest) {
    // The place and the way back have to be set before leaving, because the navigation itself
    // passes just the route name.
    const otp = useOtpVerificationStore()
    reportStart(OTP_CHECK, request)
    otp.setPlace(OtpCodePlace.WITHDRAWAL)
    otp.setRouteFrom(getWayBack(request))
    return leaveFor(RouteName.OTP_VERIFICATION, request)
  }

  async function isPinOfferDue(): Promise<boolean> {
    // With a limit of 3 the offer is possible at counts 0, 1 and 2. A missing limit counts as 0
    // and turns the offer off.
    const isAllowed = pin.pinCodeModalCounter < (siteConfig.pinCodeModalShowLimit ?? 0)
    if (!isAllowed || !siteConfig.pinCodeRequestedPlaces?.includes(PinCodePlace.WITHDRAWAL)) return false
    // The status is asked for after the cheap checks have passed. No status or a reset one lets
    // the offer go on; any other status ends it.
    const status = await askFirst(pin.refreshPinCodeStatus)
    if (status && status !== PinCodeState.RESET) return false
    // The mark is text: '1' gives true, while '0' and a missing entry both give false.
    return !!Number(storage.getItem(IS_PIN_CODE_MODAL_CREATE_AVAILABLE))
  }

  /** Whether the withdrawal goes out now. For a customer who takes the offer it waits until the PIN is made. */
  async function passPinOffer(request: PaymentSubmitRequest, isWanted: () => boolean): Promise<boolean> {
    if (!(await isPinOfferDue())) return true
    // The status request may have taken a while, so the wish to withdraw is checked again before a
    // dialog opens.
    if (!isWanted()) return false
    reportStart({ ...PIN_CHECK, page: 'Pin-code creation popup' }, request)
    // With a limit of 3 and a count of 2 this is the last offer, and the second button says not to
    // show it again.
    const isLastOffer = pin.pinCodeModalCounter + 1 === siteConfig.pinCodeModalShowLimit
    const options = {
      iconName: CommonIconName.SHIELD_LOCK,
      width: ModalWidth.SMALL,
      title: $t('TOVU_SET_PIN_CODE_TITLE'),
      confirmMessage: $t('TOVU_SET_PIN_CODE_DESCRIPTION'),
      buttons: [
        { label: $t('TOVU_SET_PIN_CODE') },
        { label: $t(isLastOffer ? 'TOVU_DONT_SHOW_AGAIN' : 'TOVU_SET_PIN_CODE_LATER') },
      ],
      isCloseConsent: true,
    }
    const answer = await askDialog(options, WithdrawalDialogId.QUESTION)
    if (answer === DialogAction.MODAL_CLOSE) {
      // The 0 makes the check above fail next time, so closing both ends later offers in this
      // browser and lets the withdrawal go out.
      storage.setItem(IS_PIN_CODE_MODAL_CREATE_AVAILABLE, '0')
      return true
    }
    if (answer === DialogAction.CONFIRM) {
      // Taking the offer holds the withdrawal back: the request waits in the store while the PIN
      // is made, and false keeps the caller from sending it now.
      pin.setRouteFrom(getWayBack(request))
      pin.setStepWithLS(PinCodeStep.CREATE)
      await leaveFor(RouteName.PIN_CODE_PROFILE, request)
    }
    return false
  }

  return { passPinOffer, verifyByPin, verifyByCode }
}
