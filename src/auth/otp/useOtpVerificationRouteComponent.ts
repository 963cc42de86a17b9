/*
 * Runs the page that asks for a one-time code, on top of the verification store. Before mounting
 * it picks the phone or the email way and sends the first code; typing fills the store's code, and
 * submitting checks it and returns to `routeFrom`. A waiting withdrawal is reported as verified in
 * `onSubmit`, or as cancelled when the page is left or unloaded. Unmounting clears what was typed
 * and resets the store for the next check.
 */
import { useEventListener } from '@vueuse/core'
import { computed, onBeforeMount, onUnmounted, ref, watch } from 'vue'
import { hasEmail } from '@/auth/contacts/hasEmail'
import { useSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import {
  findWaitingWithdrawal,
  OTP_CHECK,
  reportWithdrawalCancelled,
  reportWithdrawalVerified,
} from '@/auth/waitingWithdrawal'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { showServiceErrorDialog } from './otpDialogs'
import { OTP_LENGTH } from './useOtpDescription'
import { OtpVerificationMethods, useOtpVerificationStore } from './useOtpVerificationStore'

export function useOtpVerificationRouteComponent() {
  const router = useAppRouter()
  const otp = useOtpVerificationStore()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  const hooks = useAuthHooks()
  const { closeDialog } = useDialogs()
  const { isIntercomAvailable } = useSupportSettings()
  const { secondsLeft, start } = useSecondsLeft()
  const isStillHere = useStillHere()
  /** As the input holds it, with a blank for each empty cell. */
  const cells = ref('')
  let isVerified = false

  const canUseEmail = computed(() => hasEmail(customer.email))
  const isByPhone = computed(() => otp.method === OtpVerificationMethods.PHONE)
  // A refusal sets `error`, which blocks submitting until the next input clears it.
  const canSubmit = computed(() => otp.code.length === OTP_LENGTH && !otp.error)

  async function send() {
    // The countdown starts before the request is answered, and also when the request is skipped,
    // since the caller's own code counts as sent.
    start(siteConfig.smsResendCodeTimer ?? 0)
    // The skip holds for one call: the flag is dropped here, so a later resend does go out.
    if (otp.skipInitialSend) otp.setSkipInitialSend(false)
    else await (isByPhone.value ? otp.sendCodeByPhone() : otp.sendCodeByEmail())
  }

  function switchToEmail() {
    otp.setMethod(OtpVerificationMethods.EMAIL)
    return send()
  }

  function onInput(value: string) {
    cells.value = value
    // Without one of its blanks, an unfinished code is too short.
    otp.setCode(value.replace(' ', ''))
    otp.setError('')
  }

  async function onSubmit() {
    if (!canSubmit.value || otp.isLoading) return
    try {
      await otp.verifyCode()
    } catch {
      // The store shows the refusal.
      return
    }
    // The check takes time, and a customer who has gone elsewhere meanwhile must not be pulled
    // back to `routeFrom`.
    if (!(await isStillHere()) || !otp.routeFrom) return
    reportWithdrawalVerified(OTP_CHECK, otp.routeFrom)
    // Must be set before the navigation, whose unmount would otherwise let `abandonWithdrawal`
    // report a cancellation too.
    isVerified = true
    hooks.releaseWithdrawalSubmitData?.()
    await router.replace(otp.routeFrom)
  }

  async function closeFailure() {
    hooks.dropWithdrawalSubmitData?.()
    // With a code typed, the page stays open for another try. Without one it is left, and the
    // reset on unmount clears the failure flags.
    if (otp.code) {
      otp.setBadRequestMessage('')
      otp.setBadRequest(false)
    } else {
      await router.replace(otp.routeFrom ?? { name: RouteName.HOME })
    }
  }

  function openChat() {
    if (isIntercomAvailable.value) hooks.logMessengerEvent?.('confirmation-code-support')
    else useEventsBus().emit(BusEvent.OPEN_CHAT, {})
  }

  function abandonWithdrawal(isUnload: boolean) {
    if (isVerified || !findWaitingWithdrawal(otp.routeFrom)) return
    reportWithdrawalCancelled(OTP_CHECK, otp.routeFrom, { isUnload })
    hooks.dropWithdrawalSubmitData?.()
    otp.setRouteFrom(null)
  }

  watch(
    () => otp.isServiceError,
    (isServiceError, _before, onCleanup) => {
      if (!isServiceError) return
      const dialog = showServiceErrorDialog({ retry: send, sendByEmail: canUseEmail.value ? switchToEmail : undefined })
      // However the dialog ends, the flag is lowered, so that the next undelivered code changes it
      // again and opens a new dialog.
      void dialog.promise.finally(() => otp.setServiceError(false))
      // Runs when the flag falls because of a new send, or when the page goes, so that the dialog
      // does not outlive its cause.
      onCleanup(() => closeDialog(dialog.id))
    },
  )
  useEventListener(window, 'beforeunload', () => abandonWithdrawal(true))
  onBeforeMount(() => {
    // Comes before `send`, which reads the method to choose the request.
    if (customer.phone.suffix) otp.setMethod(OtpVerificationMethods.PHONE)
    return send()
  })
  onUnmounted(() => {
    // `otp.reset` leaves the code, the error and the method alone, so they are cleared here.
    onInput('')
    otp.setMethod(OtpVerificationMethods.EMAIL)
    otp.reset()
    // Can still find the withdrawal after the reset, because that keeps `routeFrom`.
    abandonWithdrawal(false)
  })

  return {
    otp,
    cells,
    secondsLeft,
    canSubmit,
    canSwitchToEmail: computed(() => isByPhone.value && canUseEmail.value && !otp.phoneToVerify),
    // The chat is part of support.
    hasChat: computed(() => isRouteRegistered(RouteName.SUPPORT)),
    send,
    switchToEmail,
    onInput,
    onSubmit,
    closeFailure,
    openChat,
  }
}
