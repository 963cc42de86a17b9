/*
 * Joins the form flow, the stage history, the errors and the resend countdown into one Pinia
 * store. A submit passes through onSubmitHandler to the flow; acceptance moves the stage or the
 * overall state, while a refusal fills the error fields and may open the duplicate dialog. The
 * ways back differ in depth: returnToMainForm changes form and stage, startOver also drops the
 * phone check but refills the form, and onLogoutReset discards the typed data too.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { CustomerRegistrationType, PhoneCodeMethod, RegistrationFormStep } from '@/api/enums/auth'
import { setPendingLoginPrefill } from '@/auth/login/pendingLoginPrefill'
import { getRegistrationMethod } from '@/auth/registration/analytics/registrationLabels'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import { isPhoneCheckKept } from '@/auth/registration/flow/persistedFormState'
import { useRegistrationForms } from '@/auth/registration/flow/useRegistrationForms'
import type { RegistrationInputOptions } from '@/auth/registration/forms/CoreRegistrationFormService'
import { isRegistrationStateError } from '@/auth/registration/forms/registrationFormErrors'
import { RegistrationStage, registrationStageRouteMap } from '@/auth/registration/RegistrationStage'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { logger } from '@/kernel/logging/logger'
import { createSlot } from '@/kernel/values/createSlot'
import { useAppRouter } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getDuplicateLoginPrefill } from './loginPrefills'
import { goToRouteName, storePostLoginRedirect } from './registrationExits'
import { SimpleRegistrationState } from './SimpleRegistrationState'
import { useCountdownTimerManager } from './useCountdownTimerManager'
import { type DuplicateActions, useRegistrationErrors } from './useRegistrationErrors'
import { useRegistrationStage } from './useRegistrationStage'

export type PhoneCheckType = PhoneCodeMethod.SMS | PhoneCodeMethod.CALL_PASSWORD_CODE

/**
 * A step without an entry awaits no code. Restoring then gives false, and a submit keeps the check
 * type it had.
 */
const CHECK_TYPE_BY_STEP: Partial<Record<string, PhoneCheckType>> = {
  [RegistrationFormStep.Sms]: PhoneCodeMethod.SMS,
  [RegistrationFormStep.CallPasswordCode]: PhoneCodeMethod.CALL_PASSWORD_CODE,
}

/** The one state of the registration screens. */
export const useSimplifiedRegistrationStore = defineStore('simplified-registration', () => {
  const flow = useRegistrationForms()
  const stages = useRegistrationStage()
  const errors = useRegistrationErrors()
  const complete = useRegistrationComplete()
  const { setMetrikaPhoneCheck, setMetrikaRegistrationSuccess } = useRegistrationAnalytics()

  const regState = ref(SimpleRegistrationState.ANONYM)
  /** The name of the route to return to. */
  const redirectFrom = ref('')
  const phoneCheckType = ref<PhoneCheckType>(PhoneCodeMethod.SMS)
  const transferredFields = createSlot<boolean>()

  // A missing or unknown step counts as Initial, so advance compares known steps only.
  const registrationStep = computed(
    () =>
      Object.values(RegistrationFormStep).find((step) => step === flow.registrationStep.value) ??
      RegistrationFormStep.Initial,
  )
  const registrationMethod = computed(() => getRegistrationMethod(flow.registrationType.value))

  // Both parts go together: the route resumes a check only with a submitted phone, and
  // restorePhoneCheckStage needs the last requested form.
  function dropPhoneCheck() {
    flow.setSubmittedPhone()
    flow.clearLastRequestedForm()
  }

  function setCurrentRegistrationType(type: CustomerRegistrationType) {
    flow.setSelectedRegistrationType(type)
    flow.setInitialAvailableForm()
    flow.resetCaptchaData()
  }

  /** Returns to the code that the server is waiting for. False when it waits for none. */
  function restorePhoneCheckStage(): boolean {
    const form = flow.lastRequestedForm.value
    const checkType = CHECK_TYPE_BY_STEP[form?.formStep ?? '']
    if (!form || !checkType) return false

    // After a reload the form is all that tells the kind of registration and of code.
    if (form.registrationType) flow.setSelectedRegistrationType(form.registrationType)
    // A form that names no delivery method is treated as one whose code came by SMS.
    flow.codeDeliveryMethod.value = form.codeDeliveryMethod || PhoneCodeMethod.SMS
    // Both kinds of code are restored to the PhoneCheck stage, and this value tells them apart.
    phoneCheckType.value = checkType
    flow.setCurrentForm(form)
    stages.goToStage({ stage: RegistrationStage.PhoneCheck })
    if (!isPhoneCheckKept()) flow.persistPhoneCheck()
    return true
  }

  // Keeps the submitted phone and the last requested form. The stage being left joins the history,
  // and arriving at Main triggers the watcher that clears the persisted form state.
  function returnToMainForm() {
    flow.setInitialAvailableForm()
    stages.goToStage({ stage: RegistrationStage.Main })
  }

  /** For a registration that the server has lost. One press on the form then sends another code to the same number. */
  async function startOver() {
    // Read before the reset, so that the same kind of registration can be selected again
    // afterwards.
    const type = flow.registrationType.value
    dropPhoneCheck()
    await flow.resetRegistrationState()
    flow.refillForm(flow.prevFormData.value)
    setCurrentRegistrationType(type)
    stages.resetStages()
  }

  // Everything before the await happens synchronously, so a caller that does not wait already
  // finds the stage at Main and the state at ANONYM. The error code and redirectFrom are left
  // alone; callers that want them cleared do it themselves.
  async function onLogoutReset() {
    errors.setRegistrationError()
    regState.value = SimpleRegistrationState.ANONYM
    dropPhoneCheck()
    flow.prevFormData.value = {}
    stages.resetStages()
    complete.set(false)
    await flow.resetRegistrationState()
  }

  // The form data is that of the refused submit, captured here, so the login page can still be
  // prefilled after the registration has been reset.
  function getDuplicateActions(error: AbstractError, formData: FormDataObject): DuplicateActions {
    const router = useAppRouter()
    function abandon() {
      dropPhoneCheck()
      void flow.resetRegistrationState()
    }

    return {
      logIn() {
        // A known email or phone number gives a prefill. A known tax number gives none, and the
        // login form then opens without one from here.
        const prefill = getDuplicateLoginPrefill(error, formData)
        if (prefill) setPendingLoginPrefill(prefill)
        abandon()
        storePostLoginRedirect(redirectFrom.value)
        return goToRouteName(RouteName.LOGIN)
      },
      support() {
        abandon()
        const location = { name: RouteName.SUPPORT }
        // From the code screen the entry is replaced, so that Back does not return to a check that
        // has just been dropped. Abandoning leaves the stage unchanged, so it can still be tested
        // here.
        return stages.stage.value === RegistrationStage.PhoneCheck ? router.replace(location) : router.push(location)
      },
      closed() {
        void onLogoutReset()
        errors.setRegistrationErrorCode()
        // Has to come after the reset, which sets ANONYM before its first await.
        regState.value = SimpleRegistrationState.FORM_READY
        return router.replace({ name: RouteName.REGISTRATION })
      },
    }
  }

  // A generated password takes precedence, since it still has to be shown. Without one, a
  // 'SUCCESS' result sets the overall state, and any other result changes nothing.
  function finish() {
    if (flow.generatedPassword.value) {
      // The account exists, so there is no stage to go back to.
      stages.goToStage({ stage: RegistrationStage.Success, clearHistory: true })
      // Nobody else knows the password, so a guest who has left meanwhile is brought back to see it.
      if (!flow.isRegistrationFormOpened()) {
        void useAppRouter().push({ name: registrationStageRouteMap[RegistrationStage.Success] })
      }
    } else if (flow.submitResult.value === 'SUCCESS') {
      const isByEmail = flow.registrationType.value === CustomerRegistrationType.SIMPLE_EMAIL
      regState.value = isByEmail ? SimpleRegistrationState.EMAIL_REGISTRATION_DONE : SimpleRegistrationState.AUTHORIZED
    }
  }

  // Opens the code screen when the step has changed, as from Initial to Sms. A corrected phone
  // number can leave the step at Sms, so coming from ChangePhone counts as a new check too. A
  // completed registration goes to finish whatever the step.
  function advance(stepBefore: RegistrationFormStep) {
    const step = registrationStep.value
    const isNewCheck = step !== stepBefore || stages.stage.value === RegistrationStage.ChangePhone
    if (complete.value) finish()
    else if (step !== RegistrationFormStep.Initial && isNewCheck)
      stages.goToStage({ stage: RegistrationStage.PhoneCheck })
  }

  /** Gives true when the server has accepted the step. Throws the refusals that no field or dialog shows. */
  async function onSubmitHandler(output: FormOutput, options: RegistrationInputOptions): Promise<boolean> {
    // Read before the submit, because the flow moves the step on meanwhile and advance needs both
    // values.
    const stepBefore = registrationStep.value
    try {
      const isAccepted = await flow.onSubmitHandler(output, { ...options, stage: stages.stage.value })
      phoneCheckType.value = CHECK_TYPE_BY_STEP[registrationStep.value] ?? phoneCheckType.value
      if (isAccepted) advance(stepBefore)
      return isAccepted
    } catch (thrown) {
      // When the registration state itself is refused, the visitor is returned to the main form
      // before the error is stored.
      if (isRegistrationStateError(thrown)) await startOver()
      const error = toAbstractError(thrown)
      errors.setRegistrationError(error.message)
      errors.setRegistrationErrorCode(error.code.toString())
      // The dialog has taken over the error, so the caller gets false instead of an exception.
      // Text and code are stored in either case.
      if (errors.handleDuplicateError(error, getDuplicateActions(error, output.formData), registrationMethod.value)) {
        return false
      }
      // Passes on the value as it was thrown, not the converted error, so the caller can still
      // examine the original.
      throw thrown
    }
  }

  // Clears what an earlier attempt left and marks the form as pending. That mark stays until
  // completeSocialRegistration or handleSocialRegistrationError removes it, so an attempt has to
  // end in one of them.
  function prepareSocialRegistration() {
    flow.setFormPendingStatus(true)
    errors.setRegistrationError()
    errors.setRegistrationErrorCode()
    flow.setRegFormCustomErrors({})
    stages.resetStages()
    regState.value = SimpleRegistrationState.ANONYM
  }

  function handleSocialRegistrationError(error: unknown) {
    logger.info('Social registration error:', error)
    errors.setRegistrationError(error instanceof Error ? error.message : 'Unknown error')
    flow.setFormPendingStatus(false)
  }

  // The code screen outlives the app only for those who have not left it.
  watch(stages.stage, (stage) => stage === RegistrationStage.Main && flow.clearPersistedRegistrationFormState())

  onLogout(() => {
    // Cleared here and not in onLogoutReset, which also runs when the duplicate dialog is closed;
    // the route to return to survives that.
    redirectFrom.value = ''
    void onLogoutReset()
  })

  // The spreads must come first: flow has its own registrationStep and onSubmitHandler, and the
  // store's versions below have to replace them.
  return {
    ...flow,
    ...stages,
    ...errors,
    ...useCountdownTimerManager(),
    regState,
    redirectFrom,
    phoneCheckType,
    registrationStep,
    registrationMethod,
    onSubmitHandler,
    setCurrentRegistrationType,
    restorePhoneCheckStage,
    returnToMainForm,
    startOver,
    onLogoutReset,
    goToRouteName,
    setRegState: (state: SimpleRegistrationState) => void (regState.value = state),
    setRedirectFrom: (routeName: string) => void (redirectFrom.value = routeName),
    setTransferredFields: transferredFields.put,
    consumeTransferredFields: transferredFields.take,
    setPendingLoginPrefill,
    setMetrikaPhoneCheck,
    setMetrikaRegistrationSuccess,
    prepareSocialRegistration,
    handleSocialRegistrationError,
    completeSocialRegistration: () => flow.setFormPendingStatus(false),
  }
})

/** How the rest of the application reaches the registration. */
export const useRegistrationStore = useSimplifiedRegistrationStore

/** True loads the forms and keeps a phone check that is under way; false clears everything, as a logout does. */
export function fetchRegistrationForms(keepsProgress: boolean): Promise<void> {
  // Looked up on each call, not when the module loads, because Pinia has to be active before a
  // store can be created.
  const store = useSimplifiedRegistrationStore()
  return keepsProgress ? store.fetchForms(undefined, { preservePhoneCheck: true }) : store.onLogoutReset()
}
