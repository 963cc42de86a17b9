import { ref, shallowRef } from 'vue'
import type { PinCodePlace } from '@/api/enums/auth'
import { createSlot } from '@/kernel/values/createSlot'
import { setterOf } from '@/kernel/values/setterOf'
import { PinCodeStep } from './PinCodeStep'
import { type PinCodeRoute, readPinCodeData, writePinCodeData } from './pinCodeStorage'

/** Where the customer stands on the PIN screens, and where they came from. */
export function usePinCodeFlow() {
  const step = ref<PinCodeStep | null>(null)
  const prevStep = ref<PinCodeStep | null>(null)
  /** The step was read from storage, and not set by a screen. */
  const isStepResumed = ref(false)
  const routeFrom = shallowRef<PinCodeRoute | null>(null)
  /** The place of the next verification. */
  const pinCodePlace = ref<PinCodePlace | null>(null)
  /** A new PIN that was typed twice, and waits for a login before it can be set. */
  const confirmedCode = createSlot<string>()
  const error = ref('')
  const resetErrorMessage = ref('')
  /** Milliseconds since the epoch; 0 without a ban. */
  const bannedUntil = ref(0)
  /** Who was last asked for a PIN at a login. */
  let lastUsername: string | undefined
  /** A ban does not force the countdown. */
  const isStatusIgnored = ref(false)
  /** The PIN being created replaces a restored one. */
  const isReset = ref(false)
  const isSuccessPopupSettingsClicked = ref(false)
  const isRestoreByEmailSent = ref(false)
  const isRestoreByPhoneSent = ref(false)
  const showCompleteRegistrationFields = ref(false)
  /** How often the offer to create a PIN was dismissed. */
  const pinCodeModalCounter = ref(0)

  // The previous step is stored on purpose: sending a restore link empties the step, and the link must lead back.
  const save = () => writePinCodeData({ prevStep: prevStep.value, routeFrom: routeFrom.value })

  function setStep(next: PinCodeStep | null) {
    prevStep.value = step.value
    step.value = next
    isStepResumed.value = false
  }

  function setStepWithLS(next: PinCodeStep | null) {
    setStep(next)
    save()
  }

  function setRouteFrom(location: PinCodeRoute | null) {
    routeFrom.value = location
    save()
  }

  function setStepCountdown() {
    if (!isStatusIgnored.value && step.value !== PinCodeStep.COUNTDOWN) setStepWithLS(PinCodeStep.COUNTDOWN)
  }

  /** A ban belongs to one customer: it must not keep the next one on this phone from the keypad. */
  function beginPinLogin(username: string | undefined) {
    if (username !== lastUsername) bannedUntil.value = 0
    lastUsername = username
    setStepWithLS(PinCodeStep.LOGIN)
  }

  function resumeStoredStep() {
    const stored = readPinCodeData()
    if (!stored) return
    setStep(stored.prevStep)
    isStepResumed.value = true
    routeFrom.value = stored.routeFrom
  }

  return {
    step,
    prevStep,
    isStepResumed,
    routeFrom,
    pinCodePlace,
    error,
    resetErrorMessage,
    bannedUntil,
    isStatusIgnored,
    isReset,
    isSuccessPopupSettingsClicked,
    isRestoreByEmailSent,
    isRestoreByPhoneSent,
    showCompleteRegistrationFields,
    pinCodeModalCounter,
    setStep,
    setStepWithLS,
    setRouteFrom,
    setStepCountdown,
    beginPinLogin,
    resumeStoredStep,
    holdConfirmedCode: confirmedCode.put,
    takeConfirmedCode: () => confirmedCode.take() ?? '',
    setPinCodePlace: setterOf(pinCodePlace),
    setError: setterOf(error),
    setResetErrorMessage: setterOf(resetErrorMessage),
    setBannedUntil: setterOf(bannedUntil),
    setStatusIgnored: setterOf(isStatusIgnored),
    setIsReset: setterOf(isReset),
    setIsSuccessPopupSettingsClicked: setterOf(isSuccessPopupSettingsClicked),
    setIsRestoreByEmailSent: setterOf(isRestoreByEmailSent),
    setIsRestoreByPhoneSent: setterOf(isRestoreByPhoneSent),
    setShowCompleteRegistrationFields: setterOf(showCompleteRegistrationFields),
    setPinCodeModalCounter: setterOf(pinCodeModalCounter),
  }
}
