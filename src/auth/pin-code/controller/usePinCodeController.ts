/*
 * Runs the PIN page from the step held in the store: the step found on arrival and each later
 * change go through enterStep, which starts the work, dialog or countdown that belongs to it. An
 * entered code goes to onSubmit, whose actions mostly set the next step and so bring enterStep
 * round again. When the page is left, two flags from usePinSubmit decide which waiting data is
 * dropped: isVerified for a checked PIN, isPassed for a checked or created one.
 */
import { useEventListener } from '@vueuse/core'
import { computed, onMounted, onUnmounted, useTemplateRef, watch } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { offerPinChoice } from '@/auth/pin-code/change/offerPinChoice'
import { isPinChangeUnfinished } from '@/auth/pin-code/change/unfinishedChange'
import type { PinEntryRef } from '@/auth/pin-code/entry/usePinCodeRouteComponent'
import { PinCountDownAction } from '@/auth/pin-code/entry/usePinCountDown'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useRegistrationCompletionStore } from '@/auth/registration-completion/useRegistrationCompletionStore'
import { PIN_CHECK, reportWithdrawalCancelled } from '@/auth/waitingWithdrawal'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCalledOffExit } from './useCalledOffExit'
import { usePinDialogs } from './usePinDialogs'
import { usePinExits } from './usePinExits'
import { usePinSubmit } from './usePinSubmit'

/**
 * Null is admitted so that includes() can take pin.step as it is.
 */
type Steps = readonly (PinCodeStep | null)[]

const CREATION_STEPS: Steps = [PinCodeStep.CREATE, PinCodeStep.CREATE_CONFIRM]
/** The steps that ask for a PIN which the customer already knows. */
const RECALL_STEPS: Steps = [
  PinCodeStep.LOGIN,
  PinCodeStep.VERIFY,
  PinCodeStep.UPDATE_PREV,
  PinCodeStep.CREATE_CONFIRM,
  PinCodeStep.DELETE,
]

export function usePinCodeController() {
  const pin = usePinCodeStore()
  const completion = useRegistrationCompletionStore()
  const siteConfig = useSiteConfigStore()
  const { handleError } = useErrorHandler()
  const entry = useTemplateRef<PinEntryRef>('entry')
  const clearEntry = () => entry.value?.resetPin()
  const { finish, handleCloseWithCleanData, openRestore } = usePinExits()
  const { firstCode, isVerified, isPassed, onSubmit, resumeReset } = usePinSubmit(clearEntry)
  const { showStepDialog, closePageDialog } = usePinDialogs(finish)
  /** Where the countdown leads back to. */
  let resumeStep: PinCodeStep | null = null

  // A ban left over from an earlier PIN is cleared here, because CREATE_CONFIRM, unlike CREATE,
  // goes through divertToCountdown and would be turned away by it.
  async function beginCreation() {
    pin.setBannedUntil(0)
    clearEntry()
    const customerAction = CustomerCompletionAction.CreatePinCode
    if (await completion.fetchIncompleteRegistrationFields({ customerAction })) {
      pin.setShowCompleteRegistrationFields(true)
    }
  }

  /** True when a ban has taken the step's place. */
  function divertToCountdown(step: PinCodeStep): boolean {
    // Also for a ban that is over by the time it arrives.
    if (step === PinCodeStep.COUNTDOWN) resumeStep = pin.prevStep
    // Set once an emailed reset token has been redeemed; the steps that follow are then entered
    // whatever ban the store still holds.
    if (pin.isStatusIgnored) return false
    // Measured in server time, so a wrong device clock does not matter. With bannedUntil at 1000
    // and the time at 1500 the ban is over: it is set to 0, and a COUNTDOWN step stays on screen
    // with resumeStep ready for its button.
    const isBanned = pin.bannedUntil > ServerDate.now()
    if (isBanned) pin.setStepCountdown()
    else pin.setBannedUntil(0)
    return isBanned
  }

  function enterStep(step: PinCodeStep | null) {
    // Comes first, so that the dialog of the last step does not stay open over the next one.
    closePageDialog()
    if (!step) firstCode.value = ''
    else if (step === PinCodeStep.RESET_AFTER_LOGIN) resumeReset().catch(handleError)
    else if (step === PinCodeStep.CREATE) beginCreation().catch(handleError)
    else if (divertToCountdown(step)) return
    else if (step === PinCodeStep.SUCCESS_VERIFY) finish()
    else showStepDialog(step)
  }

  // After a ban during VERIFY, ENTER_PIN_CODE sets VERIFY again, while RESET_PIN_CODE clears the
  // step and opens the restore. If no step was noted, there is nothing to return to and the page
  // closes.
  function onCountDownClick(action: PinCountDownAction) {
    const isLogin = pin.prevStep === PinCodeStep.LOGIN
    const isReset = action === PinCountDownAction.RESET_PIN_CODE
    if (!isReset && !resumeStep) return handleCloseWithCleanData()
    pin.setStepWithLS(isReset ? null : resumeStep)
    resumeStep = null
    return isReset ? openRestore({ isLogin }) : undefined
  }

  function reportIfAbandoned(isUnload: boolean) {
    // A verified PIN lets the withdrawal go on, so only an unverified visit counts as cancelled.
    if (!isVerified.value) reportWithdrawalCancelled(PIN_CHECK, pin.routeFrom, { isUnload })
    isVerified.value = false
  }

  watch(() => pin.step, enterStep)
  useCalledOffExit()
  useEventListener(window, 'beforeunload', () => reportIfAbandoned(true))
  // The watcher sees only changes, so the step already set on arrival is entered here.
  onMounted(() => {
    pin.setError('')
    enterStep(pin.step)
  })
  onUnmounted(() => {
    pin.setStatusIgnored(false)
    // Must run before reportIfAbandoned, which sets isVerified back to false.
    if (!isVerified.value) useAuthHooks().dropResponsibleGamblingChanges?.()
    reportIfAbandoned(false)
    if (!isPassed.value) useAuthHooks().dropWithdrawalSubmitData?.()
    // UPDATE_PREV has already deleted the old PIN, so leaving before create() succeeds offers the
    // choice of a new one.
    if (isPinChangeUnfinished()) offerPinChoice().catch(handleError)
  })

  return {
    pin,
    createPinFirstCode: firstCode,
    isCompletionShown: computed(() => pin.showCompleteRegistrationFields && pin.step !== PinCodeStep.MODAL_CREATE),
    // A login resumes the stored step while it is still loading, and that may be a countdown which has run out.
    isCountdownShown: computed(() => pin.step === PinCodeStep.COUNTDOWN && !pin.loading),
    showForgot: computed(() => !CREATION_STEPS.includes(pin.step)),
    enableTweakError: computed(() => !RECALL_STEPS.includes(pin.step)),
    pinCodeWrongAttemptsLimit: computed(() => String(siteConfig.pinCodeWrongAttemptsLimit ?? '')),
    closeCompleteRegistrationFields: () => pin.setShowCompleteRegistrationFields(false),
    handleCloseWithCleanData,
    // The entry starts over at each digit while it is given an error message; clearing the text
    // lets the second digit join the first.
    onChange: () => pin.setError(''),
    onCountDownClick,
    onForgot: () => openRestore({ isLogin: pin.step === PinCodeStep.LOGIN }),
    onSubmit,
  }
}
