import { ref } from 'vue'
import { showErrorDialog } from '@/analytics/errors/errorDialog'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { endPinChange, notePinChange } from '@/auth/pin-code/change/unfinishedChange'
import { forgetIfExpired } from '@/auth/pin-code/forgetIfExpired'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { isCalledOff } from '@/stores/user/loginErrors'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { usePinExits } from './usePinExits'

/** What an entered PIN does at each step. */
export function usePinSubmit(clearEntry: () => void) {
  const router = useAppRouter()
  const pin = usePinCodeStore()
  const { finish, leaveAfterLogin } = usePinExits()
  const isStillHere = useStillHere()
  /** The new PIN that the confirmation must repeat. */
  const firstCode = ref('')
  const isVerified = ref(false)
  /** A PIN was proved or created on this visit. */
  const isPassed = ref(false)

  function pass() {
    isPassed.value = true
    useAuthHooks().releaseWithdrawalSubmitData?.()
  }

  /** From the other PIN page the end of the session leads to the login by itself. */
  const isOpenToGuests = () => router.getName() === RouteName.PIN_CODE

  function askAgain(step: PinCodeStep, codeToRepeat = '') {
    firstCode.value = codeToRepeat
    pin.setStepWithLS(step)
    clearEntry()
  }

  async function create(code: string, nextStep = PinCodeStep.MODAL_CREATE_SUCCESS) {
    await pin.createPinCode(code)
    endPinChange()
    pass()
    firstCode.value = ''
    pin.setStepWithLS(nextStep)
  }

  async function redeemToken(token: string) {
    if (pin.isPhoneReset) return pin.resetPinCodeByPhone(token)
    await pin.resetPinCodeByEmail(token)
    await pin.refreshAfterChange()
    pin.setStepWithLS(PinCodeStep.CREATE)
    pin.setStatusIgnored(true)
  }

  /** Applies the token of a restore link, if one is held, and then sets the PIN, if one has been confirmed. */
  async function resetAndCreate(confirmedCode: string) {
    await pin.whenResetTokenLoaded()
    try {
      if (pin.resetToken) {
        await redeemToken(pin.resetToken)
        pin.resetPinCodeToken({ value: '' })
        pin.setIsReset(true)
      }
    } catch (error) {
      if (forgetIfExpired(error)) {
        pin.holdConfirmedCode(confirmedCode)
        if (isOpenToGuests()) await router.push({ name: RouteName.LOGIN })
      } else {
        // It may be another customer's, and a restart would try it again at every login.
        if (!isAnswerLost(error)) pin.resetPinCodeToken({ value: '' })
        pin.setResetErrorMessage(normalizeError(error).message)
        pin.setStepWithLS(PinCodeStep.TOKEN_EXPIRED)
      }
      return
    }
    if (confirmedCode) await create(confirmedCode)
  }

  const actions: Partial<Record<PinCodeStep, (code: string) => unknown>> = {
    [PinCodeStep.CREATE]: (code) => askAgain(PinCodeStep.CREATE_CONFIRM, code),
    [PinCodeStep.CREATE_CONFIRM]: (code) =>
      router.getName() === RouteName.PIN_CODE ? create(code) : resetAndCreate(code),
    async [PinCodeStep.VERIFY](code) {
      await pin.verifyPinCode(code, useAuthHooks().getWithdrawalSubmitData?.())
      isVerified.value = true
      pass()
      pin.setStepWithLS(PinCodeStep.SUCCESS_VERIFY)
    },
    async [PinCodeStep.UPDATE_PREV](code) {
      // Deleting the old PIN is what proves it.
      notePinChange()
      await pin.deletePinCode(code)
      askAgain(PinCodeStep.UPDATE)
    },
    [PinCodeStep.UPDATE]: (code) => askAgain(PinCodeStep.UPDATE_CONFIRM, code),
    [PinCodeStep.UPDATE_CONFIRM]: (code) => create(code, PinCodeStep.MODAL_UPDATE_SUCCESS),
    async [PinCodeStep.DELETE](code) {
      await pin.deletePinCode(code)
      if (await isStillHere()) finish()
    },
    async [PinCodeStep.LOGIN](code) {
      pin.setPinCodeRequestedAtLogin(true)
      await pin.loginPinCode(code)
      await leaveAfterLogin()
    },
  }

  /** The store has turned every failure into an error text or a ban; only an expired session needs more. */
  async function run(action: () => unknown) {
    try {
      await action()
    } catch (error) {
      if (forgetIfExpired(error)) {
        // Nobody was logged in yet, to whom it would have been told.
        if (pin.step === PinCodeStep.LOGIN) showErrorDialog(error, router)
        if (isOpenToGuests()) await router.replace({ name: RouteName.LOGIN })
        // Without an error text the keypad takes no further digit until there is room.
      } else if (isCalledOff(error)) clearEntry()
    }
  }

  async function onSubmit(code: string) {
    const action = pin.step && actions[pin.step]
    if (action) await run(() => action(code))
    else firstCode.value = ''
  }

  return {
    firstCode,
    isVerified,
    isPassed,
    onSubmit,
    resumeReset: () => run(() => resetAndCreate(pin.takeConfirmedCode())),
  }
}
