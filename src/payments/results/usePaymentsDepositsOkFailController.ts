/*
 * Drives the page that tells how a deposit or withdrawal ended: its icon, its button, and the ways
 * to leave it. Before mounting, it clears the notes about a pending payment, updates the failure
 * tracker and schedules the withdrawal's report. A press of the button then tries to close the
 * window, goes to support or navigates on, depending on the status and the tracker. A failed
 * deposit's page that goes away without the button is handled on unmount, and two flags keep these
 * paths from acting twice.
 */
import { computed, type EmitFn, onBeforeMount, onBeforeUnmount } from 'vue'
import { getLocationOrigin } from '@/kernel/environment/environment'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { Timer } from '@/kernel/time/Timer'
import { PaymentsDepositFailAction, PaymentsDepositStatus } from '@/payments/core/paymentsEnums'
import { leavePayment } from '@/payments/core/leavePayment'
import { hidePaymentOutcomeUnknown } from '@/payments/core/submit/lostPayment'
import { forgetPayment } from '@/payments/core/submit/untoldPayment'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { canOpenPaymentInNewWindow } from '@/payments/provider/canOpenPaymentInNewWindow'
import { PaymentsPostMessageEvent } from '@/payments/provider/PaymentsPostMessageEvent'
import { importComponent } from '@/routing/lazy/importComponent'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { PostMessageBus } from '@/ui-kit/frames/PostMessageBus'
import type { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { AFTER_DEPOSIT_FAIL } from './afterDepositFail'
import { usePaymentsDepositsFailTracker } from './usePaymentsDepositsFailTracker'

const INITIATOR = 'PaymentsDepositsOkFailController'
/**
 * The withdrawal store is read when this delay has passed, not when the page opens, so it must
 * still hold the request by then.
 */
const WITHDRAWAL_REPORT_DELAY = 3000
const ICON_KINDS = {
  [PaymentsDepositStatus.SUCCESS]: JumbotronIconKind.SUCCESS,
  [PaymentsDepositStatus.PROCESS]: JumbotronIconKind.ALERT,
  [PaymentsDepositStatus.FAIL]: JumbotronIconKind.ERROR,
}

export interface PaymentResultPageProps {
  /** Extra space above the message. */
  margin?: boolean
  /** The page has a window of its own, which it may close. */
  closeWindow?: boolean
}

export interface OkFailControllerProps extends PaymentResultPageProps {
  title: string
  /** The text under it. */
  message: string
  /** The icon above it. */
  iconName: IconName
  /** How the deposit ended; a withdrawal has none. */
  status?: PaymentsDepositStatus
  /** The page reports an accepted withdrawal. */
  isWithdrawalOk?: boolean
}

/**
 * Not sent on every press: closing a tracked failure's window and going to support both return
 * before it.
 */
export type OkFailControllerEvents = { click: [] }

/**
 * The bus lives for a single message and is disposed at once, so a result page keeps none open.
 */
function tellOpener<Payload>(event: PostMessageEvent<Payload>, payload?: Payload): void {
  const bus = new PostMessageBus({ target: window.opener, targetOrigin: getLocationOrigin(), initiator: INITIATOR })
  bus.emit(event, payload)
  bus.dispose()
}

/** Loaded on demand, so that the deposit's pages do without the withdrawal store. */
async function reportWithdrawal(): Promise<void> {
  const { useSubmittedGtmOptions } = await importComponent(() => import('./useSubmittedGtmOptions'))
  useSubmittedGtmOptions().sentGTMWithdrawalsSuccess()
}

/** A result page only tells. The money is credited by the provider's own word to the server. */
export function usePaymentsDepositsOkFailController(
  props: OkFailControllerProps,
  emit: EmitFn<OkFailControllerEvents>,
) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { isPaymentsDepositFailsV2Enabled: isTracking } = usePaymentsConfig()
  const { isRepeatedFail, onDepositFail, onDepositSuccess } = usePaymentsDepositsFailTracker()
  // Set before the button navigates. The navigation unmounts the page, and the unmount hook would
  // otherwise send a failed deposit to the list as well, even on the way to support.
  let isLeaving = false
  // A browser may refuse to close a window that no script has opened. One refusal is remembered,
  // so the second attempt within the same press returns false at once.
  let hasCloseFailed = false

  const isFail = computed(() => props.status === PaymentsDepositStatus.FAIL)
  const isTrackedFail = computed(() => !!isTracking.value && isFail.value)
  // The repeated flag is set only by a tracked failure, so support is not offered while tracking
  // is off.
  const offersSupport = computed(() => isRepeatedFail.value && isRouteRegistered(RouteName.SUPPORT))
  // A first tracked failure reads "try again", a repeated one "support" if that route exists; all
  // other outcomes read "close".
  const labelButton = computed(() => {
    if (!isTrackedFail.value) return $t('JS_BETSLIP_CONFIRMATION_CLOSE')
    return $t(offersSupport.value ? 'TOVU_PAYMENTS_BUTTON_LABEL_SUPPORT' : 'TOVU_PAYMENTS_BUTTON_LABEL_TRY_AGAIN')
  })

  // True means that the window is closing and the caller must not navigate.
  function tryToCloseWindow(): boolean {
    if (!props.closeWindow || !canOpenPaymentInNewWindow() || hasCloseFailed) return false
    window.close()
    hasCloseFailed = !window.closed
    return window.closed
  }

  // A deposit that did not fail follows the store's redirect address; a withdrawal, without a
  // status, goes home.
  async function leave() {
    if (!isFail.value)
      return leavePayment(props.status ? usePaymentsStore().mobileRedirectUrlFormatted : { name: RouteName.HOME })
    // Replacing twice leaves no history entry for the fail page. The first navigation is awaited,
    // since a second one started meanwhile would cancel it.
    await router.replace({ name: RouteName.HOME })
    await router.replace(AFTER_DEPOSIT_FAIL)
  }

  async function onButtonClick() {
    if (isTrackedFail.value && tryToCloseWindow()) {
      const action = isRepeatedFail.value ? PaymentsDepositFailAction.SUPPORT : PaymentsDepositFailAction.DEPOSITS
      tellOpener(PaymentsPostMessageEvent.depositFailAction, { action })
      return
    }
    if (offersSupport.value) {
      isLeaving = true
      await router.push({ name: RouteName.SUPPORT })
      return
    }

    emit('click')
    if (tryToCloseWindow()) return
    isLeaving = true
    await leave()
  }

  onBeforeMount(() => {
    forgetPayment()
    hidePaymentOutcomeUnknown()
    if (isTrackedFail.value) onDepositFail()
    // A success ends the series, so the next failure counts as a first one.
    if (isTracking.value && props.status === PaymentsDepositStatus.SUCCESS) onDepositSuccess()
    // Not cancelled with the page: the withdrawal stands however soon the customer leaves.
    if (props.isWithdrawalOk) Timer.setTimeout(() => reportWithdrawal().catch(reportQuietly), WITHDRAWAL_REPORT_DELAY)
    if (props.closeWindow && isFail.value && window.opener) tellOpener(PaymentsPostMessageEvent.depositFailShown)
  })

  onBeforeUnmount(() => {
    // Other outcomes may be left by going back without being redirected.
    if (isLeaving || !isFail.value) return
    if (props.closeWindow && window.opener) window.close()
    // The top bar's cross has led there already.
    else if (!router.currentRoute.value.query.fromDepositFail) leave().catch(reportQuietly)
  })

  return {
    // A withdrawal, which has no status here, has only been asked for.
    iconKind: computed(() => ICON_KINDS[props.status ?? PaymentsDepositStatus.PROCESS]),
    labelButton,
    kindButton: computed(() => (isTrackedFail.value ? ButtonKind.PRIMARY : ButtonKind.BASE)),
    onButtonClick,
  }
}
