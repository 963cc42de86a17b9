import { useEventListener, useTimeoutFn } from '@vueuse/core'
import { computed, type EmitFn, onBeforeUnmount, onMounted, ref } from 'vue'
import { OpenIn } from '@/api/enums/payments'
import { isOffline } from '@/api/http/offline'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { isRecord } from '@/kernel/guards/guards'
import { useWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { logger } from '@/kernel/logging/logger'
import { hasAllowedProtocol } from '@/kernel/values/getUrl'
import { leavePayment } from '@/payments/core/leavePayment'
import { PaymentsDepositStatus } from '@/payments/core/paymentsEnums'
import { forgetPayment, notePayment, tellUntoldPayment } from '@/payments/core/submit/untoldPayment'
import { useAppRouter } from '@/routing/useAppRouter'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { canOpenPaymentInNewWindow } from './canOpenPaymentInNewWindow'
import { LONGEST_LOOK_MS } from './createPaymentTab'
import { findDepositResult } from './depositResult'
import { makeDeposit } from './makeDeposit'
import { makeWithdrawal } from './makeWithdrawal'
import { describeAddress } from './paymentAddresses'
import { PaymentsPostMessageEvent } from './PaymentsPostMessageEvent'
import { createRedirectDocument } from './redirectDocument'
import { showExternalAppLaunchError } from './showExternalAppLaunchError'

const IFRAME_NAME = 'payments-depositok'

const RESULT_ROUTES: Readonly<Record<PaymentsDepositStatus, string>> = {
  [PaymentsDepositStatus.SUCCESS]: RouteName.DEPOSITSOK,
  [PaymentsDepositStatus.PROCESS]: RouteName.DEPOSITSPROCESS,
  [PaymentsDepositStatus.FAIL]: RouteName.DEPOSITSFAIL,
}

/** How an answer sends the customer to the provider. */
export interface PaymentRedirectData {
  /** The provider's page, or the target of the form. */
  redirectUrl?: string
  /** The form's method; "POST" without one. */
  redirectMethod?: string | null
  /** The character set that the form is sent in. */
  redirectCharset?: string
  /** The form's hidden fields. Without them the address is opened as it is. */
  redirectFormParams?: Readonly<Record<string, unknown>> | null
}

export interface PaymentsIframeProps extends PaymentRedirectData {
  /** Where the payment system wants its page. */
  openIn?: OpenIn | null
  /** A deposit, not a withdrawal. */
  isDeposit?: boolean
  /** The provider's pages may start other apps. */
  isDeepLinksAllowed?: boolean
  /** Where the customer goes when the frame is done. */
  mobileRedirectUrl?: string
}

export type PaymentsIframeEvents = {
  /** The payment's window has ended without an outcome, and the form is wanted back. */
  'deep-link-error': []
}

export function usePaymentsIframe(props: PaymentsIframeProps, emit: EmitFn<PaymentsIframeEvents>) {
  const router = useAppRouter()
  const { openMessageBus } = useFrameMessageBus()

  const wantsFrame = computed(() => props.openIn === OpenIn.IFRAME && !props.redirectFormParams)
  /** The provider has said how the payment ended. */
  const isEnded = ref(false)
  // What an ended frame still loads would hold up the next page.
  const showIframe = computed(() => wantsFrame.value && !isEnded.value && hasAllowedProtocol(props.redirectUrl))
  /** The line broke, and a browser reports its own error page as loaded, too. */
  const isCutOff = ref(false)
  /** Until its first page has loaded, the frame is hidden. */
  let isFrameShown = false

  function end() {
    isEnded.value = true
    forgetPayment()
  }

  function showResult(name: string) {
    end()
    return router.replace({ name })
  }

  /** All that can be seen of a customer in a frame: their first touch moves the focus there. */
  function noteTouch() {
    if (isFrameShown && document.activeElement instanceof HTMLIFrameElement) notePayment()
  }
  // A page may have taken the focus as it loaded.
  const { start: awaitLongLook } = useTimeoutFn(noteTouch, LONGEST_LOOK_MS, { immediate: false })

  function onFrameLoad() {
    isCutOff.value = isOffline()
    if (!isFrameShown) awaitLongLook()
    else if (isCutOff.value) notePayment()
    isFrameShown = !isCutOff.value
  }

  const onLost = () => emit('deep-link-error')

  async function openProvider(): Promise<void> {
    const { redirectUrl: url = '', redirectFormParams, isDeepLinksAllowed } = props
    if (wantsFrame.value) throw new Error(`A frame cannot show ${describeAddress(url)}`)
    const redirectHtmlDocument = redirectFormParams
      ? createRedirectDocument({ ...props, redirectUrl: url, redirectFormParams })
      : ''

    if (!props.isDeposit) {
      const toList = () => router.push({ name: RouteName.WITHDRAWALS })
      const onSuccess = () => showResult(RouteName.WITHDRAWALOK)
      return makeWithdrawal({ url, redirectHtmlDocument, onSuccess, onError: toList, onClose: toList })
    }
    return makeDeposit({
      url,
      redirectHtmlDocument,
      isDeepLinksAllowed,
      onSuccess: () => showResult(RouteName.DEPOSITSOK),
      onProcess: () => showResult(RouteName.DEPOSITSPROCESS),
      onClose: () => router.push({ name: RouteName.DEPOSITS }),
      onError(message) {
        logger.warn(`The deposit failed in the payment window: ${message}`)
        return showResult(RouteName.DEPOSITSFAIL)
      },
      onLost,
      onDeepLinkError() {
        end()
        emit('deep-link-error')
        return showExternalAppLaunchError()
      },
    })
  }

  function iframeMounted() {
    openMessageBus(IFRAME_NAME, 'PaymentsIframe').on(PaymentsPostMessageEvent.depositok, (payload) => {
      if (!isRecord(payload) || !payload.status) return
      const result = findDepositResult(String(payload.path))
      if (result) return void showResult(RESULT_ROUTES[result])
      end()
      void leavePayment(props.mobileRedirectUrl || '/')
    })
  }

  onMounted(async () => {
    // One payment lives in one place.
    if (showIframe.value) return
    try {
      await openProvider()
    } catch (error) {
      logger.warn(`The payment window did not open: ${normalizeError(error).message}`)
      await (props.isDeposit ? showResult(RouteName.DEPOSITSFAIL) : router.push({ name: RouteName.WITHDRAWALS }))
    }
  })

  useWindowVisibilityChanged((isVisible) => {
    // Banks confirm in apps of their own.
    if (!isVisible && showIframe.value) notePayment()
    if (!document.hidden || props.openIn !== OpenIn.NEW_WINDOW || !canOpenPaymentInNewWindow()) return
    if (props.mobileRedirectUrl) void router.push(props.mobileRedirectUrl)
    else if (!props.isDeposit) void router.push({ name: RouteName.WITHDRAWALS })
  })

  useEventListener(window, 'blur', noteTouch)
  onBeforeUnmount(() => void tellUntoldPayment())

  return { showIframe, isCutOff, iframeName: IFRAME_NAME, iframeMounted, onFrameLoad, onLost }
}
